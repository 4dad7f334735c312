/*
 * Checks what the battle camera shows, by turning places in the world into places on the screen,
 * where both axes run from 0 to 1. A test sets OwnPets, Enemies or OpponentStyle before Begin,
 * which puts up the stage from them, and lets some frames pass where the camera or the pets have
 * to move. The bounds are the edges of panels, buttons and words, often written as pixels of a
 * screen of 1280 by 720.
 */
using System.Numerics;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Tests.Battle;

public class StageViewTests : BattleInterfaceTest
{
    /// <summary>
    /// Ids of pets of different size. The row test below looks for their heads at 1.3, 2.4 and 3.6
    /// above the ground.
    /// </summary>
    const int Frog = 1002, Lamb = 1006, Bear = 1003;

    [Fact]
    public void All_fighters_are_large_and_stand_between_the_panels()
    {
        Begin(new PvpGameVideo());
        var camera = LayerManager.getWorldCamera()!;
        // Looks four times with 150 frames between, because the view must stay good while the
        // camera moves.
        for (var second = 0; second < 20; second += 5)
        {
            Assert.All(Battle.Units.GetMonsterList(true, Side.None, true), unit =>
            {
                var (foot, head) = (camera.ToViewport(unit.Node.Position), camera.ToViewport(unit.Node.Position + new Vector3(0, 1.2f, 0)));
                Assert.InRange(foot.X, 0.19f, 0.93f);
                Assert.InRange(foot.Y, 0.17f, 0.8f);
                // A height of 1.2 in the world has to fill at least 90 of 720 pixels, that is
                // 0.125 of the screen, and at most half of it.
                Assert.InRange(head.Y - foot.Y, 90 / 720f, 0.5f);
            });
            Play.Step(150);
        }
        // Once the world has it back, nothing of that is left.
        Battle.Destory();
        Assert.Equal((Vector3.One, false), (LayerManager.getCamPrivot()!.LocalScale, camera.IsCloseUp));
    }

    /// <summary>
    /// height is measured above the first of the row, who is the tallest in each of these rows. His
    /// head has to come out between 0.5 and 0.85 of the screen.
    /// </summary>
    [Theory]
    [InlineData(1.3f, Frog, Frog, Frog)]
    [InlineData(2.4f, Lamb, Frog)]
    [InlineData(2.4f, Lamb)]
    [InlineData(3.6f, Bear, Frog)]
    [InlineData(3.6f, Bear)]
    public void Who_chooses_among_a_row_sees_all_of_it_above_the_words(float height, params int[] row)
    {
        (OwnPets, Enemies) = (row, row);
        Begin(new PveGameVideo());
        foreach (var side in (Side[])[Side.Player, Side.Enemy])
        {
            Battle.Cameras.ZoomIn(side);
            Play.Step(20);
            Assert.False(Battle.Cameras.IsZooming);
            var camera = LayerManager.getWorldCamera()!;
            var units = Battle.Units.GetMonsterList(true, side, true);
            Assert.All(units, unit =>
            {
                Assert.InRange(camera.ToViewport(unit.Node.Position).X, 0.19f, 0.93f);
                Assert.InRange(camera.ToViewport(unit.Node.Position).Y, 160 / 720f, 0.45f);
            });
            Assert.InRange(camera.ToViewport(units[0].Node.Position + new Vector3(0, height, 0)).Y, 0.5f, 0.85f);
        }
    }

    [Fact]
    public void Nobody_hides_another_while_commands_are_given()
    {
        OwnPets = Enemies = [Frog, Frog, Frog];
        Begin(new PveGameVideo());
        Play.Step(60);
        foreach (var side in (Side[])[Side.Player, Side.Enemy])
        {
            // Sorted from left to right, so that each can be compared with his neighbour. The
            // least distance is 0.04 of the screen's width.
            float[] places = [.. Battle.Units.GetMonsterList(true, side, true).Select(static unit => LayerManager.getWorldCamera()!.ToViewport(unit.petModelObject!.Position).X).Order()];
            Assert.All(places.Zip(places.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, 0.04f, 1));
        }
        // The markers have come forward with those who wait for a command.
        var overlay = LayerManager.getUICamera()!;
        // Heads are seen by the world's camera and markers by that of the interface, so only their
        // places on the screen can be compared. A hundredth of the width is allowed between them.
        Assert.Equal(
            Battle.Units.GetMonsterList(true, Side.Player, true).Select(static unit => LayerManager.getWorldCamera()!.ToViewport(unit.GetMountHUD()!.Position).X).Order(),
            SceneObject.FindAll<UIBattleHeadUpHud>().Select(marker => overlay.ToViewport(marker.Node.Position).X).Order(),
            static (head, marker) => MathF.Abs(head - marker) < 0.01f);
        // The ring lies under whom one sees, and the arrow leads there.
        var own = Battle.Units.GetMonsterList(true, Side.Player, true);
        var (far, near) = (own.MinBy(static unit => unit.originPosition.X)!, own.MaxBy(static unit => unit.originPosition.X)!);
        near.targetLine!.DrawPosition(near, far, Vector3.Zero);
        near.targetLine.StartDrawing();
        far.AimAt(far);
        Play.Step(90);
        // While commands are given he is seen at Standing, away from the place of his node.
        // Without this difference the checks that follow would prove nothing.
        Assert.NotEqual(far.Node.Position, far.Standing);
        var ring = far.Node.GetBelow<BattleCircleAnimation>()!.Node.Position;
        Assert.Equal((far.Standing.X, far.Standing.Z), (ring.X, ring.Z));
        var head = near.targetLine.Head.Band.WorldBounds.Centre;
        // The arrow has to end at least twice as near to where he is seen as to his node.
        Assert.True((head - far.Standing).Length() < (head - far.Node.Position).Length() / 2);
        // Blows count on everybody's own place.
        Battle.SetBattleStat(BattleController.BattleSceneStat.ON_PROGRESS);
        Play.Step(20);
        Assert.All(Battle.Units.GetMonsterList(Side.None, true), static unit => Assert.Equal(unit.Node.Position, unit.petModelObject!.Position));
    }

    [Fact]
    public void No_wing_lies_under_the_buttons()
    {
        const int Moth = 1007;
        Enemies = [Moth, Frog, Frog];
        Begin(new PveGameVideo());
        Play.Step(60);
        var camera = LayerManager.getWorldCamera()!;
        var moth = Enemy(0);
        // The right edge of the wings is the middle plus half the box along the camera's right. It
        // may reach 1195 of 1280 pixels, about 0.93.
        Assert.InRange(camera.ToViewport(moth.Node.Position + camera.Node.Right * moth.petCollider!.Box.Extents.X).X, 0.8f, 1195 / 1280f);
    }

    [Fact]
    public void The_winner_on_a_great_pet_stands_below_the_words()
    {
        OwnPets = [Bear];
        Begin(new PveGameVideo());
        Battle.Cameras.ShowWinners();
        Play.Step(60);
        // 1.75 above his place is taken for his head, which has to stay below the upper 180 of 720
        // pixels, so at 0.75 or less.
        var head = Battle.Units.GetHero(Side.Player)!.Node.Position + new Vector3(0, 1.75f, 0);
        Assert.InRange(LayerManager.getWorldCamera()!.ToViewport(head).Y, 0.5f, 1 - 180 / 720f);
    }

    [Theory]
    [InlineData(Frog, Frog, Frog)]
    [InlineData(Lamb, Frog)]
    [InlineData(Bear, Frog, Frog)]
    public void An_opponent_who_doesnt_ride_stands_behind_his_pets(params int[] row)
    {
        (Enemies, OpponentStyle) = (row, "girl");
        Begin(new PvpGameVideo());
        // A greater Z is farther back, so he must lie beyond even the hindmost of his pets.
        Assert.True(Battle.Units.GetHero(Side.Enemy)!.Node.Position.Z > Battle.Units.GetMonsterList(true, Side.Enemy, true).Max(static unit => unit.Node.Position.Z));
    }

    /// <summary>
    /// place counts the row by distance from the camera, with 0 for the nearest. The first enemy is
    /// the nearest in the row with the frog first, but the bear goes to 2, behind both frogs.
    /// </summary>
    [Theory]
    [InlineData(0, Frog, Lamb, Lamb)]
    [InlineData(2, Bear, Frog, Frog)]
    public void The_first_enemy_stands_in_front_unless_he_would_hide_the_others(int place, params int[] row)
    {
        Enemies = row;
        Begin(new PveGameVideo());
        var eye = LayerManager.getWorldCamera()!.Node.Position;
        Assert.Equal(Enemy(0), Battle.Units.GetMonsterList(true, Side.Enemy, true).OrderBy(unit => (unit.Node.Position - eye).Length()).ElementAt(place));
    }
}
