/*
 * Shows the windows that greet a new pet, filled from SampleRows. The three single reveals share
 * PetRevealPage and differ only in the call that opens the window. TenDrawPage stands apart: its
 * panel is a child of the page itself.
 */
using Game.Assets;
using Game.Features.Pets;

namespace Game.App.Gallery;

/// <summary>Somebody new, from the moment when the words have come.</summary>
abstract class PetRevealPage(string name, Action open) : IGalleryPage
{
    public string Name => "New pet, " + name;

    public bool FillsScreen => true;

    public void Build(SceneObject parent)
    {
        SampleRows.Prepare();
        // The page before closes the same windows when it goes, at the end of this frame.
        parent.Add<RevealCloser>().CallLater(open, 0.1);
    }

    sealed class RevealCloser : Component
    {
        /// <summary>
        /// The proxy opens its window without being given the page, so the page's end must close it
        /// explicitly.
        /// </summary>
        protected override void OnDestroyed() => ProxyPetGetModule.Close();
    }
}

sealed class PetWonPage() : PetRevealPage("won", static () => ProxyPetGetModule.OpenAndStart(SampleRows.Fox, null));

sealed class PetToCatchPage() : PetRevealPage("to be taken in", static () => ProxyPetGetModule.OpenPetCatch("1", SampleRows.Deer, null));

sealed class PetGatePage() : PetRevealPage("through the gate", static () => ProxyPetGetModule.OpenLiangYiMen(SampleRows.Deer, null));

sealed class TenDrawPage : IGalleryPage
{
    public string Name => "New pets, ten at once";

    public bool FillsScreen => true;

    public void Build(SceneObject parent)
    {
        SampleRows.Prepare();
        // SampleRows holds five pets, so laying them down twice makes the ten of this draw; three
        // items come with them. Without the prefab the page stays empty.
        if (ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/PetGet/SupperDrawPanel") is { } template)
            parent.AddChild(template).Get<SupperDrawEffectController>()!.Play([.. SampleRows.Pets, .. SampleRows.Pets], [.. SampleRows.Items.Take(3)], null);
    }
}
