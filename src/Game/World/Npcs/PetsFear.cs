namespace Game.World;

/// <summary>The player's pets have fled from a great monster, and don't dare to face one for a while.</summary>
public sealed class PetsFear : IPlayerState
{
    const double Seconds = 30;

    double _until;

    public static bool IsFelt => Now < Current._until;

    static PetsFear Current => Lifetime.Get<PetsFear>();

    static double Now => GameLoop.Current.Clock.Now;

    public static void Begin() => Current._until = Now + Seconds;
}
