/*
 * Fills one row of the server list from a server's record and the account's character there, if
 * any, and hands that same record to the callback when the row is picked.
 */
using Game.Net;

namespace Game.App;

/// <summary>A game server in the list, with the face of the account's character there.</summary>
public sealed class ServerListItem : Component
{
    Action<ServerInfo>? _callBackFunc;

    [FromFile] public Label serverNameLabel;
    [FromFile] public Sprite lamp;
    [FromFile] public Sprite portrait;
    [FromFile] public SceneObject Chosen;

    public ServerInfo Server { get; private set; } = new();

    public void Setup(ServerInfo message, ServerPlayerMessage? character, Action<ServerInfo> func)
    {
        (Server, _callBackFunc) = (message, func);
        serverNameLabel.Text = ServerNameGetter.GetServerName(message);
        lamp.SpriteName = ServerNameGetter.GetServerLamp(message);
        portrait.Node.Active = character is not null;
        // No character also gives "woman" here, which doesn't show because the line above has
        // switched the portrait off.
        portrait.SpriteName = character?.gender == QVPlayerDto.Gender_Male ? "man" : "woman";
    }

    public void ShowSelected(bool isSelected) => Chosen.Active = isSelected;

    public void SelectServer() => _callBackFunc?.Invoke(Server);
}
