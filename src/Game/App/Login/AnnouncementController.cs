namespace Game.App;

/// <summary>The channel's announcement, and the button that opens it while there is one.</summary>
public sealed class AnnouncementController : Component
{
    [FromFile] public SceneObject OpenBtn;
    [FromFile] public SceneObject Sheet;
    [FromFile] public Label Body;

    public void OnOpen() => Sheet.Active = true;

    public void OnClose() => Sheet.Active = false;

    protected override void OnStart()
    {
        OpenBtn.Active = false;
        ServiceProviderManager.RequestAnnouncements(answer =>
        {
            if (IsDestroyed || answer?.list is not [{ body: not "" } first, ..])
                return;
            Body.Text = string.Join("\n\n", I18nMessagesManager.gettext(first.body).Replace("\r\n", "\n")
                .Split(["<br>", "\n"], StringSplitOptions.RemoveEmptyEntries));
            OpenBtn.Active = true;
        });
    }
}
