/*
 * Asks the player whether he wants to leave the guild's territory: agreeing runs
 * GuildModel.LeaveTerritory, while the second button is tied to MissionGuidePathFinder's StayHere.
 */
using Game.UI;
using Game.World;

namespace Game.Features.Social;

/// <summary>Leads out of the guild's territory.</summary>
public sealed class GuildLeaveEvent : Component
{
    void ClickLeaveBtn() => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("提示", "question"), I18nMessagesManager.gettext("您要离开帮会领地吗?"), I18nMessagesManager.gettext("离开"), GuildModel.LeaveTerritory,
        callBackCanel: SecondButton.Leaves(MissionGuidePathFinder.Instance.StayHere));
}
