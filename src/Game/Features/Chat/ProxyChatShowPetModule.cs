using Game.UI;

namespace Game.Features.Chat;

/// <summary>The pet that somebody shows in the chat.</summary>
public static class ProxyChatShowPetModule
{
    const int Depth = -20;

    static readonly Screen<ChatShowPetController> Window = new("Prefabs/Module/ChatModule/ChatShowPetPanelPrefab");

    public static void Open(PetDto? petDto) => Window.Open(Depth)?.Open(petDto);

    public static void Close() => Window.Close();
}
