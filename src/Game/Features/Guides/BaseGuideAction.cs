using static Game.Features.Guides.PointToGameObject;

namespace Game.Features.Guides;

/// <summary>Something that the tutorial shows.</summary>
public interface IGuideAction
{
    string GetActiveType();

    string GetActiveParam();

    void Excute();

    void Finish();
}

/// <summary>
/// A guide on its way. It stands on the root of the guides until it is over, and there is never more than one of a class. What
/// it points at may be missing or go away at any time: then it ends, and the player has lost nothing.
/// </summary>
public abstract class BaseGuideAction : Component, IGuideAction
{
    /// <summary>Seconds for which a step waits for its screen, which may be on its way from the server.</summary>
    const double Patience = 3;

    /// <summary>Whoever has come back to the main screen so often without following it doesn't care to.</summary>
    const int MostReminders = 3;

    int _reminders;

    /// <summary>It begins anew when the player is back on the main screen without having followed it.</summary>
    public bool NeedReExcute { get; protected set; }

    public virtual string GetActiveType() => "";

    public virtual string GetActiveParam() => "";

    /// <summary>Whether what its first step points at can be seen now.</summary>
    private protected virtual bool CanBegin => true;

    /// <summary>Begins with the first step, when whatever has called for it is settled.</summary>
    public void Excute()
    {
        // It may still be waiting for that.
        StopRoutine(nameof(DelayExcute));
        StartRoutine(DelayExcute());
    }

    /// <summary>The player is back on the main screen and has not followed it yet.</summary>
    internal void Remind()
    {
        if (++_reminders > MostReminders)
            Pause();
        else
            Excute();
    }

    public virtual void Finish()
    {
        if (!IsDestroyed)
            Node.DestroyNow(this);
    }

    protected virtual void DoExcute()
    {
    }

    /// <summary>The player has not followed the pointer.</summary>
    protected virtual void Pause() => Finish();

    /// <summary>Points at a node and goes on when the player has clicked it.</summary>
    /// <param name="path">Where the node is, from a screen on.</param>
    /// <param name="next">Null where the guide waits for the screen that the click opens.</param>
    /// <param name="stays">The guide is not over when the player does something else.</param>
    private protected void Lead(
        string path, string tip, ClickFinishDelegate? next = null, bool keep = false, bool force = false, bool stays = false, float x = 0, float y = 0,
        GuideTipDirection dir = GuideTipDirection.Auto) =>
        Await(() => SceneObject.Find(path), (pointer, target) => pointer.PointTo(target, next, stays ? null : Pause, null, tip, x, y, keep, force, dir));

    /// <summary>Points at a node and leaves the player alone with it.</summary>
    private protected void End(string path, string tip, bool keep = false, float x = 0, float y = 0, int seconds = 60, GuideTipDirection dir = GuideTipDirection.Auto) =>
        Await(() => SceneObject.Find(path), (pointer, target) =>
        {
            pointer.PointTo(target, guideTip: tip, offsetX: x, offsetY: y, keepGuide: keep, guideTimeCount: seconds, dir: dir);
            Finish();
        });

    /// <summary>Waits a little for a node to be there, and points then, with nothing if need be. A grey button would only say no.</summary>
    private protected void Await(Func<SceneObject?> find, Action<PointToGameObject, SceneObject?> point)
    {
        StopRoutine(nameof(PointWhenThere));
        StartRoutine(PointWhenThere(() => find() is { } node && node.Get<Button>() is not { LooksUsable: false } ? node : null, point));
    }

    IEnumerator<Wait?> DelayExcute()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        while (!CanBegin)
            yield return null;
        DoExcute();
    }

    IEnumerator<Wait?> PointWhenThere(Func<SceneObject?> find, Action<PointToGameObject, SceneObject?> point)
    {
        var end = Clock.RealNow + Patience;
        while (find() is null && Clock.RealNow < end)
            yield return null;
        if (PointToGameObject.Instance is not { } pointer)
            yield break;
        // What it waited for has not come, and another guide may have the pointer by now.
        if (find() is null && pointer.HasPointTo())
            Pause();
        else
            point(pointer, find());
    }
}
