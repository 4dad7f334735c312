/*
 * Loads the packaged screen files and compares them with what the client's code expects of them.
 * The expectations come from the tables in ScreenNames, from the static IScreen fields found by
 * reflection, and from the path constants in GuideTargets. The constructor fills _screens, which
 * the table and tutorial tests search by name through RootsOf. Those tests and the one for openers
 * gather what is wrong in _mistakes and assert once at the end, so one run lists everything
 * instead of stopping at the first gap.
 */
using System.Reflection;

namespace Game.Tests.UI;

/// <summary>Looks through all packaged screens; a mistake names the file and what it lacks.</summary>
public class ScreenNamesTests
{
    /// <summary>Darker than that nobody should see buttons behind a screen.</summary>
    const float Dark = 0.65f;

    /// <summary>They fill the window and leave the main screen where it is, for these reasons.</summary>
    static readonly Dictionary<string, string> Bare = new()
    {
        ["GameReportPrefab"] = "there is none after a battle",
        ["BossGameReportPrefab"] = "there is none after a battle",
        ["PvPGameReportPrefab"] = "there is none after a battle",
        ["SceneChangeEffectPrefab"] = "is the dark between two scenes",
        ["PlayEffectPrefab"] = "lies on a screen that has hidden it, or shows it",
    };

    readonly Dictionary<string, SceneObject> _screens;
    readonly List<string> _mistakes = [];

    public ScreenNamesTests()
    {
        ComponentTypes.Add(typeof(GameInfo).Assembly);
        // Null drops a source that was set earlier; the next line already reads the property again
        // and gets the packaged files.
        Resources.Source = null;
        // Files that do not load as a SceneObject fall out. Of several roots with the same name
        // the first stays, because ToDictionary would throw on a repeated key.
        _screens = Resources.Source.Files.Where(static file => file.EndsWith(".xml", StringComparison.Ordinal))
            .Select(static file => Resources.Load<SceneObject>(Path.ChangeExtension(file, null))).OfType<SceneObject>()
            .DistinctBy(static screen => screen.Name).ToDictionary(static screen => screen.Name);
    }

    /// <summary>
    /// Looks at the static fields, public or not, of the types in the client's assembly. Fields
    /// that hold null are passed over. The query runs anew each time it is enumerated.
    /// </summary>
    static IEnumerable<(FieldInfo Field, IScreen Screen)> Openers =>
        from type in typeof(GameInfo).Assembly.GetTypes()
        from holder in type.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)
        where holder.FieldType.IsAssignableTo(typeof(IScreen)) && holder.GetValue(null) is IScreen
        select (holder, (IScreen)holder.GetValue(null)!);

    [Fact]
    public void Screens_carry_the_components_that_their_openers_want()
    {
        // "BlendItem=NoxStorageSlot+BlendItem" becomes the key BlendItem with two wanted
        // components. A name that is entered twice makes ToDictionary throw.
        var wanted = ScreenNames.Components.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries)
            .Select(static entry => entry.Split('=')).ToDictionary(static entry => entry[0], static entry => entry[1].Split('+'));
        // An entry in the table comes first. Without one, a screen named like a component type
        // must have that component, and other screens need nothing. The type's own name is
        // compared, so a derived class does not count.
        foreach (var (name, screen) in _screens)
            foreach (var component in wanted.GetValueOrDefault(name) ?? (ComponentTypes.Named(name) is null ? [] : [name]))
                if (!screen.GetAllBelow<Component>().Exists(other => other.GetType().Name == component))
                    _mistakes.Add($"{name} has no {component}");
        Assert.True(_mistakes.Count == 0, string.Join('\n', _mistakes));
    }

    [Fact]
    public void Openers_find_their_component_in_the_file_they_name()
    {
        // "is not true" also catches null, so a file that cannot be loaded is reported like a
        // missing component. Here a derived class is good enough.
        foreach (var (field, screen) in Openers)
            if (Resources.Load<SceneObject>(screen.Path)?.GetAllBelow<Component>().Exists(screen.Controller.IsInstanceOfType) is not true)
                _mistakes.Add($"{field.DeclaringType!.Name}.{field.Name}: {screen.Path} has no {screen.Controller.Name}");
        Assert.True(_mistakes.Count == 0, string.Join('\n', _mistakes));
    }

    [Fact]
    public void Screens_that_fill_the_window_hide_the_main_one()
    {
        // A screen fills the window if one sprite is both darker than the limit and larger than
        // 1760 in each direction.
        var filling = Openers.Select(static opener => Resources.Load<SceneObject>(opener.Screen.Path)!)
            .Where(static screen => screen.GetAllBelow<Sprite>().Exists(static veil => veil.Alpha > Dark && veil.Size is { X: > 1760, Y: > 1760 })).ToList();
        // The exceptions are checked as well: a name in Bare whose screen no longer fills the
        // window fails here, so the list cannot go stale.
        Assert.All(Bare.Keys, name => Assert.Contains(filling, screen => screen.Name == name));
        Assert.Empty(filling.Where(static screen => screen.GetBelow<HidesMainScreen>() is null).Select(static screen => screen.Name).Except(Bare.Keys));
    }

    [Fact]
    public void Screens_hold_the_nodes_that_code_looks_up()
    {
        // "TopRightCopy: LeaveBtn!, Panel" leads to two checks, "LeaveBtn!" and "Panel", under
        // each root of that name. An owner may have several rows.
        foreach (var row in ScreenNames.Nodes.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var colon = row.IndexOf(':');
            foreach (var root in RootsOf(row[..colon]))
                foreach (var path in row[(colon + 1)..].Split(',', StringSplitOptions.TrimEntries).SelectMany(Spread))
                    Check(root, path);
        }
        Assert.True(_mistakes.Count == 0, string.Join('\n', _mistakes));
    }

    [Theory]
    [InlineData(typeof(GuideTargets.Buttons), "!")]
    [InlineData(typeof(GuideTargets.Places), "")]
    public void Screens_hold_what_the_tutorial_points_at(Type targets, string kind)
    {
        foreach (var target in targets.GetFields())
        {
            // The packaged files are searched, so the mark of a runtime copy is taken out of the
            // path first.
            var path = ((string)target.GetValue(null)!).Replace("(Clone)", "");
            var end = path.IndexOf('/');
            var roots = RootsOf(end < 0 ? path : path[..end]).ToList();
            // Unlike in the table of nodes, an unknown root is a mistake here.
            if (roots.Count == 0)
                _mistakes.Add($"{target.Name}: there is no {path}");
            foreach (var root in roots)
                Check(root, (end < 0 ? "" : path[(end + 1)..]) + kind);
        }
        Assert.True(_mistakes.Count == 0, string.Join('\n', _mistakes));
    }

    void Check(SceneObject root, string path)
    {
        // The marks are cut off for the search and read from the path afterwards: "~" at the front
        // searches at any depth, otherwise the name is a path from the root. An empty name stands
        // for the root. The node itself needs the TouchArea for "!"; one below or above it does
        // not help.
        var name = path.Trim('~', '!');
        var node = name == "" ? root : path.StartsWith('~') ? root.FindBelow(name) : root.FindChild(name);
        if (node is null)
            _mistakes.Add($"{root.Path} has no {name}");
        else if (path.EndsWith('!') && node.Get<TouchArea>() is null)
            _mistakes.Add($"{node.Path} takes no clicks");
    }

    IEnumerable<SceneObject> RootsOf(string name) =>
        _screens.TryGetValue(name, out var screen) ? [screen]
        : _screens.Values.SelectMany(static screen => screen.AllBelow())
            .Where(node => node.Name == name || node.Components.Any(component => component.GetType().Name == name));

    /// <summary>"Part_{0-8}" stands for nine names.</summary>
    static IEnumerable<string> Spread(string path)
    {
        // Reads fixed places after the brace, so both bounds have one digit and a path has one
        // such group. In "Hole{1-7}!" the brace is at 4, the digits are at 5 and 7, and the rest
        // starts at 9: Range(1, 7) gives "Hole1!" to "Hole7!". The click mark survives for Check.
        var open = path.IndexOf('{');
        return open < 0 ? [path]
            : Enumerable.Range(path[open + 1] - '0', path[open + 3] - path[open + 1] + 1).Select(i => $"{path[..open]}{i}{path[(open + 5)..]}");
    }
}
