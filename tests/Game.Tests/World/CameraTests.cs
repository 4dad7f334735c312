/*
 * Covers how the world camera picks its view, follows, moves by keys and fits the shape of the
 * screen. The first two tests play in the village, where a trigger box or a notice from the server
 * changes both the view and the hero's place. The others need no world: they build bare nodes or
 * call the angle formula directly.
 */
using System.Numerics;

namespace Game.Tests.World;

public class CameraTests : WorldTest
{
    [Fact]
    public void A_box_of_the_map_changes_the_view_and_puts_the_hero_down()
    {
        EnterVillage();
        var controller = LayerManager.getWorldCamera()!.Node.Get<CameraController>()!;
        var usual = controller.camInfo;
        var view = new CameraConfigInfo { id = 4, lookAtPosition = new Vector3(-2, 0, -6), tiltAngle = 40, distance = 10 };
        MapCameraTrigger.Add(view, new CameraTriggerInfo
        {
            position = new Vector3(-2.4f, 1, -3),
            size = new Vector3(2, 2, 2),
            initPersonPoint = new Vector3(-2.4f, 0, -6),
        });
        // Requests from entering the village are dropped, so the walk looked up below was sent
        // after this point.
        Play.Asked.Clear();
        Hero.Get<PlayerView>()!.WalkToPoint(new Vector3(-2.4f, 0, -3));
        StepUntil(() => controller.camInfo == view);
        Assert.Equal((-2.4f, -6), (Hero.Position.X, Hero.Position.Z));
        Assert.Equal(10, Vector3.Distance(controller.Node.Position, view.lookAtPosition), 0.001);
        Play.Step(2);
        // The fourth parameter of a walk report carries the id of the view in use.
        Assert.Equal("4", Play.Asked.Last(static request => request.action == "/scene/verifyWalk").xparams[3].ToString());
        Assert.NotEqual(usual, controller.camInfo);
    }

    [Fact]
    public void Who_is_put_elsewhere_sees_it_and_a_copy_leaves_the_view_for_the_next_login()
    {
        EnterVillage();
        var (controller, model) = (LayerManager.getWorldCamera()!.Node.Get<CameraController>()!, World.worldModel!);
        var views = new[] { 4, 5 }.Select(static id => new CameraConfigInfo { id = id, follow = true, distance = 10 + id }).ToArray();
        model.mapDataInfo!.cameras.AddRange(views);
        Move(4, -6);
        Assert.Equal((views[0], -6, 4), (controller.camInfo, Hero.Position.Z, WorldView.CurrentCameraId));
        // Once the scene is its own login scene, a new view still reaches the camera and the
        // hero's id, but CurrentCameraId keeps the earlier 4.
        model.sceneDto!.sceneMap!.loginSceneId = model.sceneDto.id;
        Move(5, -4);
        Assert.Equal((views[1], -4, 4, 5), (controller.camInfo, Hero.Position.Z, WorldView.CurrentCameraId, WorldView.CurrentHeroCameraId));

        void Move(int view, float z)
        {
            // The y of the notice is the z of the world.
            Play.Server.Push(new PointChangeNotify { playerId = PlayerModel.Instance.GetPlayerId(), x = -2.4f, y = z, shotId = view });
            Play.Step(2);
        }
    }

    [Fact]
    public void Keys_move_it_where_it_looks_and_end_its_following()
    {
        var target = new SceneObject("target") { Position = new Vector3(5, 0, 5) };
        var pivot = new SceneObject("pivot") { LocalAngles = new Vector3(35, 90, 0) }.Add<CameraMove>();
        pivot.Follow(target);
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, default, (int)Key.W));
        Step();
        // W is down, but input is not allowed yet, so the pivot still goes after its target, which
        // stands at z 5.
        Assert.NotEqual(0, pivot.Node.Position.Z);
        pivot.allowInput = true;
        pivot.Node.Position = Vector3.Zero;
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, default, (int)Key.LeftShift));
        StepSeconds(1);
        // W was never released. The pivot is turned by 90 degrees, so forward is along x, and its
        // downward tilt takes nothing from the 25 covered in a second with shift.
        Assert.Equal(25, pivot.Node.Position.X, 0.01);
        Assert.Equal(0, pivot.Node.Position.Z, 0.01);
        // Whoever hears of it gives it bounds.
        var moves = 0;
        (pivot.min_xz, pivot.max_xz, pivot.OnCamManuallyMoved) = (new Vector2(-30, -1), new Vector2(30, 1), () => moves++);
        StepSeconds(1);
        // From 25 the bound of 30 is reached early in the second, yet the callback goes on running
        // once a frame.
        Assert.Equal((30, GameLoop.FramesPerSecond), (pivot.Node.Position.X, moves));
    }

    /// <summary>
    /// The usual shape is 854 to 480, about 1.779. A window of shape 2 keeps 1.779 / 2 = 0.8896 of
    /// its width, and one of 1.333 keeps 1.333 / 1.779 = 0.7494 of its height.
    /// </summary>
    [Theory]
    [InlineData(2000, 1000, 0.8896, 1)]
    [InlineData(1024, 768, 1, 0.7494)]
    public void A_picture_can_keep_the_usual_shape_in_the_middle(int width, int height, double wide, double high)
    {
        Loop.Screen.Resize(width, height);
        var node = new SceneObject("camera");
        node.Add<AutoCameraRatio>();
        var picture = node.Add<Camera>();
        Step();
        Assert.Equal(wide, picture.Viewport.Width, 0.0001);
        Assert.Equal(high, picture.Viewport.Height, 0.0001);
        Assert.Equal((1 - wide) / 2, picture.Viewport.X, 0.0001);
        Assert.Equal((1 - high) / 2, picture.Viewport.Y, 0.0001);
    }

    /// <summary>
    /// At 4 to 3 the angle grows until the width seen equals that at 854 to 480. On wider screens
    /// it shrinks, but by less than that rule would ask: 2160 to 1080 would get 40.45 and gets
    /// 42.44, so more is seen at the sides.
    /// </summary>
    [Theory]
    [InlineData(854, 480, 45)]
    [InlineData(1024, 768, 57.86)]
    [InlineData(2160, 1080, 42.44)]
    [InlineData(2800, 1080, 35.87)]
    public void Wide_screens_show_more_of_the_world(int width, int height, double angle) =>
        Assert.Equal(angle, VertMinusCameraFOV.For((float)width / height), 0.01);
}
