using System.Numerics;

namespace Game.Tests.Battle;

public class StageViewTests : BattleInterfaceTest
{
    [Fact]
    public void All_fighters_are_large_and_stand_between_the_panels()
    {
        Begin(new PvpGameVideo());
        var camera = LayerManager.getWorldCamera()!;
        for (var second = 0; second < 20; second += 5)
        {
            Assert.All(Battle.Units.GetMonsterList(true, MonsterController.MonsterSide.None, true), unit =>
            {
                var (foot, head) = (camera.ToViewport(unit.Node.Position), camera.ToViewport(unit.Node.Position + new Vector3(0, 1.2f, 0)));
                Assert.InRange(foot.X, 0.19f, 0.93f);
                Assert.InRange(foot.Y, 0.17f, 0.8f);
                Assert.InRange(head.Y - foot.Y, 90 / 720f, 0.5f);
            });
            Play.Step(150);
        }
        // Once the world has it back, nothing of that is left.
        Battle.Destory();
        Assert.Equal((Vector3.One, false), (LayerManager.getCamPrivot()!.LocalScale, camera.IsCloseUp));
    }
}
