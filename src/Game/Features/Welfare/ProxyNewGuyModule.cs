using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>What new players get from time to time.</summary>
public static class ProxyNewGuyModule
{
    static readonly Screen<NewGuyController> Tab = new("Prefabs/Module/NewGuyPrefab/NewGuyModulePrefab");

    /// <param name="isWanted">Asked when the server has answered.</param>
    /// <param name="window">The one around it.</param>
    public static void Open(Func<bool> isWanted, Component window) => ServiceRequestAction.requestReadOnly(NewGuyService.myNewGuyBenefit(), I18nMessagesManager.gettext("个人新手福利"), benefit =>
    {
        PlayerModel.Instance.setNewGuyBenefitDto(benefit);
        if (isWanted())
            Tab.Open()?.Show(benefit);
    }, owner: window);

    public static void Close() => Tab.Close();
}
