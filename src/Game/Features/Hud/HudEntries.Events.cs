/*
 * Shows the buttons for the guild battle, its ranking and the boss from what the news holds, and
 * takes the hero there on a click. ShowEvents is a step of ShowEntries and runs before the strip
 * is arranged. The clicks read the scene id from the news at that moment and go through Enter,
 * after a question where one is needed.
 */
using Game.Features.Social;
using Game.UI;
using Game.World;

namespace Game.Features.Hud;

/// <content>The battle of the guilds and the world's boss, to which the hero is taken at once.</content>
public sealed partial class HudEntries
{
    GuildBattleForecast? _guildBattle;

    [FromFile] public MainUIBtnSprite guildBattleBtn;

    [FromFile] public MainUIBtnSprite guildBattleRankBtn;

    [FromFile] public MainUIBtnSprite bossBtn;

    void ShowEvents()
    {
        guildBattleBtn.Node.Active = _news.GuildBattle is not null && FunctionPermissionConst.GuildBattle();
        guildBattleRankBtn.Node.Active = _news.IsGuildBattleRanked && FunctionPermissionConst.guildBattleRank();
        bossBtn.Node.Active = _news.BossScene != 0;
        // Set even for hidden buttons, since ShowCalls gives no glow to an inactive one.
        guildBattleBtn.SetCircleActive(true);
        bossBtn.SetCircleActive(true);
        // ShowEntries runs on many events; without this test each run would set the clock back to
        // the forecast's remainTime.
        if (_news.GuildBattle == _guildBattle)
            return;
        _guildBattle = _news.GuildBattle;
        if (_guildBattle is { remainTime: > 0 and var seconds })
            guildBattleBtn.SetTimeLbl(MainUIBtnSprite.guildBattleTimeStr, seconds);
    }

    void OnClickGuildBattleActivety()
    {
        var place = _news.GuildBattle?.sceneId ?? 0;
        if (!_player.hasGuild())
            TipManager.AddRedTip(I18nMessagesManager.gettext("您还没有加入帮会"));
        else if (SceneType == SceneMap.SceneType_Maze)
            AskAndEnter("进入帮战将放弃本次迷宫，是否确定？", place);
        else
            Enter(place);
    }

    void OnClickGuildBattleRankBtn() => ProxyGuildModule.OpenGuildBattleRank();

    void OnBossView() => AskAndEnter(
        SceneType == SceneMap.SceneType_Maze ? "进入岁阴秽土将放弃本次迷宫，是否确定？" : "前往百邪侵岁，封妖屠魔，是否确定？", _news.BossScene);

    static void AskAndEnter(string question, int sceneId) => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext(question), callBack: () => Enter(sceneId));

    static void Enter(int sceneId) => WorldManager.Instance.Enter(sceneId, -1, false);
}
