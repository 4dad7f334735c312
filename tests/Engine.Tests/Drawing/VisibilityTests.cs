/*
 * Checks when a component that implements ISeenByCameras is told that a camera sees it, although
 * its node has no renderer. Watcher writes down each notice, and Take hands over the notices since
 * the last call, so an assertion covers only the steps just before it.
 */
namespace Engine.Tests.Drawing;

public class VisibilityTests : SceneTest
{
    readonly SceneObject _eye;

    public VisibilityTests()
    {
        _eye = new SceneObject("camera");
        _eye.Add<Camera>();
    }

    [Fact]
    public void A_unit_without_a_model_is_about_to_be_drawn_while_a_camera_sees_it()
    {
        var unit = new SceneObject("unit") { LocalPosition = new(0, 0, 10) }.Add<Watcher>();
        Step(3);
        // Becoming visible is told once, before the first drawing; the drawing is told in each of
        // the three steps.
        Assert.Equal(["visible", "drawn", "drawn", "drawn"], unit.Take());
        _eye.LocalAngles = new(0, 180, 0);
        Step(2);
        Assert.Equal(["invisible"], unit.Take());
    }

    [Fact]
    public void A_sphere_of_one_and_a_half_metres_stands_for_the_model()
    {
        // The centre lies behind the camera, yet part of the sphere reaches into view. At 1.1 it
        // still counts as seen, at 1.3 no longer.
        var unit = new SceneObject("unit") { LocalPosition = new(0, 0, -1.1f) }.Add<Watcher>();
        Step();
        Assert.NotEmpty(unit.Take());
        unit.Node.LocalPosition = new(0, 0, -1.3f);
        Step();
        Assert.Equal(["invisible"], unit.Take());
    }

    [Fact]
    public void Hidden_nodes_and_layers_are_seen_by_nobody()
    {
        var unit = new SceneObject("unit") { LocalPosition = new(0, 0, 10) }.Add<Watcher>();
        Step();
        unit.Take();
        unit.Node.Active = false;
        Step();
        Assert.Equal(["invisible"], unit.Take());
        unit.Node.Active = true;
        unit.Node.Layer = Layers.Of("UnitLayer");
        _eye.Get<Camera>()!.LayerMask = Layers.Mask("Default");
        Step();
        // The node is active again but its layer is masked. It was already invisible, so no second
        // notice comes.
        Assert.Empty(unit.Take());
    }

    sealed class Watcher : Component, ISeenByCameras
    {
        readonly List<string> _lines = [];

        public string[] Take()
        {
            var lines = _lines.ToArray();
            _lines.Clear();
            return lines;
        }

        void ISeenByCameras.OnBecameVisible() => _lines.Add("visible");

        void ISeenByCameras.OnBecameInvisible() => _lines.Add("invisible");

        void ISeenByCameras.OnAboutToBeDrawn(Camera camera) => _lines.Add("drawn");
    }
}
