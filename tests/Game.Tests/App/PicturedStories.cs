using System.Globalization;

namespace Game.Tests.App;

/// <summary>Stories in the real window, with pictures of what happens and of every line, for whoever writes them.</summary>
sealed class PicturedStories : RoadTest
{
    const int Pause = 45;

    readonly GameWindow _window;
    readonly string _folder;

    PicturedStories(string folder)
    {
        _folder = folder;
        _window = new GameWindow(() => Loop, GameInfo.GameName);
        WalksOn = true;
    }

    /// <summary>Opens the window, so it needs a process and a display of its own.</summary>
    public static void Run(string folder, IEnumerable<string> stories)
    {
        Directory.CreateDirectory(folder);
        using var reel = new PicturedStories(folder);
        reel.Begin(makesHeroes: true);
        reel.LogIn();
        foreach (var story in stories)
            reel.Show(story);
    }

    public override void Dispose()
    {
        base.Dispose();
        _window.Dispose();
    }

    void Show(string story)
    {
        StepUntil(static () => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD && !UIManager.UILOCK && IsInWorld);
        Play.Step(Pause);
        Assert.True(SceneStoryManager.Instance.ReplayStory(int.Parse(story, CultureInfo.InvariantCulture)));
        StepUntil(static () => SceneStoryManager.Instance.IsPlaying && ScreenFadeInOut.Current.Alpha < 0.1);
        for (var picture = 1; SceneStoryManager.Instance.IsPlaying; picture++)
        {
            Play.Step(Pause);
            var line = StoryNPCDialogue.CurrentNpcDialogue is { Node.ActiveInHierarchy: true } shown ? shown : null;
            if (line is { IsTyping: true })
            {
                line.OnCloseClick();
                Play.Step();
            }
            // Only what is kept needs to be drawn.
            _window.Step();
            _window.Step();
            _window.SaveScreenshot(Path.Combine(_folder, $"{story} {picture:00}.png"));
            _window.Step(draws: false);
            line?.OnCloseClick();
            SceneObject.FindAny<StoryTipWindow>()?.OnCloseButton();
        }
        Console.WriteLine(story);
    }
}
