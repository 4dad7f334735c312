/*
 * Checks the reading of story files and, with the game's own stories, that the scenery leaves
 * people and camera free. The first tests write a small text to a temporary file and compare the
 * instructions or the error. The others go through all stories, where WaysIn turns the
 * instructions into ground that people stand or walk on, and ViewsOf turns them into camera
 * positions. Both gather every offence before they fail, so one run lists them all.
 */
using System.Numerics;
using ContentBuilder.Land;
using ContentBuilder.Stories;
using Protocol.Stories;

namespace ContentBuilder.Tests;

public sealed class StoryTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each case has a folder of its
    /// own.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_line_becomes_what_happens_in_its_second()
    {
        // The text holds several traps: \n in this raw literal is a backslash and an n and must
        // stay so, a # inside quotes is text while one outside begins a comment, and a name given
        // by "person" stands for two numbers.
        var story = StoryFile.Read(Write("""
            # Two meet.
            scene 1340
            length 9
            film                    # between black bars
            person twin 13410007 1

            0 camera 1,2,-3.5 pan 170 over 4
            0 cover in 0 text "一\n二" colour 336699
            1 twin appears -1,0,2 facing 90 floats
            2 twin runs 4,0,2 speed 3
            3 hero says "# 你是……$？" right for 2.5 # "Who?"
            4 effect Skill/skill_1001 on twin Mount_Hit 0,1,0 loops times 3
            """));
        // The 77 comes from the name of the file that Write makes; nothing in the text gives it.
        Assert.Equal((77, 1340, 9, true, false), (story.id, story.sceneId, story.totalTime, story.movieMode, story.isOverPassWeather));
        // The comparison is strict and covers members that are not set here, so those must have
        // their default values. The ids count the lines of action from 1, and the colour is read
        // as hexadecimal.
        Assert.Equivalent(new BaseStoryInst[]
        {
            new CameraInst { id = 1, x = 1, y = 2, z = -3.5f, panAngle = 170, movieFrameTime = 4, follow = false },
            new BlackScreenInst { id = 2, inTime = 0, msg = "一\\n二", color = 0x336699 },
            new NpcAppearInst { id = 3, startTime = 1, npcId = 13410007, npcExtendID = 1, x = -1, z = 2, rotateY = 90, isCloseTerrain = false },
            new NpcMoveInst { id = 4, startTime = 2, npcId = 13410007, npcExtendID = 1, x = 4, z = 2, moveSpeed = 3 },
            new NpcDialogueInst { id = 5, startTime = 3, npcId = 1, msg = "# 你是……$？", avatarPos = 1, time = 2.5f },
            new EffectInst
            {
                id = 6, startTime = 4, name = "skill_1001", effType = 2, target = 2, bindNpcID = 13410007, bindNpcExtendID = 1, bindNpcBipName = "Mount_Hit", y = 1, loop = true, loopCount = 3,
            },
        }, story.insts.ToArray(), strict: true);
    }

    /// <summary>
    /// Mistakes within a line name the file and the line. The last two concern the story as a whole
    /// and are expected without a line.
    /// </summary>
    [Theory]
    [InlineData("scene 1\nlength 9\n3 hero jumps", "77.txt(3): nobody can do \"jumps\"")]
    [InlineData("scene 1\nlength 9\n3 elder leaves", "77.txt(3): nobody is called elder")]
    [InlineData("scene 1\nlength 9\n3 hero walks 1,2", "77.txt(3): \"1,2\" is no place")]
    [InlineData("scene 1\nlength 9\n3 camera 1,2,3 pna 4", "77.txt(3): \"pna\" has no meaning here; known are pan, tilt")]
    [InlineData("scene 1\nlength 9\n3 hero leaves now", "77.txt(3): \"now\" is too much")]
    [InlineData("scene 1\nlength 9\n3 effect Skill/rain 1,2,3", "77.txt(3): there is no effect Skill/rain")]
    [InlineData("scene 1\nlength 9\n12 hero leaves", "the story ends before second 12")]
    [InlineData("length 9", "the story needs a scene and a length")]
    public void A_mistake_is_told_with_its_line(string text, string message) =>
        Assert.Contains(message, Assert.Throws<InvalidDataException>(() => StoryFile.Read(Write(text), _folder)).Message);

    /// <summary>Children, fishers and beasts belong to the scenery, before which stories play.</summary>
    [Fact]
    public void Nobody_who_lives_on_a_land_gets_in_the_way_of_a_story()
    {
        var disturbed = new List<string>();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Sources.Folder, "stories"), "*.txt"))
        {
            var story = StoryFile.Read(file);
            // Kept as lists because they are searched again for each home on the land.
            var (ways, views) = (WaysIn(story.insts).ToList(), ViewsOf(story.insts).ToList());
            // A thing is in the way if one of its homes lies on a path. One with feet is in the
            // way also when it stands in the picture in front of the people.
            disturbed.AddRange(from thing in Placed.All(Sources.MapOf(story.sceneId))
                               where thing.Kind.Room > 0
                               from home in thing.Homes
                               where ways.Exists(way => IsOn(way, home)) || thing.Kind.Feet.Length > 0 && views.Exists(view => IsBefore(view, home, thing.Height))
                               select $"{story.id}: {thing.Name} at {home}");
        }
        Assert.True(disturbed.Count == 0, string.Join('\n', disturbed));

        static bool IsOn((Vector2 From, Vector2 To) way, Vector2 home)
        {
            const float room = 1.1f;
            var along = way.To - way.From;
            // The share of the way at which it passes nearest to the home, held between its ends.
            // Someone who only appears has a way of no length, where the division would give NaN,
            // so that case is 0. From (0,0) to (4,0) with a home at (5,1) the share is 20 / 16,
            // held to 1, and the distance 1.41 is outside the room.
            var share = along == default ? 0 : Math.Clamp(Vector2.Dot(home - way.From, along) / along.LengthSquared(), 0, 1);
            return Vector2.Distance(way.From + along * share, home) < room;
        }

        // His head is in the picture, and nearer than the people, but not so far away that he is small.
        static bool IsBefore((Vector3 Eye, Vector3 At) view, Vector2 home, float ground)
        {
            // halfWidth is a ratio, sideways distance to depth, while halfHeight is an angle in
            // degrees. The others are lengths on the land.
            const float halfWidth = 0.74f, halfHeight = 22.5f, people = 1, small = 7, head = 1;
            var way = view.At - view.Eye;
            var ahead = new Vector2(way.X, way.Z);
            // The length must be taken here, before the next line makes ahead a unit vector. It is
            // measured along the ground, without the height.
            var (distance, there) = (ahead.Length(), home - new Vector2(view.Eye.X, view.Eye.Z));
            ahead /= distance;
            var depth = Vector2.Dot(there, ahead);
            // The slope of the lower edge of the picture: the downward tilt of the view plus half
            // the picture's height. An eye 5 above and 5 away from its aim looks down 45 degrees,
            // so the edge falls at 67.5 degrees, a slope of 2.41.
            var steepest = MathF.Tan(MathF.Atan2(-way.Y, distance) + float.DegreesToRadians(halfHeight));
            // With that eye and ground at height 0, a head 1 high is 4 below the eye and comes
            // into the picture from a depth of 1.66. It disturbs up to depth 4, one short of the
            // people. At depth 3 it may be up to 2.22 to either side.
            return depth > 0 && depth < MathF.Min(distance - people, small) && MathF.Abs(Vector2.Dot(there, new(ahead.Y, -ahead.X))) < depth * halfWidth
                && view.Eye.Y - ground - head < depth * steepest;
        }
    }

    /// <summary>Nobody can step aside to see him better, so less may be in the way than on a walk.</summary>
    [Fact]
    public void Nothing_stands_before_whoever_speaks_in_a_story()
    {
        // The share of a speaker that may be covered.
        const float most = 0.3f;
        var hidden = new List<string>();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Sources.Folder, "stories"), "*.txt"))
        {
            var story = StoryFile.Read(file);
            var map = Sources.MapOf(story.sceneId);
            var (terrain, scenery) = (new Terrain(map, []), new Scenery(map));
            // For each spoken line this takes what has begun by that second, the same second
            // included, and from it the speaker's last way and the last view. TakeLast(1) gives
            // nothing if there is none, so a speaker without a place on the ground, or a line
            // without a camera, drops out. He is looked for at the end of his way and the camera
            // at the end of its move, even if either is still under way.
            hidden.AddRange(from words in story.insts.OfType<NpcStoryInst>()
                            where words is NpcDialogueInst or NpcTalkInst
                            let before = story.insts.FindAll(inst => inst.startTime <= words.startTime)
                            let his = before.OfType<NpcStoryInst>().Where(inst => (inst.npcId, inst.npcExtendID) == (words.npcId, words.npcExtendID))
                            from way in WaysIn(his).TakeLast(1)
                            from view in ViewsOf(before).TakeLast(1)
                            let covered = scenery.Covers(new(way.To.X, terrain.Height(way.To), way.To.Y), lies: false, view.Eye, focus: null)
                            where covered > most
                            select $"{story.id}: {covered:P0} at {way.To} in {words}");
        }
        Assert.True(hidden.Count == 0, string.Join('\n', hidden));
    }

    /// <summary>Where people stand and walk.</summary>
    static IEnumerable<(Vector2 From, Vector2 To)> WaysIn(IEnumerable<BaseStoryInst> insts)
    {
        // The last place of each person, by both numbers, since one npcId can appear several times
        // with different extend ids.
        var places = new Dictionary<(int, int), Vector2>();
        // Only those who keep to the ground count; people who float, and moves of action type 2,
        // are left out.
        var onFoot = insts.OfType<NpcLocateInst>().Where(static inst => inst is NpcAppearInst { isCloseTerrain: true } or NpcMoveInst { moveActionType: not 2, isCloseToTerrain: true });
        // The sort is stable, so instructions of the same second stay in the order of the file,
        // and an appearance still comes before the walk written after it.
        foreach (var inst in onFoot.OrderBy(static inst => inst.startTime))
        {
            var (who, place) = ((inst.npcId, inst.npcExtendID), new Vector2(inst.x, inst.z));
            // An appearance gives a way from a place to itself. A move starts at the person's last
            // place, so it needs an earlier instruction that passed the filter; without one the
            // lookup throws.
            yield return (inst is NpcMoveInst ? places[who] : place, place);
            places[who] = place;
        }
    }

    /// <summary>Where the camera is and where it looks, on its ways from view to view, too.</summary>
    static IEnumerable<(Vector3 Eye, Vector3 At)> ViewsOf(IEnumerable<BaseStoryInst> insts)
    {
        CameraInst? last = null;
        foreach (var view in insts.OfType<CameraInst>().OrderBy(static inst => inst.startTime))
        {
            // A camera with no time to move, or the first one, jumps: it starts from itself, and
            // all its samples are the same view.
            var from = view.movieFrameTime > 0 && last is not null ? last : view;
            // An eighth is exact in binary, so the sum reaches 1 without rounding and the ninth
            // sample is the final view. A step of 0.1 could miss it, and the speaker test relies
            // on the last sample.
            for (var share = 0f; share <= 1; share += 0.125f)
            {
                var at = Vector3.Lerp(new(from.x, from.y, from.z), new(view.x, view.y, view.z), share);
                yield return (Scenery.Eye(at, float.Lerp(from.panAngle, view.panAngle, share), float.Lerp(from.tiltAngle, view.tiltAngle, share), float.Lerp(from.distance, view.distance, share)), at);
            }
            last = view;
        }
    }

    /// <summary>
    /// The name matters: the tests expect 77 as the story's id and "77.txt" in the messages.
    /// </summary>
    string Write(string text)
    {
        var file = Path.Combine(_folder, "77.txt");
        File.WriteAllText(file, text);
        return file;
    }
}
