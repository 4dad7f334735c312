namespace Game.Features.Chat;

/// <summary>The chat's panel.</summary>
public static class ProxyChatPanelModule
{
    const string NAME = "Prefabs/Chat/ChatPanelContainer";

    /// <param name="playerName">With whom the player wants to talk alone; "" for nobody.</param>
    public static void Open(string? playerName, string playerId)
    {
        var panel = Screens.Open(NAME, LayerManager.Layer_Chat, Screens.Large)?.Get<ChatPanelController>();
        if (!string.IsNullOrEmpty(playerName))
            panel?.SetPrivatePlayer(playerName, playerId);
        ChatController.Instance?.OpeningChatPanel();
    }

    public static void Close()
    {
        ProxyShowPetInfoModule.Close();
        ProxyShowPropInfoModule.Close();
        Screens.Close(NAME);
        ChatController.Instance?.ClosingChatPanel();
    }
}

/// <summary>A pet in a few words.</summary>
public static class ProxyShowPetInfoModule
{
    const string NAME = "Prefabs/Chat/ShowPetInfoPrefab";
    const int Depth = -20;

    public static void Open(PetDto petDto, int fighting) => Screens.Open(NAME, Depth)?.Get<ShowPetInfo>()?.Show(petDto, fighting);

    public static void Close() => Screens.Close(NAME);
}

/// <summary>An item in a few words.</summary>
public static class ProxyShowPropInfoModule
{
    const string NAME = "Prefabs/Chat/ShowPropInfoPrefab";
    const int Depth = -20;

    public static void Open(QVItem? item) => Screens.Open(NAME, Depth)?.Get<ShowPropInfo>()?.Show(item);

    public static void Close() => Screens.Close(NAME);
}
