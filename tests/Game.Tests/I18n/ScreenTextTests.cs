using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Game.Tests.App;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.I18n;

/// <summary>Whether players can read what stands on the screens, in each language.</summary>
public partial class ScreenTextTests : RoadTest
{
    /// <summary>In interface units, of which a screen has 1760 across; below that, letters can't be read in the usual window.</summary>
    const float LeastHeight = 14;

    /// <summary>Of a text's own size, when it shrinks to find room.</summary>
    const float LeastShare = 0.7f;

    const int Bracer = 22016;

    const float HalfWidth = 880, HalfHeight = 495, Tolerance = 7;

    /// <summary>What remains, with the reason.</summary>
    static readonly (string Place, string Reason)[] Known =
    [
        ("_LanguageSwitch/_BtnCN", "a language is called by its own name"),
    ];

    /// <summary>Each told once, wherever it shows.</summary>
    readonly HashSet<string> _faults = [];

    public ScreenTextTests() => WalksOn = true;

    /// <summary>A player far ahead opens his screens, with the sample server's own texts in them.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("zh-CN")]
    public void Opened_screens_can_be_read(string language)
    {
        Enter(language);
        Read("main screen", LabelsBelow(Layer));
        ReadLists("main screen", Layer);
        foreach (var (name, _, open, _) in AllScreens.OfPlayers.ToList())
        {
            open();
            Play.Step(20);
            Read(name, LabelsOfScreens());
            AllScreens.Open.ToList().ForEach(screen => ReadLists(name, screen));
            Close();
        }
        Assert.True(_faults.Count == 0, string.Join('\n', _faults));
    }

    /// <summary>Many files hold what never shows together, so a caption only has to fit as well as the Chinese one.</summary>
    [Fact]
    public void Captions_of_all_files_fit_in_english_too()
    {
        var chinese = FaultsOfFiles("zh-CN").Select(static fault => fault.Key).ToHashSet();
        var faults = FaultsOfFiles("en").Where(fault => !chinese.Contains(fault.Key)).Select(static fault => $"{fault.Key} \"{fault.Text}\"").ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    List<(string Key, string Text)> FaultsOfFiles(string language)
    {
        Assert.True(I18nMessagesManager.SetLanguage(language));
        var faults = new List<(string, string)>();
        // Nothing comes to life in there.
        var shelf = Layer.AddChild("Shelf");
        shelf.Active = false;
        foreach (var file in Resources.Source!.Files.Where(static file => file.StartsWith("Prefabs/", StringComparison.Ordinal) && file.EndsWith(".xml", StringComparison.Ordinal)))
        {
            if (Resources.Load<SceneObject>(Path.ChangeExtension(file, null)) is not { } template)
                continue;
            var screen = shelf.AddChild(template);
            // Its opener makes it as large as the screen.
            if (XDocument.Load(new MemoryStream(Resources.Source.Read(file))).Root!.Attribute("units") is { } units)
                screen.LocalScale = new Vector3(2 * HalfWidth / (float)units);
            I18nMessagesManager.LocalizeLabels(screen);
            var labels = LabelsBelow(screen);
            faults.AddRange(FaultsOf(labels).Select(fault => ($"{file}: {fault.Label.Node.Path} {fault.Kind}", fault.Label.Text)));
            if (language == "en")
                faults.AddRange(labels.Where(static label => I18nGettextReader.ContainsCjk(label.Text)).Select(label => ($"{file}: {label.Node.Path} is Chinese", label.Text)));
        }
        shelf.Destroy();
        return faults;
    }

    void Enter(string language)
    {
        Preferences.Set("I18n.Language", language);
        Begin(makesHeroes: true);
        Play.Server.IsEnglish = language == "en";
        _ = new Society(Play.Server);
        // More than a window shows.
        var (bag, player) = (Play.Server.Module<BackpackModule>(), Play.Server.Player("百灵"));
        bag.Grow(player, 200);
        bag.Give(player, [.. Enumerable.Range(0, 30).Select(static _ => new ItemDto { itemId = Bracer, itemCount = 1 })], Trace.Present);
        LogIn("百灵");
        StepUntil(static () => IsInWorld);
        Play.Step(90);
    }

    void Close()
    {
        ModuleManager.Instance.ClearAllModules();
        Play.Step(5);
    }

    /// <summary>Nobody here has typed anything, so no letter may be Chinese in another language.</summary>
    void Read(string place, List<Label> labels)
    {
        foreach (var (label, kind) in FaultsOf(labels))
            _faults.Add($"{place}: {label.Node.Path} \"{label.Text}\" {kind}");
        if (I18nMessagesManager.CurrentLanguage == "en")
            foreach (var label in labels.Where(static label => I18nGettextReader.ContainsCjk(label.Text)))
                _faults.Add($"{place}: {label.Node.Path} \"{label.Text}\" is Chinese");
    }

    /// <summary>A list that goes on tells so, and the last thing of each row what it is.</summary>
    void ReadLists(string place, SceneObject screen)
    {
        foreach (var view in screen.GetAllBelow<ScrollView>(withInactive: false).Where(static view => view is { ScrollsY: true, VerticalBar: null, ShowsEnd: false }))
            _faults.Add($"{place}: {view.Node.Path} goes on below its window, without a bar");
        var things = screen.GetAllBelow<ShowItemPrefabController>(withInactive: false).Select(static thing => thing.Node)
            .Concat(screen.GetAllBelow<ActivityItemCell>(withInactive: false).Select(static thing => thing.Node));
        foreach (var thing in things.GroupBy(static thing => thing.Parent).Select(static row => row.Last()).ToList())
        {
            thing.Send("OnPress", true);
            thing.Send("OnClick");
            Play.Step();
            var sheet = screen.GetAllBelow<ShowItemTipController>(withInactive: false).SingleOrDefault();
            if (sheet is null)
                _faults.Add($"{place}: {thing.Path} doesn't tell what it is");
            else
                Read($"{place}, {thing.Path}", LabelsBelow(sheet.Node));
            thing.Send("OnPress", false);
            sheet?.SetSelect(false);
        }
    }

    /// <summary>Without the main screen behind them.</summary>
    List<Label> LabelsOfScreens() =>
        [.. LabelsBelow(Layer).Where(static label => !label.Node.Path.Contains("/AppManager(Clone)/") && !label.Node.Path.Contains("/HudTexts/"))];

    static List<Label> LabelsBelow(SceneObject root) => [.. root.GetAllBelow<Label>().Where(label => IsRead(label) && IsOn(label.Node, root))];

    /// <summary>Whatever is above the root.</summary>
    static bool IsOn(SceneObject node, SceneObject root) => node.Active && (node == root || IsOn(node.Parent!, root));

    static bool IsRead(Label label) => label is { Alpha: > 0, Text: not "" } && label.Node.GetAbove<Panel>() is not { Alpha: 0 }
        && !I18nMessagesManager.IsEditorGmToolLabel(label) && !Known.Any(known => label.Node.Path.Contains(known.Place));

    IEnumerable<(Label Label, string Kind)> FaultsOf(List<Label> labels)
    {
        var shown = new List<(Label Label, Bounds Place)>();
        foreach (var label in labels)
        {
            var place = label.Node.BoundsOfWidgets(Layer);
            var clip = ClipOf(label);
            if (clip is { } room && !Holds(room, place.Centre))
                continue;
            // A long text may be scrolled; only what is seen of it can lie on others or leave the screen.
            var seen = clip is { } cut ? Bounds.Empty.With(Vector3.Max(place.Min, cut.Min)).With(Vector3.Min(place.Max, cut.Max)) : place;
            shown.Add((label, seen));
            var lines = label.WrappedText.Count(static letter => letter == '\n') + 1;
            var height = place.Size.Y / (lines + (lines - 1) * label.LineSpacing);
            if (height < LeastHeight)
                yield return (label, "is too small");
            if (height < LeastShare * label.Node.WorldScale.Y / Layer.WorldScale.Y)
                yield return (label, "has shrunk too much");
            if (label.WrappedText.Count(static letter => !char.IsWhiteSpace(letter)) < label.Text.Count(static letter => !char.IsWhiteSpace(letter)))
                yield return (label, "is cut off");
            if (BrokenWord().Count(label.WrappedText) > BrokenWord().Count(label.Text))
                yield return (label, "breaks a word");
            if (seen.Min.X < -HalfWidth || seen.Max.X > HalfWidth || seen.Min.Y < -HalfHeight || seen.Max.Y > HalfHeight)
                yield return (label, "leaves the screen");
            if (FrameOf(label) is { } frame && Holds(frame, place.Centre) && (place.Min.X < frame.Min.X - Tolerance || place.Max.X > frame.Max.X + Tolerance))
                yield return (label, "leaves its button");
        }
        for (var i = 0; i < shown.Count; i++)
            for (var j = i + 1; j < shown.Count; j++)
                if (Overlap(shown[i].Place, shown[j].Place))
                    yield return (shown[i].Label, "lies on " + shown[j].Label.Node.Path);
    }

    [GeneratedRegex(@"[a-zA-Z]\n[a-zA-Z]")]
    private static partial Regex BrokenWord();

    static bool Holds(Bounds room, Vector3 point) => point.X >= room.Min.X && point.X <= room.Max.X && point.Y >= room.Min.Y && point.Y <= room.Max.Y;

    /// <summary>Letters have some air around them.</summary>
    static bool Overlap(Bounds one, Bounds other) =>
        Math.Min(one.Max.X, other.Max.X) - Math.Max(one.Min.X, other.Min.X) > Tolerance
        && Math.Min(one.Max.Y, other.Max.Y) - Math.Max(one.Min.Y, other.Min.Y) > Tolerance;

    /// <summary>The widest picture of the button that a label belongs to.</summary>
    Bounds? FrameOf(Label label) => label.Node.GetAbove<Button>()?.Node is { } button
        ? button.GetAllBelow<Sprite>().Where(sprite => IsOn(sprite.Node, button))
            .Select(sprite => (Bounds?)sprite.Node.BoundsOfWidgets(Layer)).MaxBy(static place => place!.Value.Size.X)
        : null;

    /// <summary>The part of a scrolled list that can be seen.</summary>
    Bounds? ClipOf(Label label)
    {
        if (label.Node.GetAbove<Panel>() is not { Clips: true } panel)
            return null;
        var (centre, half) = (panel.ClipCentre, panel.ClipSize / 2);
        return Bounds.Empty.With(Place(centre - half)).With(Place(centre + half));

        Vector3 Place(Vector2 corner) => Layer.ToLocal(panel.Node.ToWorld(new Vector3(corner, 0)));
    }
}
