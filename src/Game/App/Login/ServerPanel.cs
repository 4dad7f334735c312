using Game.Assets;
using Game.Net;
using Game.Platform;

namespace Game.App;

/// <summary>The list of game servers. What the player picks in it is his choice at once.</summary>
public sealed class ServerPanel : Component
{
    const string ItemPath = "Prefabs/Module/LoginPrefab/ServerListItemNew";
    const double REFRESHTIME = 60;

    readonly List<ServerListItem> _items = [];
    List<ServerPlayerMessage> _characters = [];

    /// <summary>The player has picked <see cref="Current"/> himself. A suggestion gives way when its maintenance begins.</summary>
    bool _isChosen;

    [FromFile] public SceneObject serverItemTable;
    [FromFile] public SceneObject lastLoginTable;
    [FromFile] public SceneObject serverListPanel;

    /// <summary>The player has a choice, or another one.</summary>
    public event Action? Changed;

    /// <summary>The characters are those of whoever logged in last, and nobody else is to see them.</summary>
    public Func<bool> IsSameAccount { get; set; } = static () => true;

    /// <summary>There is none to choose from.</summary>
    public bool IsEmpty => _items.Count == 0;

    /// <summary>The server to log in to.</summary>
    public ServerInfo? Current { get; private set; }

    /// <summary>The account's character on that server.</summary>
    public ServerPlayerMessage? Character => CharacterOn(Current);

    List<ServerPlayerMessage> Characters => IsSameAccount() ? _characters : [];

    /// <summary>Shows the servers as they are now, and asks for the account's characters.</summary>
    public void StartServerList()
    {
        RefreshServerListItem();
        var uid = ServerManager.Instance.GetUid();
        ServiceProviderManager.RequestPlayerMessage(answer =>
        {
            // Another account may have logged in since.
            if (IsDestroyed || uid != ServerManager.Instance.GetUid() || answer?.players is not { } characters)
                return;
            _characters = characters;
            RefreshServerListItem();
        });
    }

    /// <summary>Shows what is known of the servers. The player's choice stays if it can.</summary>
    public void RefreshServerListItem()
    {
        var choice = ServerChoice.From(ServerConfig.serverList, Characters.Select(static character => character.serviceId).ToHashSet());
        foreach (var item in _items)
            item.Node.DestroyNow();
        _items.Clear();
        AddItems(lastLoginTable, choice.Last);
        AddItems(serverItemTable, choice.Shown);
        // Another record may stand for the same server now. Where his characters are is known later than a first suggestion is made.
        var same = Current is { } old ? ServerConfig.GetServerInfo(old.GetServerUID()) : null;
        var stays = _isChosen ? same?.dboState is ServerInfo.Open or ServerInfo.Maintenance : same?.dboState == ServerInfo.Open && CharacterOn(choice.Selected) is null;
        Select(stays ? same : choice.Selected);
    }

    /// <summary>Lets the player choose another server.</summary>
    public void ReSelectServer() => serverListPanel.Active = true;

    public void Close() => serverListPanel.Active = false;

    protected override void OnCreated()
    {
        ServerConfig.onServerListRefresh += RefreshServerListItem;
        I18nMessagesManager.LabelsTranslated += RefreshServerListItem;
        CallLater(StartServerList, REFRESHTIME, REFRESHTIME);
    }

    protected override void OnDestroyed()
    {
        ServerConfig.onServerListRefresh -= RefreshServerListItem;
        I18nMessagesManager.LabelsTranslated -= RefreshServerListItem;
    }

    void AddItems(SceneObject table, List<ServerInfo> servers)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(ItemPath) is not { } template)
            return;
        foreach (var server in servers)
        {
            var item = table.AddChild(template).Get<ServerListItem>()!;
            item.Setup(server, CharacterOn(server), Choose);
            _items.Add(item);
        }
        table.Get<Grid>()?.LayOut();
    }

    void Choose(ServerInfo server)
    {
        _isChosen = true;
        Select(server);
        Close();
    }

    void Select(ServerInfo? server)
    {
        Current = server;
        foreach (var item in _items)
            item.ShowSelected(item.Server == server);
        Changed?.Invoke();
    }

    ServerPlayerMessage? CharacterOn(ServerInfo? server) => Characters.Find(character => character.serviceId == server?.serviceId);
}
