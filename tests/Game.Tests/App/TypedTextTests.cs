namespace Game.Tests.App;

[Collection("Typed text")]
public class TypedTextTests
{
    [Fact]
    [Trait("Category", "Window")]
    public void What_is_typed_in_a_long_frame_comes_whole_and_in_order_by_the_letters_on_the_keys() =>
        // Xlib's own input method makes one character of two keys, so none has to be installed.
        Assert.Null(Client.RunIn(new() { ["XMODIFIERS"] = "@im=local" }, "Game.Tests.dll", TimeSpan.FromMinutes(1), "typed-text"));
}
