/*
 * Checks that messages reach component methods by name, private ones included. `Send` addresses
 * one node and `SendBelow` a tree; the receiver's log tells which form ran.
 */
namespace Engine.Tests.Scene;

public class MessageTests : SceneTest
{
    class Receiver : Component
    {
        public readonly List<string> Log = [];

        void OnClick() => Log.Add("plain");
        void OnClick(string text) => Log.Add("text " + text);
        void OnChange(bool on) => Log.Add("change " + on);
        void Fail() => throw new InvalidOperationException("no");
    }

    [Fact]
    public void The_form_that_takes_the_argument_wins_else_the_plain_one()
    {
        var receiver = new SceneObject("n").Add<Receiver>();
        // A name nobody has is passed over silently.
        receiver.Node.Send("Unknown");
        receiver.Node.Send("OnClick", "a");
        // No form takes a node, so the one without parameters is used.
        receiver.Node.Send("OnClick", receiver.Node);
        receiver.Node.Send("OnChange", true);
        // Without an argument the form that needs one is not called, so no line appears.
        receiver.Node.Send("OnChange");
        Assert.Equal(["text a", "plain", "change True"], receiver.Log);
    }

    [Fact]
    public void A_whole_tree_receives_also_where_it_is_hidden_or_disabled()
    {
        var top = new SceneObject("top");
        var receiver = top.AddChild("child").Add<Receiver>();
        receiver.Enabled = false;
        receiver.Node.Active = false;
        top.SendBelow("OnClick");
        Assert.Equal(["plain"], receiver.Log);
        top.SendBelow("Fail");
        // The exception is logged with component and method and does not reach the sender.
        Assert.Contains("Receiver, Fail", Assert.Single(TakeErrors()));
    }
}
