using Game.UI;

namespace Game.Features.Chat;

/// <summary>The chat's panel.</summary>
public static class ProxyChatPanelModule
{
    static readonly Screen<ChatPanelController> Panel = new("Prefabs/Chat/ChatPanelContainer", isLarge: true);

    /// <summary>Null while the panel is closed.</summary>
    internal static ChatPanelController? Found => Panel.Found;

    /// <param name="playerName">With whom the player wants to talk alone; "" for nobody.</param>
    public static void Open(string? playerName, string playerId)
    {
        var panel = Panel.Open(LayerManager.Layer_Chat);
        if (playerName is [_, ..])
        {
            ChatController.Instance?.DropLineUnlessFor(playerName);
            panel?.SetPrivatePlayer(playerName, playerId);
        }
        ChatController.Instance?.OpeningChatPanel();
    }

    /// <summary>Takes the panel away while something of the same shape lies over it, beside which its tabs would be seen.</summary>
    internal static void SetCovered(bool isCovered)
    {
        if (Found is { } panel)
            panel.Node.Active = !isCovered;
    }

    public static void Close()
    {
        ProxyShowPetInfoModule.Close();
        ProxyShowPropInfoModule.Close();
        Panel.Close();
        ChatController.Instance?.ClosingChatPanel();
    }
}

/// <summary>A pet in a few words. So far nothing opens it: the chat shows pets at length.</summary>
public static class ProxyShowPetInfoModule
{
    const int Depth = -20;

    static readonly Screen<ShowPetInfo> Window = new("Prefabs/Chat/ShowPetInfoPrefab");

    /// <param name="fighting">What the pet is worth in a battle.</param>
    public static void Open(PetDto petDto, int fighting) => Window.Open(Depth)?.Show(petDto, fighting);

    public static void Close() => Window.Close();
}

/// <summary>An item in a few words.</summary>
public static class ProxyShowPropInfoModule
{
    const int Depth = -20;

    static readonly Screen<ShowPropInfo> Window = new("Prefabs/Chat/ShowPropInfoPrefab");

    public static void Open(QVItem? item) => Window.Open(Depth)?.Show(item);

    public static void Close() => Window.Close();
}
