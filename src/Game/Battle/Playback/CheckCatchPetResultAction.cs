namespace Game.Battle;

/// <summary>What the client itself puts into a round: the outcome of a catch.</summary>
public sealed class CheckCatchPetResultAction : GameVideoAction
{
    public string catchSoldierId { get; set; } = "";

    public CatchPetResult? result { get; set; }
}
