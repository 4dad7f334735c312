/*
 * Turns the XML text for one kind of pet into its skills by id, each with the steps of the
 * attacking side and of the side that is hit. Reading goes down from skill to side, action and
 * effect, and Try stands around a skill, an action and an effect alike. A value that can't be read
 * therefore costs only the smallest of these around it, and the log names that one. NodeAttributes
 * supplies the defaults for what is absent.
 */
using System.Xml;
using System.Xml.Linq;

namespace Game.Battle;

/// <summary>Reads the animations of all skills that a kind of pet has.</summary>
static class SkillConfigReader
{
    /// <param name="key">Names the file in the log, which gets a line for everything that can't be read.</param>
    public static Dictionary<int, SkillConfigInfo> Read(string key, string text)
    {
        var skills = new Dictionary<int, SkillConfigInfo>();
        try
        {
            // Descendants also finds a skill inside another one; it is passed over here because
            // ReadSide has already given its steps to the outer skill. When two skills have the
            // same id, the later one wins.
            foreach (var element in PlainXml.Parse(text).Descendants("skill"))
                if (element.Ancestors("skill").Any())
                    Log.Error($"Skill animations {key}: a skill stands inside another one, which gets its steps");
                else if (Try(key, element, ReadSkill) is { } skill)
                    skills[skill.Id] = skill;
        }
        catch (XmlException error)
        {
            // Parsing fails before the first skill is stored, so the result is empty, and
            // BattleConfigManager doesn't keep an empty result but reads the text again next time.
            Log.Error($"Skill animations {key}: {error.Message}");
        }
        return skills;

        SkillConfigInfo ReadSkill(XElement element) =>
            new(new NodeAttributes(element).Int("id"), ReadSide(key, element, "attack"), ReadSide(key, element, "injure"));
    }

    /// <summary>
    /// Several elements of one side are joined in document order. OfType drops the nulls of actions
    /// that failed or have an unknown type.
    /// </summary>
    static List<BaseActionNode> ReadSide(string key, XElement skill, string side) =>
        [.. skill.Descendants(side).Elements("action").Select(element => Try(key, element, action => ReadAction(key, action))).OfType<BaseActionNode>()];

    static BaseActionNode? ReadAction(string key, XElement element)
    {
        var node = new NodeAttributes(element);
        // ToList reads the effects here and now, each in its own Try, so a bad effect is lost
        // alone, while a bad number of the action itself loses the action with all its effects.
        var effects = element.Elements("effect").Select(effect => Try(key, effect, ReadEffect)).OfType<BaseEffectNode>().ToList();
        return node.Text("type") switch
        {
            "normal" => new NormalActionNode(node.Text("name"), effects, node.Float("delayTime")),
            "move" => new MoveActionNode(node.Text("name"), effects, node.Float("time"), node.Float("distance"), node.Flag("center"), node.Vector("rotate")),
            "moveBack" => new MoveBackActionNode(node.Text("name"), effects, node.Float("time"), node.Vector("rotate")),
            _ => null,
        };
    }

    static BaseEffectNode? ReadEffect(XElement element)
    {
        var node = new NodeAttributes(element);
        // Read before the type is looked at, so a wrong time drops an effect of whatever type. An
        // unknown type throws as well, to get its line in the log from Try.
        var playTime = node.Float("playTime");
        return node.Text("type") switch
        {
            "normal" => ReadNormal(node, playTime),
            "takeDamage" => new TakeDamageEffectNode(playTime),
            "showInjure" => new ShowInjureEffectNode(playTime),
            "screenShake" => new ScreenShakeEffectNode(playTime, node.Float("delayTime"), node.Int("power")),
            "hide" => new HideEffectNode(playTime, node.Float("delayTime")),
            "bodyShift" => new BodyShiftEffectNode(playTime, node.Int("aspect"), node.Float("distance"), node.Float("time")),
            "camera" => new CameraEffectNode(playTime, node.Text("name"), node.Flag("follow")),
            "ghost" => new GhostEffectNode(playTime, node.Float("delayTime"), node.Float("gapFrame"), node.Float("trailingDelayTime"), node.Float("scale"),
                node.Text("color"), node.Float("alpha"), node.Text("blendMode")),
            "trail" => new TrailEffectNode(playTime, node.Float("delayTime", 3), node.Text("matName", "weaponTrail01"), node.Text("color", "FFFFFF"),
                node.Float("alpha", 1), node.Float("trailTime", 0.3f), node.Text("mountTrailStart"), node.Text("mountTrailEnd")),
            "sound" or "bodyShake" => new SilentEffectNode(playTime),
            var other => throw new FormatException($"\"{other}\" is no kind of effect"),
        };
    }

    /// <summary>
    /// Scale is a whole percentage: 150 gives 1.5, and 0 or none gives 1. A flight time of 0 or
    /// none becomes one second, and the flight's attributes are read only when "fly" is true.
    /// </summary>
    static NormalEffectNode ReadNormal(NodeAttributes node, float playTime) => new(
        playTime, node.Text("name"), node.Float("delayTime"), Place(node.Int("target")), node.Text("mount"), node.Flag("loop"), node.Int("loopCount"),
        node.Flag("follow"), node.Int("scale") is not 0 and var percent ? percent / 100f : 1, node.Vector("off"), node.Vector("rot"),
        node.Flag("fly")
            ? new EffectFlight(Place(node.Int("flyTarget")), node.Text("flyMount"), node.Float("flyTime") is not 0 and var time ? time : 1, node.Vector("flyOff"))
            : null);

    /// <summary>
    /// The numbers in the files are the order of EffectPlace, so 2 is OwnRow; moving its members
    /// would change what the files mean. Any other number, such as 7, becomes Centre.
    /// </summary>
    static EffectPlace Place(int number) => number is >= 0 and <= 3 ? (EffectPlace)number : EffectPlace.Centre;

    /// <summary>What has a wrong number in it is left out, and the rest of the file stays.</summary>
    static T? Try<T>(string key, XElement element, Func<XElement, T?> read) where T : class
    {
        try
        {
            return read(element);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            // Comes from a malformed number or flag, an unknown effect type, or an integer too
            // large for its type. Other exceptions pass through to the caller of Read.
            Log.Error($"Skill animations {key}: {element.Name} is left out: {error.Message}");
            return null;
        }
    }
}
