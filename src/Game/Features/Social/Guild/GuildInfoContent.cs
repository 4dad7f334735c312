/*
 * Draws the tab about the player's guild and offers the actions his rank allows. setGuildInfo
 * redraws everything from GuildModel, once from InitView and again whenever the guild's record or
 * its players change. The handlers for the level, the way out and the notice belong to the same
 * class and share Model and Guild with it.
 */
using System.Globalization;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The tab with the player's guild: what it has, who leads it, and what it tells its members.</summary>
public sealed partial class GuildInfoContent : BaseTabContentView
{
    [FromFile] public Label namelbl;
    [FromFile] public Label lvlbl;
    [FromFile] public Label assetslbl;
    [FromFile] public Label numlbl;

    /// <summary>Who has which rank, from the leader down.</summary>
    [FromFile] public Label playerLv1lbl;

    [FromFile] public Label playerLv2lbl;
    [FromFile] public Label playerLv3lbl;
    [FromFile] public Label playerLv4lbl;
    [FromFile] public Label contributionlbl;
    [FromFile] public Label noticelbl;
    [FromFile] public Label leaveBtnlbl;
    [FromFile] public Button upGradeBtn;
    [FromFile] public Button updateNoticeBtn;

    static GuildModel Model => GuildModel.Instance;

    /// <summary>
    /// Never null, so labels can be filled without checks. Code that must know whether there is a
    /// record has to ask Model.getMyGuildInfo() instead.
    /// </summary>
    static GuildDto Guild => Model.getMyGuildInfo() ?? NoGuild;

    /// <summary>Stands in while the record is under way.</summary>
    static GuildDto NoGuild { get; } = new() { guildId = "", guildName = "", notice = "" };

    public override void InitView(string tabType)
    {
        Model.OnGuildInfoUpDate += setGuildInfo;
        Model.OnGuildPlayerChange += setGuildInfo;
        Model.Inquiry.Tell(this, setGuildInfo);
        setGuildInfo();
    }

    protected override void OnDestroyed()
    {
        // The model is shared and would otherwise keep calling setGuildInfo on a closed tab.
        Model.OnGuildInfoUpDate -= setGuildInfo;
        Model.OnGuildPlayerChange -= setGuildInfo;
    }

    void setGuildInfo()
    {
        // Self may be null; the contribution then shows as 0 and the two buttons that depend on
        // rank stay hidden.
        var (guild, self) = (Guild, Model.getSelf());
        namelbl.Text = guild.guildName;
        lvlbl.Text = White("帮会等级： {} 级", guild.grade);
        assetslbl.Text = White("帮会资金： {}", AppUtils.SumText(guild.assets));
        numlbl.Text = White("成员数量： {}", $"{guild.players?.Count ?? 0} / {guild.capacity}");
        contributionlbl.Text = White("个人总贡献： {}", AppUtils.SumText(self?.contributionTotal ?? 0));
        noticelbl.Text = guild.notice;
        playerLv1lbl.Text = Holders(GuildPosition.GuildPositionEnum_Boss);
        playerLv2lbl.Text = Holders(GuildPosition.GuildPositionEnum_Elder);
        playerLv3lbl.Text = Holders(GuildPosition.GuildPositionEnum_Master_Tang);
        playerLv4lbl.Text = Holders(GuildPosition.GuildPositionEnum_Master_Xiang);
        // The right is a flag of 1 on the player's position. At the highest level NextLevel is
        // null and the button goes away; the funds are checked only on the press.
        upGradeBtn.Node.Active = self?.playerPosition is { isUpGrade: 1 } && NextLevel is not null;
        updateNoticeBtn.Node.Active = self?.playerPosition is { isUpNotice: 1 };
        // Uses the same test that OnLeave makes first, so the caption agrees with what the press
        // will ask.
        I18nMessagesManager.SetRuntimeLabelText(leaveBtnlbl, Model.isOnlyOne() ? "解散帮会" : "退出帮会");

        // Two holders A and B give "A, B"; a rank that nobody holds, or a missing player list,
        // gives an empty text.
        string Holders(int position) =>
            string.Join(", ", (guild.players ?? []).Where(player => player.position == position).Select(static player => player.nickName));
    }

    /// <summary>
    /// The template is translated before the value goes in, so callers pass it with its {} still
    /// open. Grade 3 fills the level's text with a white 3.
    /// </summary>
    static string White(string text, object value) => Texts.toText(
        I18nMessagesManager.gettext(text), Texts.createColorText(string.Create(CultureInfo.InvariantCulture, $"{value}"), "FFFFFF"));

    void OnGuildShopBtn() => SocialNews.Current.TellGuildShopWanted();

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Guild);
}
