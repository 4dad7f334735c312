namespace Game.Battle;

/// <summary>How a battle has ended, for whoever shows it to the player.</summary>
/// <param name="Words">Of the battle's own, which are told after its report.</param>
public sealed record BattleEnd(GameVideo Battle, Outcome Outcome, GameReport? Report, DrawAction? Draw, CatchPetResult? Caught, string Words);
