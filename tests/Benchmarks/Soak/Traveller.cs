using Engine;
using Game.App;
using Game.Battle;
using Game.Tests.App;
using Game.UI;
using Game.World;

namespace Benchmarks;

/// <summary>A player who finds his way through the world and its battles by himself.</summary>
abstract class Traveller : RoadTest
{
    protected Traveller() => WalksOn = true;

    protected static void EachFrame(Action step) => new SceneObject("Fate") { SurvivesSceneLoads = true }.Add(new Fate { Step = step });

    /// <summary>Walks up to a monster, if there is one, and fights it.</summary>
    protected void Fight()
    {
        if (SceneObject.FindAll<MonsterUnit>().Find(static monster => monster.IsReady) is not { } monster)
            return;
        MissionGuidePathFinder.Instance.FindNpc(monster.GetNpc(), false);
        Play.Step(10 * GameLoop.FramesPerSecond);
        AwaitWorld();
    }

    /// <summary>Until the hero stands in the world and is free, whatever has happened.</summary>
    protected void AwaitWorld() => StepUntil(() =>
    {
        if (IsAtLogin && !SceneObject.FindAny<DialogView>().IsAlive())
        {
            // His last click may have opened the list of servers.
            SceneObject.FindAny<ServerPanel>()?.Close();
            LogIn("百灵");
        }
        // A round that was refused gives the commands back to him.
        if (!BattleController.isAIManagement && SceneObject.FindAny<BattleController>() is { IsChoosing: true } battle)
            battle.StartAIManagement();
        return IsInWorld && !BattleManager.IsBattlePlaying() && !UIManager.UILOCK;
    }, seconds: 300);

    sealed class Fate : Component
    {
        public required Action Step { get; init; }

        protected override void OnUpdate() => Step();
    }
}
