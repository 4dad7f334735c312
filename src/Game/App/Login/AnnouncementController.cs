/*
 * Asks for the channel's announcements at the start and keeps the button hidden until one with a
 * text arrives. The text is kept as it came, and is translated and laid out each time the sheet
 * opens.
 */
using Game.Platform;

namespace Game.App;

/// <summary>The channel's announcement, and the button that opens it while there is one.</summary>
public sealed class AnnouncementController : Component
{
    string _body = "";

    [FromFile] public SceneObject OpenBtn;
    [FromFile] public SceneObject Sheet;
    [FromFile] public Label Body;

    public void OnOpen()
    {
        // Translated whole, then cut: "a<br><br>b\nc" becomes three paragraphs with a blank line
        // between them.
        Body.Text = string.Join("\n\n", I18nMessagesManager.gettext(_body.Replace("\r\n", "\n"))
            .Split(["<br>", "\n"], StringSplitOptions.RemoveEmptyEntries));
        Sheet.Active = true;
    }

    public void OnClose() => Sheet.Active = false;

    protected override void OnStart()
    {
        OpenBtn.Active = false;
        ServiceProviderManager.RequestAnnouncements(answer =>
        {
            // The answer may come after this component is gone. Only the first entry counts, so an
            // empty one leaves the button hidden.
            if (IsDestroyed || answer?.list is not [{ body: not "" } first, ..])
                return;
            _body = first.body;
            OpenBtn.Active = true;
        });
    }
}
