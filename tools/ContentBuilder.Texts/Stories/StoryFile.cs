/*
 * Turns the lines of a story file into a SceneStoryInfo and refuses what it can't understand. Read
 * makes one reader for a file and hands SourceFile.Lines two methods: Take for a line, Check for
 * the story as a whole. Take either sets a property of the story, introduces a person, or, after a
 * time, lets Happening build an instruction, which in turn leaves people to Deed and effects to
 * Effect. All of them use up the same Words from left to right, so the order of the calls is the
 * order of words in a line. Mistakes are thrown as FormatException.
 */
using Protocol.Stories;

namespace ContentBuilder.Stories;

/// <summary>Reads a story as its author writes it, a line for all that happens. The README beside the stories tells how.</summary>
/// <param name="effects">Where its effects are; without it nobody looks whether they exist.</param>
sealed class StoryFile(string? effects)
{
    readonly SceneStoryInfo _story = new();
    /// <summary>
    /// A name must be introduced above the first line that uses it. The narrator and the hero are
    /// there from the start, so a "person" line can't take their names.
    /// </summary>
    readonly Dictionary<string, (int Id, int Extend)> _people = new() { ["narrator"] = (0, 0), ["hero"] = (NpcStoryInst.PLAYER_ID, 0) };

    /// <exception cref="InvalidDataException">A line can't be read, or the story could not be played.</exception>
    public static SceneStoryInfo Read(string file, string? effects = null)
    {
        // People and instructions pile up in the reader, so each file needs a new one.
        var reader = new StoryFile(effects);
        // "12.txt" gives the story the number 12; a name that is no whole number is refused before
        // any line is read.
        reader._story.id = int.TryParse(Path.GetFileNameWithoutExtension(file), out var id) ? id : throw SourceFile.Slip(file, 0, "a story is named like its plot, by a number");
        // Check judges the finished story, since the scene and the length may stand below the
        // events.
        SourceFile.Lines(file, reader.Take, reader.Check);
        return reader._story;
    }

    /// <summary>What players read in it.</summary>
    public static IEnumerable<string> Texts(string file) => Read(file).insts.SelectMany(static inst => inst switch
    {
        BlackScreenInst { msg: { } text } => [text],
        NpcDialogueInst { msg: { } text } => [text],
        NpcTalkInst { msg: { } text } => [text],
        TipsInst { title: { } title, msg: { } text } => [title, text],
        _ => Array.Empty<string>(),
    });

    void Take(string line)
    {
        var words = new Words(line);
        if (!words.Any)
            return;
        switch (words.Next("a word"))
        {
            case "scene": _story.sceneId = words.Whole("the scene"); break;
            case "length": _story.totalTime = words.Whole("the length"); break;
            case "film": _story.movieMode = true; break;
            case "clear": _story.isOverPassWeather = true; break;
            case "person":
                var name = words.Next("a name");
                // The second number is optional and tells apart people who share the first:
                // "person guard 1204 2" gives (1204, 2), without the 2 it is (1204, 0).
                if (!_people.TryAdd(name, (words.Whole("the number"), words.Any ? words.Whole("which of them") : 0)))
                    throw new FormatException($"there is a {name} already");
                break;
            // A whole number at the start is the time of an event.
            case var second when int.TryParse(second, out var time):
                // A mistake in the rest of the line throws before anything is added. Ids follow
                // the order of lines, not of times, and begin with 0 + 1 = 1.
                var inst = Happening(words);
                (inst.id, inst.startTime) = (_story.insts.Count + 1, time);
                _story.insts.Add(inst);
                break;
            case var other: throw new FormatException($"\"{other}\" begins no line");
        }
        // What no branch has used up is an error, so that a slip isn't silently lost: "film now"
        // fails at "now".
        if (words.Any)
            throw new FormatException($"\"{words.Next("")}\" is too much");
    }

    BaseStoryInst Happening(Words words)
    {
        var subject = words.Next("what happens");
        // People come before the fixed words below, so somebody named "camera" would hide the
        // camera from the lines that follow.
        if (_people.TryGetValue(subject, out var person))
        {
            // Deed knows only what is done; who does it is filled in here.
            var deed = Deed(words);
            (deed.npcId, deed.npcExtendID) = person;
            return deed;
        }
        // Words without an option name, such as a place or a title, are read first, because
        // arguments are evaluated before Into is called with the pairs of option and field.
        return subject switch
        {
            "camera" => words.Into(Put(new CameraInst { follow = false }, words.Place()), ("pan", nameof(CameraInst.panAngle)), ("tilt", nameof(CameraInst.tiltAngle)),
                ("distance", nameof(CameraInst.distance)), ("over", nameof(CameraInst.movieFrameTime))),
            "cover" => words.Into(new BlackScreenInst(), ("text", nameof(BlackScreenInst.msg)), ("in", nameof(BlackScreenInst.inTime)), ("stay", nameof(BlackScreenInst.stayTime)),
                ("out", nameof(BlackScreenInst.outTIme)), ("colour", nameof(BlackScreenInst.color)), ("alpha", nameof(BlackScreenInst.alpha))),
            "shake" => words.Into(new ScreenShakeInst(), ("milliseconds", nameof(ScreenShakeInst.delay)), ("strength", nameof(ScreenShakeInst.intensity))),
            "music" => words.Into(new SoundInst { sound = words.Next("the music"), isLoop = true }, ("in", nameof(SoundInst.fadeInTime)), ("out", nameof(SoundInst.fadeOutTime))),
            "sound" => words.Into(new SoundInst { sound = words.Next("the sound"), soundType = 1 }, ("stay", nameof(SoundInst.stayTime)), ("loops", nameof(SoundInst.isLoop))),
            "tip" => new TipsInst { title = words.Next("the title"), msg = words.Next("the text").Replace("\\n", "\n") },
            "effect" => Effect(words),
            _ => throw new FormatException($"nobody is called {subject}; people are introduced by \"person\""),
        };
    }

    /// <summary>
    /// The line that is said has to come before "right" or "faceless", which choose avatarPos 1 or
    /// 2; with neither it is 0.
    /// </summary>
    static NpcStoryInst Deed(Words words) => words.Next("what he does") switch
    {
        "appears" => words.Into(Put(new NpcAppearInst(), words.Place()), ("facing", nameof(NpcLocateInst.rotateY)), ("does", nameof(NpcAppearInst.defaultAnimatioin)),
            ("size", nameof(NpcAppearInst.scale)), ("floats", nameof(NpcAppearInst.isCloseTerrain))),
        "runs" => Move(words, 0, 5),
        "walks" => Move(words, 1, 2),
        "turns" => new NpcMoveInst { moveActionType = 2, rotateY = words.Whole("the direction") },
        "does" => new NpcActionInst { action = words.Next("the clip") },
        "says" => words.Into(new NpcDialogueInst { msg = words.Next("the line"), avatarPos = words.Has("right") ? 1 : words.Has("faceless") ? 2 : 0 },
            ("for", nameof(NpcDialogueInst.time)), ("face", nameof(NpcDialogueInst.expression))),
        "calls" => new NpcTalkInst { msg = words.Next("the words") },
        "leaves" => new NpcDisappearInst(),
        var other => throw new FormatException($"nobody can do \"{other}\""),
    };

    /// <summary>
    /// The speed passed in is only the default, set before the options are read: 5 for running, 2
    /// for walking.
    /// </summary>
    static NpcMoveInst Move(Words words, int way, int speed) => words.Into(Put(new NpcMoveInst { moveActionType = way, moveSpeed = speed }, words.Place()),
        ("speed", nameof(NpcMoveInst.moveSpeed)), ("facing", nameof(NpcLocateInst.rotateY)), ("floats", nameof(NpcMoveInst.isCloseToTerrain)));

    /// <summary>The first folder of its name tells the kind: Scene, Skill or Common.</summary>
    EffectInst Effect(Words words)
    {
        // "Skill/fire/hit" becomes effType 2 with the name "fire/hit".
        var path = words.Next("the effect");
        var inst = new EffectInst
        {
            effType = path.Split('/')[0] switch { "Scene" => 1, "Skill" => 2, "Common" => 3, _ => throw new FormatException($"{path} is neither in Scene nor in Skill nor in Common") },
            name = path[(path.IndexOf('/') + 1)..],
        };
        // Texts reads stories without a folder of effects, and then this check is skipped.
        if (effects is not null && !File.Exists(Path.Combine(effects, path + ".xml")))
            throw new FormatException($"there is no effect {path}");
        // The carrier and the bone stand between the effect and its place, which is needed in
        // either case.
        if (words.Has("on"))
        {
            var who = words.Next("who carries it");
            (inst.bindNpcID, inst.bindNpcExtendID) = _people.TryGetValue(who, out var person) ? person : throw new FormatException($"nobody is called {who}");
            (inst.target, inst.bindNpcBipName) = (2, words.Next("the bone"));
        }
        return words.Into(Put(inst, words.Place()), ("size", nameof(EffectInst.scale)), ("turned", nameof(EffectInst.rotY)), ("for", nameof(EffectInst.delayTime)),
            ("loops", nameof(EffectInst.loop)), ("times", nameof(EffectInst.loopCount)));
    }

    /// <summary>
    /// Finds the fields by name at run time: T needs public fields x, y and z that take a float,
    /// and the compiler won't notice when one is missing.
    /// </summary>
    static T Put<T>(T inst, (float X, float Y, float Z) place) where T : BaseStoryInst
    {
        foreach (var (name, value) in (ReadOnlySpan<(string, float)>)[("x", place.X), ("y", place.Y), ("z", place.Z)])
            typeof(T).GetField(name)!.SetValue(inst, value);
        return inst;
    }

    void Check()
    {
        // Zero stands for a missing line, so a scene or length given as 0 is refused too.
        if (_story.sceneId == 0 || _story.totalTime == 0)
            throw new FormatException("the story needs a scene and a length");
        // An event at the very end is allowed: with a length of 60, one at 60 passes and one at 61
        // doesn't.
        if (_story.insts.Find(inst => inst.startTime > _story.totalTime) is { } late)
            throw new FormatException($"the story ends before second {late.startTime}");
    }
}
