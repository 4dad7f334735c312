/*
 * Asks the server for the newcomer's benefits, stores the reply in the player model and only then
 * opens the window and hands it the data.
 */
namespace Game.UI;

/// <summary>What new players get from time to time.</summary>
public static class ProxyNewGuyModule
{
    const string NAME = "Prefabs/Module/NewGuyPrefab/NewGuyModulePrefab";

    public static void Open() => ServiceRequestAction.requestServer(NewGuyService.myNewGuyBenefit(), I18nMessagesManager.gettext("个人新手福利"), static reply =>
    {
        var benefit = reply as NewGuyBenefitDto;
        // A reply of another type has become null by here, and that null is stored too; only the
        // window is skipped.
        PlayerModel.Instance.setNewGuyBenefitDto(benefit);
        if (benefit is not null)
            Screens.OpenFull(NAME)?.GetBelow<INewGuyController>()?.Show(benefit);
    });

    public static void Close() => Screens.CloseFull(NAME);
}

interface INewGuyController
{
    void Show(NewGuyBenefitDto dto);
}
