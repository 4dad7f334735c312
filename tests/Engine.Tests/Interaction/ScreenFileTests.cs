/*
 * Checks that handlers named in a screen's XML are called on the copy to which the clicked node
 * belongs. Two XML texts in memory form a template, which is added to the root twice; its Settings
 * component lists the calls it gets. One button sits in a second template, whose parameter passes
 * the handler's name on to it.
 */
namespace Engine.Tests;

public class ScreenFileTests : InterfaceTest
{
    public sealed class Settings : Component
    {
        public List<string> Calls = [];

        void OnQuiet(bool isQuiet) => Calls.Add("quiet " + isQuiet);

        void OnVolume(float volume) => Calls.Add($"volume {volume:0.0}");

        void OnClose() => Calls.Add("close");
    }

    [Fact]
    public void Copies_of_a_screen_each_call_their_own_handlers()
    {
        // Has to come before the template is loaded, which looks for the component by the name
        // "Settings".
        ComponentTypes.Add(typeof(ScreenFileTests).Assembly);
        Package(new MemorySource
        {
            {
                "ui/Settings.xml",
                """
                <node name="Settings" component="Settings">
                  <node name="Quiet" component="CheckBox" touch="80,80" change="OnQuiet" startsTicked="true"/>
                  <node name="Volume" component="Slider" change="OnVolume"/>
                  <use name="Frame" at="200,0" template="ui/Frame" close="OnClose"/>
                </node>
                """
            },
            {
                "ui/Frame.xml",
                """
                <node name="Frame">
                  <parameter name="close" node="Close" sets="click"/>
                  <node name="Close" component="Button" touch="fit"><widget name="Face" size="90,60"/></node>
                </node>
                """
            },
        });
        var template = Resources.Load<SceneObject>("ui/Settings")!;
        var (first, second) = (Root.AddChild(template), Root.AddChild(template));
        // Moves the second copy off the first, so that a click meets only the one intended.
        second.LocalPosition = new(0, 300, 0);
        Step();
        Click(first.FindChild("Frame/Close")!);
        Click(second.FindChild("Quiet")!);
        second.FindChild("Volume")!.Get<Slider>()!.Value = 0.5f;
        // startsTicked tells each copy "quiet True" on its own. After that the click on the first
        // copy's Close and the changes to the second must stay apart.
        Assert.Equal(["quiet True", "close"], first.Get<Settings>()!.Calls);
        Assert.Equal(["quiet True", "quiet False", "volume 0.5"], second.Get<Settings>()!.Calls);
        // touch="fit" takes the box's size from the widget inside, 90 by 60.
        Assert.Equal(new(90, 60, 0), first.FindChild("Frame/Close")!.Get<BoxCollider>()!.Size);
    }
}
