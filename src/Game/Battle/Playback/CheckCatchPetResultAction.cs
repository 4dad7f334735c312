namespace Game.Battle;

/// <summary>What the client itself puts into a round: the outcome of a catch.</summary>
public sealed class CheckCatchPetResultAction : GameVideoAction
{
    public string catchSoldierId { get; set; } = "";

    public CatchPetResult? result { get; set; }
}

/// <summary>The same: what has happened in the part of a battle that the player skips.</summary>
public sealed class SkippedActions : GameVideoAction
{
    public required List<GameVideoAction> Actions { get; init; }
}
