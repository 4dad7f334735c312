/*
 * Pins down the byte format of NoxGameStorySerializer. Fixed examples are checked in both
 * directions, a story with one instance of every kind goes out and back, and short inputs show how
 * defaults, unknown fields and broken data are treated. Write and Read wrap the serializer's
 * streams, and Read takes its bytes as hexadecimal text.
 */
using Protocol.Stories;

namespace Protocol.Tests;

public class StoryFormatTests
{
    /// <summary>
    /// The black screen has zeros where its constructor gives 2, 2 and 1, so they must be written
    /// out: left away, they would come back as the defaults.
    /// </summary>
    public static TheoryData<string, BaseStoryInst> Examples => new()
    {
        { "2A050D0000803F120643616D6572611803", new CameraInst { x = 1, startTime = 3 } },
        {
            "3A17321232060A0469646C650D0000803F1D0000004008E90712094E70634170706561721801",
            new NpcAppearInst { startTime = 1, npcId = 1001, x = 1, z = 2, defaultAnimatioin = "idle" }
        },
        { "320B20FEFFFFFFFFFFFFFFFF011206456666656374", new EffectInst { bindNpcID = -2 } },
        { "2209080018002D00000000120B426C61636B53637265656E", new BlackScreenInst { inTime = 0, outTIme = 0, alpha = 0 } },
    };

    [Theory]
    [MemberData(nameof(Examples))]
    public void Bytes_are_those_that_all_stories_are_written_in(string bytes, BaseStoryInst inst)
    {
        Assert.Equal(bytes, Convert.ToHexString(Write(inst)));
        Assert.Equivalent(inst, Read<BaseStoryInst>(bytes), strict: true);
    }

    [Fact]
    public void A_whole_story_comes_back_as_it_was()
    {
        var story = new SceneStoryInfo { id = 7, sceneId = 800, totalTime = 30, isOverPassWeather = true, movieMode = true };
        foreach (var type in typeof(BaseStoryInst).Assembly.GetTypes().Where(static type => type.IsAssignableTo(typeof(BaseStoryInst))))
        {
            var inst = (BaseStoryInst)Activator.CreateInstance(type)!;
            // Each field moves away from its default, so one that is lost on the way shows: a
            // float of 1 becomes 1.25, a flag flips. Texts contain the field's name, so that
            // swapped ones differ. The type field keeps what the constructor set.
            foreach (var field in type.GetFields().Where(static field => !field.IsLiteral && field.Name != "type"))
                field.SetValue(inst, field.GetValue(inst) switch
                {
                    int number => number - 5,
                    uint => 0xFF336699,
                    float number => number + 0.25f,
                    bool flag => !flag,
                    _ => field.Name + "\n青溪",
                });
            story.insts.Add(inst);
        }
        var bytes = Write(story);
        var read = Read<SceneStoryInfo>(Convert.ToHexString(bytes));
        // The count includes BaseStoryInst, which is assignable to itself; a new subclass needs a
        // higher number here.
        Assert.Equal(15, read.insts.Count);
        // Equivalent compares members and not classes, so the classes are compared by themselves.
        Assert.Equal(story.insts.Select(static inst => inst.GetType()), read.insts.Select(static inst => inst.GetType()));
        Assert.Equivalent(story, read, strict: true);
        Assert.Equal(bytes, Write(read));
    }

    [Fact]
    public void Fields_may_stand_anywhere_and_unknown_ones_are_passed_over()
    {
        Assert.Empty(Read<SceneStoryInfo>("").insts);
        // The second, an unknown number 15, then the empty part of a black screen.
        var black = Assert.IsType<BlackScreenInst>(Read<BaseStoryInst>("1809" + "7801" + "2200"));
        Assert.Equal((9, 2, 0, 2, 1f, BlackScreenInst.TYPE), (black.startTime, black.inTime, black.stayTime, black.outTIme, black.alpha, black.type));
    }

    [Theory]
    [InlineData("2A050D0000")]
    [InlineData("22FF01")]
    [InlineData("18")]
    public void A_broken_file_is_refused(string bytes) => Assert.Throws<InvalidDataException>(() => Read<SceneStoryInfo>(bytes));

    /// <summary>
    /// Throws wants exactly this exception, not one derived from it.
    /// </summary>
    [Fact]
    public void What_belongs_to_no_story_is_refused() => Assert.Throws<ArgumentException>(() => Write("a text"));

    static byte[] Write(object value)
    {
        using var stream = new MemoryStream();
        NoxGameStorySerializer.Serialize(stream, value);
        return stream.ToArray();
    }

    static T Read<T>(string bytes) => (T)NoxGameStorySerializer.Deserialize(new MemoryStream(Convert.FromHexString(bytes)), typeof(T));
}
