namespace PracticeServer.Modules;

/// <summary>The blessed land, which is closed.</summary>
sealed class FairylandModule : Module
{
    public GeneralResponse enter(Player player) => new FairylandDto();
}
