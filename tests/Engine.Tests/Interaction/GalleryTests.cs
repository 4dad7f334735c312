/*
 * Puts the gallery's pages through rough use, one test case a page. Each case builds its page
 * under the interface root at two window sizes, works on the touch boxes one after another and
 * destroys the page again. It passes if nothing throws, if a page with boxes took at least one
 * press, and if the pointer has nothing under it afterwards.
 */
using System.Numerics;

namespace Engine.Tests;

public class GalleryTests : InterfaceTest
{
    static GalleryTests() => ComponentTypes.Add(typeof(GalleryTests).Assembly);

    public static TheoryData<string> Pages => [.. Gallery.PagesOf().Select(page => page.Name)];

    /// <summary>Every widget in all its states, in a usual and in a tiny window, with everything on it touched.</summary>
    [Theory]
    [MemberData(nameof(Pages))]
    public void Every_page_can_be_used_and_taken_away(string name)
    {
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (320, 180)])
        {
            Loop.Screen.Resize(width, height);
            var parent = Root.AddChild("Page");
            Gallery.PagesOf().Single(page => page.Name == name).Build(parent);
            Step(2);
            var touched = 0;
            foreach (var box in parent.GetAllBelow<BoxCollider>())
            {
                var pixel = PixelOf(box.Node);
                Press(pixel);
                Step();
                touched += InterfaceInput.Current.Pressed is null ? 0 : 1;
                Move(pixel + new Vector2(0, 20));
                Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -1));
                Release(pixel + new Vector2(0, 20));
                Click(box.Node);
                Type("山");
                Hit(Key.Backspace);
                Step();
            }
            // A page without boxes passes with touched at 0. Otherwise one box that took its press
            // is enough, since others may lie covered or outside the tiny window.
            Assert.True(touched > 0 || !parent.GetAllBelow<BoxCollider>().Any());
            parent.Destroy();
            Step();
            Assert.Null(InterfaceInput.Current.UnderPointer);
        }
    }
}
