/*
 * Opens the prize view with sample items after a short delay, and closes it when the page goes;
 * the covered page then also presses the view's begin button.
 */
using Game.Features.Battles;

namespace Game.App.Gallery;

/// <summary>Prizes after a battle.</summary>
abstract class PrizeDrawPage(string name, Action? then = null) : IGalleryPage
{
    public string Name => "Prizes after a battle, " + name;

    public bool FillsScreen => true;

    public void Build(SceneObject parent)
    {
        SampleRows.Prepare();
        parent.Add<PrizeOpener>().CallLater(() =>
        {
            // The five prizes get the counts 0 to 4 from their places.
            ProxyMainPremiusView.Open(new DrawAction
            {
                refreshable = true,
                refreshFee = 20,
                items = [.. SampleRows.Items.Take(5).Select(static (item, i) => new ItemDto { itemId = item.id, itemCount = i })],
            }, static () => { }, "1");
            then?.Invoke();
        }, 0.1);
    }

    sealed class PrizeOpener : Component
    {
        protected override void OnDestroyed() => ProxyMainPremiusView.Close();
    }
}

sealed class OpenPrizesPage() : PrizeDrawPage("open");

/// <summary>
/// Works only after Open, since it looks for the view in the scene; if none is found, nothing is
/// pressed.
/// </summary>
sealed class CoveredPrizesPage() : PrizeDrawPage("covered", static () => SceneObject.FindAny<MainPremiusView>()?.OnClickBeginBtn());
