using ContentBuilder.Stories;
using Protocol.Stories;

namespace ContentBuilder.Tests;

public sealed class StoryTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_line_becomes_what_happens_in_its_second()
    {
        var story = StoryFile.Read(Write("""
            # Two meet.
            scene 1340
            length 9
            film
            person twin 13410007 1

            0 camera 1,2,-3.5 pan 170 over 4
            0 cover in 0 text "一\n二" colour 336699
            1 twin appears -1,0,2 facing 90 floats
            2 twin runs 4,0,2 speed 3
            3 hero says "你是……$？" right for 2.5
            4 effect Skill/skill_1001 on twin Mount_Hit 0,1,0 loops times 3
            """));
        Assert.Equal((77, 1340, 9, true, false), (story.id, story.sceneId, story.totalTime, story.movieMode, story.isOverPassWeather));
        Assert.Equivalent(new BaseStoryInst[]
        {
            new CameraInst { id = 1, x = 1, y = 2, z = -3.5f, panAngle = 170, movieFrameTime = 4, follow = false },
            new BlackScreenInst { id = 2, inTime = 0, msg = "一\\n二", color = 0x336699 },
            new NpcAppearInst { id = 3, startTime = 1, npcId = 13410007, npcExtendID = 1, x = -1, z = 2, rotateY = 90, isCloseTerrain = false },
            new NpcMoveInst { id = 4, startTime = 2, npcId = 13410007, npcExtendID = 1, x = 4, z = 2, moveSpeed = 3 },
            new NpcDialogueInst { id = 5, startTime = 3, npcId = 1, msg = "你是……$？", avatarPos = 1, time = 2.5f },
            new EffectInst
            {
                id = 6, startTime = 4, name = "skill_1001", effType = 2, target = 2, bindNpcID = 13410007, bindNpcExtendID = 1, bindNpcBipName = "Mount_Hit", y = 1, loop = true, loopCount = 3,
            },
        }, story.insts.ToArray(), strict: true);
    }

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

    string Write(string text)
    {
        var file = Path.Combine(_folder, "77.txt");
        File.WriteAllText(file, text);
        return file;
    }
}
