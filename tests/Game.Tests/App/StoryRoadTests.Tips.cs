using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>He trusts the game: he follows every tip at once, and clicks whatever the pointer shows him until it says nothing more.</content>
public sealed partial class StoryRoadTests
{
    /// <summary>A guide that begins more often than this keeps him from where he wants to go.</summary>
    const int MostGuides = 8;

    /// <summary>So many clicks lead to the end of any guide.</summary>
    const int MostClicks = 25;

    /// <summary>How often he has followed each, by its first words.</summary>
    readonly Dictionary<string, int> _guides = [];

    /// <summary>After so many battles in all he hunts no more.</summary>
    int _enough;

    /// <summary>What the pointer stands at. The way to the next mission he knows anyhow.</summary>
    static SceneObject? Shown => PointToGameObject.Instance is { } pointer && pointer.HasPointTo() && Words != "点击任务名字开始寻路"
        ? SceneObject.FindAll<ButtonMessage>().Find(hook => hook.Target == pointer.Node)?.Node : null;

    static string Words => PointToGameObject.Instance!.GuideTip.tipLabel.Text;

    static BaseGuideAssistant? Tip => GuideAssistantManager.Instance.IsSpeaking && UIManager.Instance.GetMainUIObj() is { ActiveInHierarchy: true } ? SceneObject.FindAny<BaseGuideAssistant>() : null;

    int Strength => Fighters.Sum(Play.Server.Module<PetModule>().PowerOf);

    /// <summary>Whoever adds a tip or a guide hears here of one that never ends, or that leaves his players weaker.</summary>
    void FollowGuides()
    {
        const int Pause = 10, Quiet = 6;
        if (!PlayerModel.Instance.IsAutoHangUp())
            _enough = _battles + 1;
        else if (IsFree && _battles >= _enough)
            Loop.Click((SceneObject.Find(GuideTargets.Buttons.HuntInDungeon) ?? SceneObject.Find(GuideTargets.Buttons.Hunt))!);
        // A new pet that shows itself covers the rest.
        if (!IsFree || SceneObject.FindAny<NPCDialogue>() is not null || SceneObject.FindAny<PetReveal>() is not null || Tip is null && Shown is null)
            return;
        var (strength, gold, words, clicks) = (Strength, Player.Record.wealth!.gold, new List<string>(), 0);
        for (var quiet = 0; quiet < Quiet && Stage is null && SceneObject.FindAny<NPCDialogue>() is null; quiet++)
        {
            if (NextClick() is { } target)
            {
                Assert.True(++clicks < MostClicks, $"A guide at level {Grade} doesn't end: {string.Join(" > ", words)}");
                Loop.Click(target);
                quiet = 0;
            }
            Play.Step(Pause);
            Thread.Yield();
        }
        while (Stage is null && SceneObject.FindAny<NPCDialogue>() is null && WayOut.Leave())
            Play.Step(Pause);
        if (words.Count == 0)
            return;
        _report.Add($"        follows {string.Join(" > ", words)}{(Player.Record.wealth!.gold < gold ? $", for {gold - Player.Record.wealth.gold} gold" : "")}");
        var times = _guides[words[0]] = _guides.GetValueOrDefault(words[0]) + 1;
        Assert.True(times <= MostGuides, $"“{words[0]}” leads the player away again and again at level {Grade}");
        Assert.True(Strength >= strength, $"{string.Join(" > ", words)} has made his pets weaker at level {Grade}: {strength} → {Strength}");

        SceneObject? NextClick()
        {
            if (SceneObject.FindAny<WindowView>() is { } question)
                return question.Node.FindChild("Ok");
            if (Shown is { } shown)
            {
                words.Add(Words);
                return shown;
            }
            if (SceneObject.FindAny<PetChosePanel>() is { } choice)
                return choice.Node.GetAllBelow<PetTextureCell>(withInactive: false).FindAll(static cell => cell.getData() is not null)
                    .OrderByDescending(static cell => cell.Node.LocalPosition.Y).ThenBy(static cell => cell.Node.LocalPosition.X).FirstOrDefault()?.Node;
            // One tip at a time.
            if (words.Count > 0 || Tip is not { } tip)
                return null;
            return DataCache.getArrayByCls<LittleHelper>()!.Find(row => row.subject == tip.Title.Text) is { type: LittleHelper.LittleHelperType_ComingSoon } ? tip.Close : tip.Node.FindChild("UIFrame/Text");
        }
    }
}
