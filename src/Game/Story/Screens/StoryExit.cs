/*
 * Keeps one set of story buttons, which registers itself hidden when created; static calls then
 * show or hide it, and its clicks go to SceneStoryManager.
 */
using System.Numerics;

namespace Game.Story;

/// <summary>The buttons with which a player who has seen enough of a story ends it, or begins it anew.</summary>
public sealed class StoryExit : Component
{
    const float GroundHeight = 30, OneButtonWidth = 105, TwoButtonsWidth = 214;

    [FromFile] public SceneObject StoryReplayButton;
    [FromFile] public SceneObject UnderSprite;

    /// <summary>
    /// A destroyed instance counts as none, so Show and Hide do nothing until another has been
    /// created.
    /// </summary>
    static StoryExit? Current => Lifetime.Get<Known>().Shown is { IsDestroyed: false } shown ? shown : null;

    public static void Show(bool withReplay)
    {
        if (Current is not { } exit)
            return;
        exit.StoryReplayButton.Active = withReplay;
        // The ground fits the buttons: 214 wide with replay, 105 for the exit alone.
        exit.UnderSprite.LocalScale = new Vector3(withReplay ? TwoButtonsWidth : OneButtonWidth, GroundHeight, 1);
        exit.Node.Active = true;
    }

    public static void Hide() => Current?.Node.Active = false;

    protected override void OnCreated()
    {
        Lifetime.Get<Known>().Shown = this;
        Node.Active = false;
    }

    void OnExitStory() => SceneStoryManager.Instance.StopStory();

    void OnReplayStory() => SceneStoryManager.Instance.ReplayStory();

    sealed class Known
    {
        public StoryExit? Shown;
    }
}
