/*
 * Handles the presses that raise the guild's level, leave or dissolve it, and enter its territory.
 * Each handler first checks the state in GuildModel and tells the player if something stands in
 * the way. Raising, leaving and dissolving go through Confirm before GuildModel acts, while
 * entering sends its request at once.
 */
using System.Globalization;
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Social;

/// <content>The guild's next level, the way out of it and the way to its territory.</content>
public sealed partial class GuildInfoContent
{
    /// <summary>Null when there is none above the guild's own.</summary>
    static GuildUpGrade? NextLevel => DataCache.getDtoByCls<GuildUpGrade>(Guild.grade + 1);

    void OnGuildUpGrade()
    {
        // The model is asked because Guild is never null: without a record it stands in with grade
        // 0, and NextLevel would then look up level 1.
        if (Model.getMyGuildInfo() is null)
        {
            TellRed("您当前没有加入帮会");
            return;
        }
        if (NextLevel is not { } next)
        {
            TellRed("帮会等级已经满级");
            return;
        }
        // Too little money doesn't stop the question, it only turns the price red. The funds are
        // tested again when the player agrees, as they may have changed by then.
        Confirm("升级帮会", Texts.toText(I18nMessagesManager.gettext("升级{}级需要{}帮会资金,您确认要升级帮会吗?"),
            Texts.createColorText(next.id.ToString(CultureInfo.InvariantCulture), "C6A300"),
            Texts.createColorText(next.consumeGuildAssets.ToString(CultureInfo.InvariantCulture), CanPay() ? "00FF00" : "FF0000")), "升级", () =>
        {
            // Somebody else may have raised it meanwhile, and the next level has another price.
            if (NextLevel?.id != next.id)
                OnGuildUpGrade();
            else if (CanPay())
                Model.guildUpGrade();
            else
                TellRed("帮会资金不足");
        });

        // Reads the funds anew at each call but keeps the price of the level asked about, which is
        // why the callback compares the level first. Funds equal to the price suffice.
        bool CanPay() => Guild.assets >= next.consumeGuildAssets;
    }

    void OnLeave()
    {
        // This has to come before isBoss, or a leader who is alone would be told to hand his post
        // to somebody.
        if (Model.isOnlyOne())
            Confirm("解散帮会", Texts.toText(I18nMessagesManager.gettext("您确定要解散帮会【{}】吗？\n将放弃当前帮会任务，损失20%贡献值。"), Guild.guildName), "解散", Model.dismissGuild);
        else if (Model.isBoss())
            TipManager.AddGreenTip(I18nMessagesManager.gettext("帮主需移交职位才可离开"));
        else
            Confirm("离开帮会", I18nMessagesManager.gettext("离开帮会将放弃当前帮会任务，损失20%贡献值，24小时后才可再次加入帮会。是否确定离开？"), "确定", Model.leaveGuild);
    }

    void OnGoGuildSceneBtn()
    {
        // Being there already is told first, then the escort. The main window closes only when the
        // player has a guild and its record is present.
        if (Model.getMyGuildInfo() is { } guild && WorldManager.Instance.worldModel?.sceneDto?.id == guild.guildSceneId)
            TellRed("您已经在帮会领地");
        else if (PlayerModel.Instance.InEscort)
            TellRed("您正在问途，无法传送");
        else if (PlayerModel.Instance.hasGuild() && Model.getMyGuildInfo() is not null)
        {
            ProxyMainModule.Close();
            ServiceRequestAction.requestServer(GuildService.corpsEnter(), I18nMessagesManager.gettext("进入帮会领地"),
                static scene => WorldManager.Instance.EnterWithSceneDto(scene, -1));
        }
        else
            TellRed("您当前没有加入帮会");
    }

    static void TellRed(string text) => TipManager.AddRedTip(I18nMessagesManager.gettext(text));

    /// <summary>
    /// Title and button text are translated here, but the question must come translated and filled
    /// in, since it may hold names and numbers.
    /// </summary>
    static void Confirm(string title, string question, string ok, Action run) =>
        WindowManager.openConfirmWindowUserDefault(I18nMessagesManager.gettext(title), question, I18nMessagesManager.gettext(ok), run);
}
