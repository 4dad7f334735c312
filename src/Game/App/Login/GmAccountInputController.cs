namespace Game.App;

/// <summary>
/// Where developers type the name that they log in with, and game masters their name, password and the player whom they
/// want to be.
/// </summary>
public sealed class GmAccountInputController : Component
{
    const string DeveloperKey = "dev_name", MasterKey = "gm_name", PlayerKey = "gm_uid";

    string? _pasted;
    (string Name, string Password, string Uid) _before;
    Action? _whenDone;

    [FromFile] public TextInput nameInput;
    [FromFile] public TextInput passwordInput;
    [FromFile] public TextInput uidInput;
    [FromFile] public SceneObject Paste;
    [FromFile] public SceneObject Welcome;

    public string name => nameInput.Value.Trim();

    public string password => passwordInput.Value;

    public string uid => uidInput.Value;

    /// <summary>All that a login needs has been typed.</summary>
    public bool IsComplete => name != "" && (IsForDevelopers || password != "");

    /// <summary>Can be shown to others; what came from the clipboard may be somebody's token.</summary>
    public string ShownName => name == _pasted ? "" : name;

    /// <summary>The account is the one of the last login.</summary>
    public bool IsRemembered => ShownName == Preferences.GetText(NameKey);

    static string NameKey => IsForDevelopers ? DeveloperKey : MasterKey;

    static bool IsForDevelopers => Version.ClientMode == AgencyPlatform.ClientMode_test;

    /// <summary>Fills the inputs as they were at the last login.</summary>
    public void Setup()
    {
        nameInput.Value = Preferences.GetText(NameKey);
        uidInput.Value = Preferences.GetText(PlayerKey);
        passwordInput.Node.Active = uidInput.Node.Active = !IsForDevelopers;
        Welcome.Active = IsForDevelopers;
        Paste.Active = IsForDevelopers && !Version.Release;
    }

    /// <param name="whenDone">Called when the player has typed and confirmed what a login needs.</param>
    public void Open(Action? whenDone)
    {
        _whenDone = whenDone;
        _before = (name, password, uid);
        Node.Active = true;
        nameInput.Propose(name);
        nameInput.IsSelected = true;
    }

    /// <summary>Fills the name in the next time, unless it was pasted.</summary>
    public void Remember() => Preferences.Set(NameKey, ShownName);

    public void OnPaste()
    {
        if (GameLoop.Current.Host.Clipboard.Trim() is { Length: > 0 } text)
            nameInput.Value = _pasted = text;
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("还没有复制任何内容"));
        // The click has taken the cursor away.
        nameInput.IsSelected = true;
    }

    public void OnOk()
    {
        if (!IsComplete)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先填写账号"));
            // The Enter key or the click has taken the cursor away.
            (name == "" ? nameInput : passwordInput).IsSelected = true;
            return;
        }
        Node.Active = false;
        _whenDone?.Invoke();
    }

    /// <summary>The player keeps the account that he had.</summary>
    public void OnClose()
    {
        (nameInput.Value, passwordInput.Value, uidInput.Value) = _before;
        Node.Active = false;
    }

    protected override void OnUpdate()
    {
        if (GameLoop.Current.Input.WentDown(Key.Enter))
            OnOk();
    }
}
