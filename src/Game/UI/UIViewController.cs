namespace Game.UI;

/// <summary>
/// Base of a screen's component that wants to know when the screen appears: with its first frame it is told that it
/// will appear, and after the transition that it did.
/// </summary>
public abstract class UIViewController : Component
{
    /// <summary>Goes through the same steps backwards. Closing the screen is up to the caller.</summary>
    public void Dismiss() => Run(TransitionWhenDisappear(), ViewWillDisappear, ViewDidDisappear);

    protected sealed override void OnCreated() => Init();

    protected sealed override void OnStart() => Run(TransitionWhenAppear(), ViewWillAppear, ViewDidAppear);

    protected virtual void Init() { }

    /// <param name="animated">Whether there is a transition to be seen.</param>
    protected virtual void ViewWillAppear(bool animated) { }

    /// <inheritdoc cref="ViewWillAppear"/>
    protected virtual void ViewDidAppear(bool animated) { }

    /// <inheritdoc cref="ViewWillAppear"/>
    protected virtual void ViewWillDisappear(bool animated) { }

    /// <inheritdoc cref="ViewWillAppear"/>
    protected virtual void ViewDidDisappear(bool animated) { }

    /// <summary>Null for none, which takes one frame.</summary>
    protected virtual UIViewTransition? TransitionWhenAppear() => null;

    /// <inheritdoc cref="TransitionWhenAppear"/>
    protected virtual UIViewTransition? TransitionWhenDisappear() => null;

    void Run(UIViewTransition? transition, Action<bool> will, Action<bool> did)
    {
        var animated = transition is not (null or UINormalTransition);
        transition ??= new UINormalTransition();
        transition.Transit(this, () =>
        {
            did(animated);
            transition.Clear();
        });
        will(animated);
    }
}
