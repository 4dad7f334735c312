/*
 * Builds the gallery's page with the full main screen at three screen sizes and checks that no two
 * buttons lie on each other. Boxes are compared in world coordinates, with limits given in
 * interface units and scaled by the page.
 */
using System.Numerics;
using Game.App;
using Game.App.Gallery;

namespace Game.Tests.Features;

public class HudLayoutTests : GameTest
{
    /// <summary>In interface units.</summary>
    const float Tolerance = 2, LargerThanAnyButton = 1000;

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2100, 900)]
    public void With_everything_there_each_button_has_a_place_of_its_own(int width, int height)
    {
        Package(new FolderSource(Path.Combine(Folders.Content, "Resources")));
        Loop.Screen.Resize(width, height);
        var page = InterfaceStage.Build().AddChild("Page");
        GameFeatures.Start();
        new FullHudPage().Build(page);
        Step(10);
        var unit = page.WorldScale.X;
        var buttons = page.GetAllBelow<BoxCollider>(withInactive: false)
            .FindAll(box => box.Box.Extents.X / unit < LargerThanAnyButton && box.Node.Name != "Sheet");
        // Guards the loop below, which would pass on an empty page.
        Assert.True(buttons.Count > 45);
        for (var i = 0; i < buttons.Count; i++)
            for (var k = 0; k < i; k++)
                Assert.False(Overlap(buttons[i], buttons[k], unit), $"{buttons[i].Node.Parent!.Name}/{buttons[i].Node.Name} lies on {buttons[k].Node.Parent!.Name}/{buttons[k].Node.Name}");
        Assert.InRange(page.GetAllBelow<Sprite>(withInactive: false).Count(static sprite => sprite.Node.Name == "Glow"), 1, 3);
    }

    static bool Overlap(BoxCollider one, BoxCollider other, float unit)
    {
        if (IsBelow(one.Node, other.Node) || IsBelow(other.Node, one.Node))
            return false;
        // Extents are half sizes, so this is the overlap per axis: halves of 50 and 30 with
        // centres 60 apart share 20, and a gap comes out negative.
        var shared = one.Box.Extents + other.Box.Extents - Vector3.Abs(one.Box.Centre - other.Box.Centre);
        // What lies on a plate of its own is meant to.
        var isOnPlate = one.Node.Parent == other.Node.Parent && Fits(shared.X, one.Box.Extents.X, other.Box.Extents.X) && Fits(shared.Y, one.Box.Extents.Y, other.Box.Extents.Y);
        return !isOnPlate && MathF.Min(shared.X, shared.Y) > Tolerance * unit;

        // A smaller box wholly inside shares at least twice its half size; 1.8 allows it to stick
        // out slightly.
        static bool Fits(float shared, float one, float other) => shared > 1.8f * MathF.Min(one, other);
    }

    /// <summary>
    /// A node does not count as being below itself.
    /// </summary>
    static bool IsBelow(SceneObject node, SceneObject root)
    {
        for (var above = node.Parent; above is not null; above = above.Parent)
            if (above == root)
                return true;
        return false;
    }
}
