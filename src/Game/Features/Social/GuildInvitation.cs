/*
 * Handles two pushes about guild invitations: one asks the player whether he wants to join, the
 * other tells him how somebody he invited has decided. Both answers to an invitation go back
 * through inviteCallBack with the inviter's id, and only the flag differs.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The player is invited into a guild.</summary>
sealed class GuildInvitaDtoListener : PushListener<GuildInvitaDto>
{
    protected override void process(GuildInvitaDto record) => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("邀请入帮", "title"),
        Texts.toText(I18nMessagesManager.gettext("{}邀请您进入帮会【{}】,您确认要进入吗?"), record.invitaNickName, record.guildName),
        I18nMessagesManager.gettext("同意"), () => Accept(record),
        I18nMessagesManager.gettext("拒绝"), SecondButton.Leaves(() => ServiceRequestAction.requestServer(GuildService.inviteCallBack(record.invitaPlayerId, false))));

    /// <summary>
    /// The membership is written only once the server has taken the answer, so a refused request
    /// leaves the player's guild as it was.
    /// </summary>
    static void Accept(GuildInvitaDto record) => ServiceRequestAction.requestServer(GuildService.inviteCallBack(record.invitaPlayerId, true), done: _ =>
    {
        PlayerModel.Instance.setGuildIdAndName(record.invitaGuildId, record.guildName);
        GuildModel.Instance.upDateGuildInfo(null);
        GuildModel.TellJoined(record.guildName);
        // A new member may find a battle announced already, so this asks for it.
        GuildBattleModel.Instance.upDateGuildBattleInfo();
    });
}

/// <summary>Somebody whom the player has invited has made up his mind.</summary>
sealed class GuildInvitaResultDtoListener : PushListener<GuildInvitaResultDto>
{
    protected override void process(GuildInvitaResultDto record) => TipManager.AddNews(Texts.toText(
        I18nMessagesManager.gettext(record.receive ? "{}进入帮会" : "抱歉,{}拒绝加入本帮"), record.beInvitaNickName));
}
