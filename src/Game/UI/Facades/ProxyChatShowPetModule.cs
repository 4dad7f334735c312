/*
 * Opens the screen at a depth of its own and passes the pet, which may be null, to the controller
 * below it.
 */
namespace Game.UI;

/// <summary>The pet that somebody shows in the chat.</summary>
public static class ProxyChatShowPetModule
{
    const string NAME = "Prefabs/Module/ChatModule/ChatShowPetPanelPrefab";
    const int Depth = -20;

    public static void Open(PetDto? petDto) => Screens.Open(NAME, Depth)?.GetBelow<IChatShowPetController>()?.Open(petDto);

    public static void Close() => Screens.Close(NAME);
}

interface IChatShowPetController
{
    void Open(PetDto? petDto);
}
