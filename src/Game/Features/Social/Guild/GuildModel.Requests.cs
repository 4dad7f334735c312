/*
 * Sends the player's guild requests and handles the replies. Most go through Ask, which names the
 * wait for the player; a refresh he does not wait for goes through Inquiry, and the list of all
 * guilds is a read-only request tied to its screen. Some replies change the record here, such as a
 * new notice or an answered join request. Others only show a tip, and the change itself reaches
 * the record through a push handler of this class. Join is the one place here that puts in a whole
 * new guild record.
 */
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <content>What the player asks of the server. It decides; what follows from it comes as a push, unless it is done here.</content>
public sealed partial class GuildModel
{
    /// <summary>Guilds on a page of the list of all.</summary>
    public const int _pageSize = 20;

    int _pageCount;

    /// <summary>How many pages the list of all guilds had last.</summary>
    public int GetPageCount() => _pageCount;

    /// <param name="pageIndex">From 1.</param>
    /// <param name="screen">Shows the page.</param>
    public void GetAllGuild(int pageIndex, Action<GuildListDto> getGuildListCallBack, Component screen) =>
        ServiceRequestAction.requestReadOnly(GuildService.getAllGuild(pageIndex, _pageSize), I18nMessagesManager.gettext("帮会列表"), page =>
        {
            // Stored before the callback, so that a screen drawing the page can already read
            // GetPageCount.
            _pageCount = page.pageCount;
            getGuildListCallBack(page);
        }, owner: screen);

    public Inquiry Inquiry { get; } = new();

    /// <param name="isWaitedFor">The player has to wait for what <paramref name="callBackFun"/> will show.</param>
    public void upDateGuildInfo(Action<GuildDto>? callBackFun, bool isWaitedFor = true)
    {
        // Without a guild nothing is sent, and the callback is not called either.
        if (!PlayerModel.Instance.hasGuild())
            return;
        var request = GuildService.getGuildById(PlayerModel.Instance.getGuildId());
        // A missing callback is enough for the quiet way, even though isWaitedFor is true by
        // default: nobody is there to show the result.
        if (callBackFun is null || !isWaitedFor)
            Inquiry.Ask(request, Take);
        else
            Ask(request, "帮会信息", Take);

        void Take(GuildDto guild)
        {
            // He may have left it meanwhile.
            if (guild.guildId != PlayerModel.Instance.getGuildId())
                return;
            // The record has to be in place first, since the callback and the check for waiting
            // allies both read the model.
            Join(guild);
            callBackFun?.Invoke(guild);
            // Passes on false as well, which clears a mark that the old record had set.
            AllyWaits?.Invoke(IsAllyWaiting);
        }
    }

    /// <summary>Others have let the player in.</summary>
    internal static void TellJoined(string guildName) =>
        TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("您成功加入了【{}】，以后多了一个家啦"), guildName));

    /// <summary>The player belongs to this guild now.</summary>
    public void Join(GuildDto guild)
    {
        // Setting the record also forgets the cached own entry, so getSelf finds the player in the
        // new list. It goes first, because the calls below lead to code that may read the guild.
        _myGuildDto = guild;
        PlayerModel.Instance.setGuildIdAndName(guild.guildId, guild.guildName);
        ProxyMainModule.RenewTabs(UITabViewController.FUN_GUILD);
        PlayerModel.Instance.TellWealth();
    }

    /// <summary>Answers a join request.</summary>
    /// <param name="callBackFun">Gets those that are left.</param>
    public void approval(bool isPass, string byPlayerId, Action<List<GuildApprovalPlayerDto>>? callBackFun)
    {
        if (getApprovalPlayers().Count == 0)
            return;
        // Brings its own handler for refusals, which Ask has no place for, and therefore has to
        // show the error itself.
        ServiceRequestAction.requestServer(GuildService.approval(isPass, byPlayerId), I18nMessagesManager.gettext("审批成员"), _ => Drop(), refused: error =>
        {
            TipManager.ShowError(error);
            // A request that the server no longer knows is dropped here like an answered one.
            // After other errors it stays in the list and can be answered again.
            if (error.errorCode == ErrorResponse.RequestIsGone)
                Drop();
        });

        void Drop()
        {
            // Read anew when the reply comes, as the guild record may have been replaced
            // meanwhile. The search may find nothing, for instance when addPlayer has already
            // removed the request; the callback still gets the list.
            var requests = getApprovalPlayers();
            if (requests.FindIndex(player => player.playerId == byPlayerId) is >= 0 and var place)
                requests.RemoveAt(place);
            callBackFun?.Invoke(requests);
        }
    }

    public void refuseAll(Action<List<GuildApprovalPlayerDto>>? callBackFun)
    {
        if (getApprovalPlayers().Count > 0)
            Ask(GuildService.clearApproval(), "清空审批列表", _ =>
            {
                getApprovalPlayers().Clear();
                callBackFun?.Invoke(getApprovalPlayers());
            });
    }

    /// <summary>
    /// Shows only the tip. The new level, capacity and funds arrive with the push in
    /// handleGuildUpGrade.
    /// </summary>
    public void guildUpGrade() => Ask(GuildService.guildUpGrade(), "升级帮会", _ => TellGreen("{}升级了", _myGuildDto?.guildName ?? ""));

    /// <param name="callBackFun">Gets the new notice.</param>
    public void updateNotice(string notice, Action<string>? callBackFun) => Ask(GuildService.updateNotice(notice), "修改公告", _ =>
    {
        // Written when the reply is there, so the old notice stays until the server has taken the
        // new one. Without a guild the assignment is skipped.
        _myGuildDto?.notice = notice;
        callBackFun?.Invoke(notice);
    });

    /// <summary>
    /// The request is sent only when the player confirms. The members' positions are not touched
    /// here; upDatePlayerPosition does that when the push arrives.
    /// </summary>
    public void transferBoss(GuildPlayerDto player) => Confirm("转让帮主", "您确认要转让帮主给{}吗?", player, "转让", () =>
        Ask(GuildService.transferBoss(player.playerId), "转让帮主", _ => TipManager.AddGreenTip(player.nickName + I18nMessagesManager.gettext("成为帮主"))));

    public void appointPosition(GuildPlayerDto player, int position) =>
        Ask(GuildService.appointPosition(player.playerId, position), "职位任免", static _ => TellGreen("职位任免成功"));

    public void expel(GuildPlayerDto player) => Confirm("踢出帮会", "您确认要踢{}出帮会吗?", player, "踢出", () =>
        Ask(GuildService.expel(player.playerId), "踢出帮会", _ => TipManager.AddGreenTip(player.nickName + I18nMessagesManager.gettext("已经踢出帮会"))));

    public void Invite(string playerId) => Ask(GuildService.invite(playerId), "邀请入帮", static _ => TellGreen("邀请成功"));

    static void Ask<TReply>(Request<TReply> request, string tip, Action<TReply> done) where TReply : GeneralResponse =>
        ServiceRequestAction.requestServer(request, I18nMessagesManager.gettext(tip), done);

    /// <summary>
    /// The text is translated with its {} still in it and filled afterwards, as the finished
    /// sentence with a name would not be found as a key.
    /// </summary>
    static void TellGreen(string text, params ReadOnlySpan<string> arguments) =>
        TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext(text), arguments));

    static void Confirm(string title, string question, GuildPlayerDto player, string ok, Action run) => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext(title), Texts.toText(I18nMessagesManager.gettext(question), player.nickName), I18nMessagesManager.gettext(ok), run);
}
