/*
 * Lists the pets or people whose model asset exists and shows the clicked one. Both selections go
 * through Show, which turns table rows into id, name and model path, drops those without an asset,
 * sorts by id and fills the list. Each row gets an action that marks it alone and hands its pet or
 * person to the picture.
 */
using Game.Assets;
using Game.UI;

namespace Game.Features.Developers;

/// <summary>A list of all pets or people whose model exists, and the chosen one alive.</summary>
public sealed class ModelViewerController : Component
{
    CellList<ModelViewCheckItem> _items = null!;

    [FromFile] public Grid Items;
    [FromFile] public ScrollView List;
    [FromFile] public ModelPicture Picture;

    protected override void OnCreated()
    {
        _items = new(Items, "Prefabs/ModelViewer/ModelViewCheckItem");
        // Fills _items, so it must come after the list is made.
        OnMonsterSelected();
    }

    void OnMonsterSelected() => Show(DataCache.getArrayByCls<Pet>() ?? [], static pet => (pet.id, pet.name, ModelPaths.GetPetPrefabPath(pet.style ?? "")), pet => Picture.ShowPet(pet));

    /// <summary>
    /// Only the part of the style before '@' names the model: "12@3" looks up "12".
    /// </summary>
    void OnNpcSelected() => Show(DataCache.getArrayByCls<Npc>() ?? [], static npc => (npc.id, npc.name, ModelPaths.GetCharacterPrefabPathWithoutDefault(npc.style?.Split('@')[0])), npc => Picture.ShowNpc(npc));

    void OnCloseButtonClicked() => ProxyModelViewerModule.Close();

    void Show<T>(IEnumerable<T> rows, Func<T, (int Id, string Name, string? Model)> tell, Action<T> show)
    {
        Picture.Clear();
        _items.Fill(rows.Select(row => (Row: row, Told: tell(row))).Where(static entry => ResourceLoader.IsAssetExist(entry.Told.Model, isCollectAsset: true)).OrderBy(static entry => entry.Told.Id), (item, entry) =>
            item.Show($"{entry.Told.Id} {entry.Told.Name}", () =>
            {
                // Goes over all shown rows, which also clears the mark of the one chosen before.
                foreach (var other in _items.Shown)
                    other.Chosen.Active = other == item;
                show(entry.Row);
            }));
        List.Reset();
    }
}

/// <summary>A row of the models.</summary>
public sealed class ModelViewCheckItem : Component
{
    Action _chosen = null!;

    [FromFile] public Label Name;
    [FromFile] public SceneObject Chosen;

    public void Show(string text, Action chosen)
    {
        Name.Text = text;
        _chosen = chosen;
        Chosen.Active = false;
    }

    void OnClick() => _chosen();
}
