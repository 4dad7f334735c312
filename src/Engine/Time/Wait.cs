namespace Engine;

/// <summary>What a routine waits for; a null in its place is the next frame.</summary>
public abstract class Wait
{
    /// <summary>The end of this frame, after drawing.</summary>
    public static readonly Wait EndOfFrame = new EndOfFrameWait();

    public static Wait Frames(int count) => new FrameWait(GameLoop.Current.Clock.Frame + count);

    /// <summary>Game seconds.</summary>
    public static Wait Seconds(double seconds) => new GameTimeWait(GameLoop.Current.Clock.Now + seconds);

    /// <summary>Real seconds, which pass while the game is held.</summary>
    public static Wait RealSeconds(double seconds) => new RealTimeWait(GameLoop.Current.Clock.RealNow + seconds);

    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);

    public static Wait For(AsyncOperation operation) => new ConditionWait(() => operation.IsDone);

    /// <summary>The end of another routine, however it ends.</summary>
    public static Wait For(Routine routine) => new ConditionWait(() => routine.IsOver);

    internal abstract bool IsOver(Clock clock);

    sealed class EndOfFrameWait : Wait
    {
        internal override bool IsOver(Clock clock) => false;
    }

    sealed class FrameWait(long frame) : Wait
    {
        internal override bool IsOver(Clock clock) => clock.Frame >= frame;
    }

    sealed class GameTimeWait(double end) : Wait
    {
        internal override bool IsOver(Clock clock) => clock.Now >= end - 1e-6;
    }

    sealed class RealTimeWait(double end) : Wait
    {
        internal override bool IsOver(Clock clock) => clock.RealNow >= end - 1e-6;
    }

    sealed class ConditionWait(Func<bool> condition) : Wait
    {
        internal override bool IsOver(Clock clock) => condition();
    }
}

/// <summary>Work that goes on over several frames, such as a load.</summary>
public abstract class AsyncOperation
{
    public bool IsDone { get; protected set; }

    /// <summary>0 to 1.</summary>
    public float Progress { get; protected set; }
}
