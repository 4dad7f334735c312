namespace Game.Tests.App;

[Collection("Typed text")]
public class TypedTextTests
{
    [Fact]
    [Trait("Category", "Window")]
    public void A_long_frame_keeps_what_is_typed_by_the_letters_on_the_keys_and_clicks_where_they_were_made() =>
        // Xlib's own input method makes one character of two keys, so none has to be installed.
        Assert.Null(Client.RunIn(new() { ["XMODIFIERS"] = "@im=local" }, "Game.Tests.dll", TimeSpan.FromMinutes(1), "typed-text"));
}
