using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The invitations that the player has yet to answer. A battle or a story only puts his answer off.</summary>
sealed class GuildInvitations : IPlayerState
{
    /// <summary>With their dialogs, by who invites.</summary>
    readonly Dictionary<string, (GuildInvitaDto Invitation, int Dialog)> _open = [];

    public static GuildInvitations Current => Lifetime.Get<GuildInvitations>();

    public void Take(GuildInvitaDto invitation)
    {
        var inviter = invitation.invitaPlayerId;
        // Whoever asks again is answered once.
        WindowManager.CloseViewByWindowHandleID(_open.GetValueOrDefault(inviter).Dialog);
        _open[inviter] = (invitation, UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD ? Ask(invitation) : 0);
    }

    /// <summary>The player is in the world again.</summary>
    public void AskAgain()
    {
        if (_open.Count > 0 && PlayerModel.Instance.hasGuild())
            _open.Clear();
        foreach (var (invitation, _) in _open.Values.ToList())
            Take(invitation);
    }

    int Ask(GuildInvitaDto invitation) => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("邀请入帮", "title"),
        Texts.toText(I18nMessagesManager.gettext("{}邀请您进入帮会【{}】,您确认要进入吗?"), invitation.invitaNickName, invitation.guildName),
        I18nMessagesManager.gettext("同意"), () => Answer(invitation, true),
        I18nMessagesManager.gettext("拒绝"), SecondButton.Leaves(() => Answer(invitation, false)));

    void Answer(GuildInvitaDto invitation, bool accepts)
    {
        _open.Remove(invitation.invitaPlayerId);
        ServiceRequestAction.requestServer(GuildService.inviteCallBack(invitation.invitaPlayerId, accepts), done: _ =>
        {
            if (!accepts)
                return;
            PlayerModel.Instance.setGuildIdAndName(invitation.invitaGuildId, invitation.guildName);
            GuildModel.Instance.upDateGuildInfo(null);
            GuildModel.TellJoined(invitation.guildName);
            GuildBattleModel.Instance.upDateGuildBattleInfo();
        });
    }
}

/// <summary>The player is invited into a guild.</summary>
sealed class GuildInvitaDtoListener() : PushAction<GuildInvitaDto>(static record => GuildInvitations.Current.Take(record));

/// <summary>Somebody whom the player has invited has made up his mind.</summary>
sealed class GuildInvitaResultDtoListener() : PushAction<GuildInvitaResultDto>(static record => TipManager.AddNews(Texts.toText(
    I18nMessagesManager.gettext(record.receive ? "{}进入帮会" : "抱歉,{}拒绝加入本帮"), record.beInvitaNickName)));
