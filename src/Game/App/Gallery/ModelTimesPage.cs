/*
 * Measures how long models take to load and to copy, and writes a row for each to a scrolling
 * report. The buttons of the sheet call either TestAll, which gathers the styles of a whole group,
 * or the test of the one typed name; both go through Begin to the routine Test. That routine runs
 * over many frames, since the copies stay on view for a while before the next model's turn. The
 * buttons are unusable until it ends, so that two runs do not write into one report.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.App.Gallery;

/// <summary>How long each model takes to load and to copy.</summary>
sealed class ModelTimesPage() : ModelTestPage("Tests, how long models take", new Vector3(1.6f, 0.8f, 0), tilt: 17, distance: 8)
{
    protected override string Xml => """
        <node name="MonsterTest" component="MonsterTestController" table="Report" label="Report/Label">
          <use name="Sheet" at="450,0" template="Prefabs/ui/Tip" size="580,800"/>
          <use name="Pets" at="268,326" template="Prefabs/ui/PaperButton" size="168,80" text="妖灵" click="OnPetsButtonClicked"/>
          <use name="People" at="450,326" template="Prefabs/ui/PaperButton" size="168,80" text="NPC" click="OnCommonsButtonClicked"/>
          <use name="Story" at="632,326" template="Prefabs/ui/PaperButton" size="168,80" text="剧情" click="OnPlotsButtonClicked"/>
          <use name="input" at="310,234" template="Prefabs/ui/Input" size="252,72" value="pet_1001"/>
          <label name="Times" at="462,234" style="body" text="×"/>
          <use name="numInput" at="532,234" template="Prefabs/ui/Input" size="104,72" value="1" limit="2"/>
          <use name="Single" at="656,234" template="Prefabs/ui/SmallButton" size="120,76" text="查看" click="OnSingleLoadButtonClicked"/>
          <sprite name="Well" at="450,-96" sprite="Common/well" size="532,560"/>
          <node name="Area" at="450,-96" component="DragScroll" touch="516,540" view="/Report"/>
          <node name="Report" at="450,-96" component="Panel ScrollView" clipSize="516,540" clipSoftness="0,6">
            <label name="Label" at="-242,256" pivot="TopLeft" width="484" style="small"/>
          </node>
        </node>
        """;

    /// <summary>
    /// The controller comes from the sheet, but the place for the copies belongs to the world, so
    /// it is handed over here, before a button can start a test.
    /// </summary>
    protected override void Fill(SceneObject page, SceneObject world)
    {
        var test = page.Get<MonsterTestController>()!;
        test.parent = world.AddChild("Models");
        test.parent.LocalPosition = new Vector3(-0.4f, 0, -1);
    }
}

/// <summary>Loads models one after the other, makes copies of them, and tells the milliseconds that both have taken.</summary>
sealed class MonsterTestController : Component
{
    const string Models = "ArtResources/Prefabs/Model/Character/";
    const float Apart = 2;
    /// <summary>
    /// Seconds that the copies stay on view: a whole group goes by faster than a single model.
    /// </summary>
    const double Shown = 1, ShownAlone = 2;

    [FromFile] public ScrollView table;
    [FromFile] public Label label;
    [FromFile] public TextInput input;
    [FromFile] public TextInput numInput;

    /// <summary>The copies stand behind each other from here on.</summary>
    public SceneObject? parent { get; set; }

    /// <summary>
    /// Letters other than 0 to 9 become '\0'. With the sheet's limit of two letters, the count read
    /// in Test lies between 0 and 99.
    /// </summary>
    protected override void OnCreated() => numInput.Validating += static (_, letter) => char.IsAsciiDigit(letter) ? letter : '\0';

    void OnPetsButtonClicked() => TestAll("Pet/pet_");

    void OnCommonsButtonClicked() => TestAll("NPC/Common/common_");

    void OnPlotsButtonClicked() => TestAll("NPC/Plot/plot_");

    /// <summary>
    /// An empty name starts nothing. An unknown one does start a test, which reports it as missing.
    /// </summary>
    void OnSingleLoadButtonClicked()
    {
        if (input.Value != "")
            Begin([input.Value], ShownAlone);
    }

    /// <summary>Without the other sizes of the same models, whose names have a point.</summary>
    void TestAll(string beginning)
    {
        // The beginning holds folder and name together, so "Pet/pet_" takes pet_1001 but no file
        // of that folder that is named otherwise.
        var files = Resources.Source!.Files.Where(file => file.StartsWith(Models + beginning, StringComparison.Ordinal));
        // Only the last ending is cut off, so the name of another size, such as pet_1001.near,
        // still has its point and drops out. Ordinal order compares letter by letter: pet_10 comes
        // before pet_9.
        Begin([.. files.Select(Path.GetFileNameWithoutExtension).OfType<string>().Where(static style => !style.Contains('.')).Order(StringComparer.Ordinal)], Shown);
    }

    void Begin(string[] styles, double shown) => StartRoutine(Test(styles, shown));

    IEnumerator<Wait?> Test(string[] styles, double shown)
    {
        SetBusy(true);
        label.Text = "";
        table.Reset();
        // An empty field stands for none.
        _ = int.TryParse(numInput.Value, CultureInfo.InvariantCulture, out var count);
        foreach (var style in styles)
        {
            // Three readings of the clock bound the two spans: from here to the end of the load,
            // and from there to the last copy.
            var began = Stopwatch.GetTimestamp();
            var model = ResourceLoader.Load<SceneObject>(ModelPaths.GetCharacterPrefabPath(style));
            var loaded = Stopwatch.GetTimestamp();
            if (model is null)
            {
                // A missing model gets a row with -1 for the copies and is passed over at once,
                // without the wait; the run goes on with the next style.
                Log.Error(style + " is not exist!");
                Tell(style, began, loaded, "-1");
                continue;
            }
            // With a count of 0 the array is empty: only the load is measured, and the wait still
            // follows.
            var copies = new SceneObject[count];
            for (var i = 0; i < count; i++)
                copies[i] = model.Copy(parent);
            // Told before the copies are placed and animated, so that this work does not count
            // towards their time.
            Tell(style, began, loaded, Milliseconds(loaded, Stopwatch.GetTimestamp()));
            // Three copies stand at 0, 2 and 4 along Z below the parent.
            foreach (var (place, copy) in copies.Index())
            {
                (copy.LocalPosition, copy.LocalAngles) = (new Vector3(0, 0, Apart * place), new Vector3(0, 160, 0));
                AppUtils.PlayAnimation(AppUtils.AnimationOf(copy), "idle");
            }
            yield return Wait.Seconds(shown);
            // The copies go first, then the model that they were made from.
            foreach (var copy in copies)
                copy.Destroy();
            // The next test loads it anew.
            Resources.Unload(model);
        }
        // The label holds the rows of the whole run by now, so the log gets them as one entry.
        GameDebuger.Log(label.Text);
        Resources.UnloadUnused();
        SetBusy(false);
    }

    /// <summary>
    /// Reaches the buttons through the controller's node, which is the root of the sheet, so a
    /// button added to the sheet is covered too.
    /// </summary>
    void SetBusy(bool busy)
    {
        foreach (var button in Node.GetAllBelow<Button>())
            button.IsUsable = !busy;
    }

    /// <summary>
    /// Adds a row such as "pet_1001 12ms 3ms". The load time is worked out here, while the time for
    /// the copies comes as text, so that a missing model can pass "-1".
    /// </summary>
    void Tell(string style, long began, long loaded, string created) => label.Text += $"{style} {Milliseconds(began, loaded)}ms {created}ms\n";

    /// <summary>
    /// Cuts off the fraction: 1.9 milliseconds read as 1.
    /// </summary>
    static string Milliseconds(long from, long to) => $"{(long)Stopwatch.GetElapsedTime(from, to).TotalMilliseconds}";
}
