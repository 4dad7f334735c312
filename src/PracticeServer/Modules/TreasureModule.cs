namespace PracticeServer.Modules;

/// <summary>Treasure maps that were followed; nobody has dug yet.</summary>
sealed class TreasureModule : Module
{
    public GeneralResponse getTreasures(Player player) => new PlayerTreasuresDto { playerTreasures = [] };
}
