/*
 * Shows the forge's panes in a separate window around one piece. The piece has to be set before
 * the window appears; each pane then receives it, with this window as parent, when HandOver is
 * called for it. Through that parent link, work asked for by a pane also counts as the window's
 * own, and the event passes the result to whoever opened it.
 */
using Game.Features.MainWindow;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>The forge in a window of its own, for one piece that somebody hands over.</summary>
public sealed class IntensifyDialogController : IntensifyBaseController
{
    TabPanes? _panes;

    [FromFile] public UITabBar _tabBar;
    [FromFile] public SceneObject _tabContentTrans;

    /// <summary>Gets the piece after each change.</summary>
    public event Action<EquipmentDto>? onIntensifyEquipmentUpdate;

    protected override void ViewWillAppear(bool animated)
    {
        if (!isVaild)
        {
            Log.Error("isValid == false");
            return;
        }
        _panes = new TabPanes(_tabBar, _tabContentTrans, HandOver);
        foreach (var tab in MainTabs.Current.Of(UITabViewController.FUN_INTENSIFY))
            _panes.Add(tab.Type, tab.Name, tab.Path);
        _panes.ShowFirst();
    }

    /// <summary>
    /// The base puts the new record into piece before this call, so equipmentDto is not null here.
    /// </summary>
    protected override void OnEquipmentDtoUpdate() => onIntensifyEquipmentUpdate?.Invoke(equipmentDto!);

    void HandOver(string type, BaseTabContentView pane)
    {
        if (pane.Node.Get<IntensifyBaseController>() is not { } controller)
        {
            Log.Error($"IntensifyBaseController Component is not exist!!!!!,name={pane.Node.Name}");
            return;
        }
        (controller.piece, controller.parent) = (piece, this);
    }

    void OnCloseButtonClicked() => ProxyIntensifyModule.Close();
}
