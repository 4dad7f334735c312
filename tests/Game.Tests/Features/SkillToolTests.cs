/*
 * Checks the tool for editing skills over a running battle: its edits must reach the shared skill
 * configuration, and its free camera must follow the mouse. Both tests call Open, which begins a
 * battle and then opens the tool in it. They then send clicks or raw input and step the battle so
 * that it takes effect. Results are read from BattleConfigManager or from the position of the
 * battle camera.
 */
using System.Numerics;
using Game.Tests.Battle;

namespace Game.Tests.Features;

public class SkillToolTests : BattleInterfaceTest
{
    const int Species = 1001;

    static Vector3 Eye => SceneObject.FindAny<BattleCameraController>()!.cameraObj!.Position;

    [Fact]
    public void What_is_changed_is_seen_at_the_skills_next_use()
    {
        var tool = Open();
        Assert.Equal(["攻击", "　前往移动 run", "　动作 attack_01"], tool.nodes.Node.Children.Take(3).Select(static row => row.GetBelow<Label>()!.Text));
        // Row 0 is the heading, so row 1 belongs to AttackNodes[0], which is looked at below.
        Loop.Click(tool.nodes.Node.Child(1));
        Play.Step(2);
        tool.editor.Node.FindChild("time")!.GetBelow<TextInput>()!.Value = "0.5";
        Click("Apply");
        Click("AddEffect");
        Click("effectTypes/Table/hide");
        // Asks the configuration manager and not the tool, since a value that only the tool's
        // fields hold would not change the skill.
        var step = Assert.IsType<MoveActionNode>(BattleConfigManager.Instance.getSkillConfigInfo(Species, 1)!.AttackNodes[0]);
        Assert.Equal((0.5f, true), (step.Time, step.Effects is [HideEffectNode]));
        Click("Remove");
        Assert.Empty(BattleConfigManager.Instance.getSkillConfigInfo(Species, 1)!.AttackNodes[0].Effects);
        BattleConfigManager.Instance.RemoveSkillInfo(Species, 1);
        Assert.Null(BattleConfigManager.Instance.getSkillConfigInfo(Species, 1));

        // Names a button by its path under Side and steps the battle, so that one click has done
        // its work before the next.
        void Click(string button)
        {
            Loop.Click(tool.Node.FindChild("Side/" + button)!);
            Play.Step(2);
        }
    }

    [Fact]
    public void The_free_camera_goes_anywhere()
    {
        var tool = Open();
        Move(new Vector2(900, 300));
        Loop.Click(tool.Node.FindBelow("FreeView")!);
        Play.Step(2);
        Near(new Vector3(0, 50, 0));
        Move(new Vector2(900, 300));
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -2));
        Play.Step();
        // The eye starts 50 above the centre. Turning the wheel by -2 takes it 20 closer, which is
        // 10 for each unit.
        Near(new Vector3(0, 30, 0));
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.LeftAlt));
        Loop.Input.Queue(new InputEvent(InputKind.Press, new Vector2(900, 300), 2));
        Play.Step();
        // A jump is none of the player's.
        foreach (var y in (int[])[500, 350, 400, 450, 500, 550, 600, 650, 700, 750])
        {
            Move(new Vector2(900, y));
            Play.Step();
        }
        Near(new Vector3(0, 0, 30));
        var camera = SceneObject.FindAny<BattleCameraController>()!;
        camera.updateCameraInfo();
        // Outside edit mode the update leaves the tilt of 90 and the distance of 50 alone. In edit
        // mode it takes both from where the camera now is.
        Assert.Equal((90, 50), (camera.camInfo!.tiltAngle, camera.camInfo.distance));
        camera.setEditMode(true);
        camera.updateCameraInfo();
        Assert.Equal((0, 30), (MathF.Round(camera.camInfo.tiltAngle), MathF.Round(camera.camInfo.distance)));
        ProxyBattleConfigTool.Close();
        Assert.True(LayerManager.getWorldCamera()!.Enabled);

        static void Near(Vector3 place) => Assert.InRange(Vector3.Distance(place, Eye), 0, 0.01f);
    }

    /// <summary>
    /// The battle has to begin first, as the tool is opened over it and its camera is the one that
    /// moves.
    /// </summary>
    BattleConfigController Open()
    {
        Begin(new PveGameVideo());
        ProxyBattleConfigTool.Open();
        Play.Step(3);
        return SceneObject.FindAny<BattleConfigController>()!;
    }
}
