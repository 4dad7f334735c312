/*
 * Opens the battle report for several kinds of battle and both results, without a battle having
 * run. Each page gives the base class a video object, whose type tells the kind of battle, an
 * outcome and the reports of the players. Build adds the tollgate row and the two sides, then
 * opens the window a little later through a component on the page's parent. That same component
 * closes the report when it is destroyed.
 */
using Game.Battle;
using Game.Features.Battles;

namespace Game.App.Gallery;

/// <summary>How a battle has ended, over an empty stage. Nothing happens to the battle when the window closes: there is none.</summary>
abstract class BattleReportPage(string name, GameVideo battle, Outcome result, params PlayerGameReport[] reports) : IGalleryPage
{
    public string Name => "Battle report, " + name;

    public bool FillsScreen => true;

    public void Build(SceneObject parent)
    {
        SampleRows.Prepare(new Tollgate { id = 1, reliveSceneId = 1340, tollgateOverGuide = new() { failTip = "青鸾失意只因风急，且敛羽整装，待来日再上层云。" } });
        // Player "1" is on side B and player "2" on side A. The reports that the pages pass in use
        // the same two ids, so a change here has to be made there too.
        battle.AContingent = new() { playerId = "2", nickname = "踏雪寻梅不知年", grade = 68 };
        battle.BContingent = new() { playerId = "1", nickname = "云中谁寄锦书来", grade = 66, gender = 1 };
        // Pages that pass no reports, such as the lost one, open with an empty list and not with
        // null.
        parent.Add<ReportOpener>().CallLater(
            () => ProxyBattleReportModule.Open(new GameReport { reports = [.. reports] }, result, battle, null, null, ""), 0.1);
    }

    protected static ShortQVPlayerDto Player(string id) => new() { id = id };

    protected static ItemDto Item(int id, int count) => new() { itemId = id, itemCount = count };

    sealed class ReportOpener : Component
    {
        protected override void OnDestroyed() => ProxyBattleReportModule.Close();
    }
}

/// <summary>
/// The tollgateId of 1 is the id of the Tollgate row that Build prepares, which carries the tip for
/// a defeat. The next page relies on it too.
/// </summary>
sealed class LostReportPage() : BattleReportPage("lost", new TowerPveGameVideo { npcMonster = new NpcMonster { tollgateId = 1 } }, Outcome.Lost);

sealed class DeathReportPage() : BattleReportPage("back to life", new PveGameVideo { npcMonster = new NpcMonster { tollgateId = 1 } }, Outcome.Lost);

sealed class BossReportPage() : BattleReportPage("boss", new BossActivityPveGameVideo(), Outcome.Lost,
    new BossActivityPlayerGameReport
    {
        playerDto = Player("1"),
        damage = 12_846_337,
        items = [Item(2, 1_253_280)],
        buffs = [new() { buffId = 1, buffValue = 1000, buff = new() { name = "愈战愈勇，伤害提升" } }],
    });

sealed class ArenaReportPage() : BattleReportPage("arena won", new ChallengeGameVideo(), Outcome.Won,
    new() { playerDto = Player("1"), items = [Item(2, 125_328), Item(24002, 12), Item(4, 36_000)] }, new() { playerDto = Player("2"), items = [Item(2, 12_000)] });

sealed class DuelReportPage() : BattleReportPage("duel lost", new PvpInviteGameVideo(), Outcome.Lost, new PlayerGameReport { playerDto = Player("1"), items = [] });
