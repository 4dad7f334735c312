using System.Xml.Linq;

namespace Game.Features.Developers;

/// <summary>A step of a skill's animation or one of its effects, as its file has it.</summary>
public sealed class BattleConfigNode(XElement element)
{
    public const string Action = "action", Effect = "effect";

    const string Turn = "rotateX rotateZ";

    const double FramesPerSecond = 30;

    /// <summary>What can be set, by the node's type. Attributes that are ticked and not written end with "?".</summary>
    static readonly Dictionary<(string Element, string Type), (string Caption, string Fields)> Kinds = new()
    {
        [(Action, "move")] = ("前往移动", $"name time distance center? {Turn}"),
        [(Action, "normal")] = ("动作", "name delayTime"),
        [(Action, "moveBack")] = ("返回", $"name time {Turn}"),
        [(Effect, "camera")] = ("摄像机", "name follow?"),
        [(Effect, "normal")] = ("特效",
            "name delayTime target mount scale loop? loopCount follow? offX offY offZ rotX rotY rotZ fly? flyTarget flyTime flyMount flyOffX flyOffY flyOffZ"),
        [(Effect, "takeDamage")] = ("播放受击", ""),
        [(Effect, "hide")] = ("隐身", "delayTime"),
        [(Effect, "showInjure")] = ("显示伤害效果", ""),
        [(Effect, "screenShake")] = ("震屏", "delayTime power"),
        [(Effect, "ghost")] = ("残影", "delayTime gapFrame trailingDelayTime scale color alpha blendMode"),
        [(Effect, "trail")] = ("拖尾", "delayTime matName color alpha trailTime mountTrailStart mountTrailEnd"),
        [(Effect, "sound")] = ("音效", "sound volume"),
        [(Effect, "bodyShift")] = ("身体移动", "aspect distance time"),
        [(Effect, "bodyShake")] = ("身体抖动", "delayTime"),
    };

    public bool IsEffect => element.Name == Effect;

    string Type => this["type"];

    public IEnumerable<(string Name, bool IsFlag)> Fields =>
        ((IsEffect ? "playTime " : "") + (Kinds.TryGetValue((element.Name.LocalName, Type), out var kind) ? kind.Fields : ""))
            .Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static entry => (entry.TrimEnd('?'), entry.EndsWith('?')));

    /// <summary>"" stands for the usual value, which is not written.</summary>
    public string this[string attribute]
    {
        get => (string?)element.Attribute(attribute) ?? "";
        set => element.SetAttributeValue(attribute, value == "" ? null : value);
    }

    /// <summary>Frames of a timeline as seconds. Nothing in this client counts in frames.</summary>
    public static float ChangeTime(float time) => (float)Math.Round(time / FramesPerSecond, 3);

    public string getLabel() => Kinds.TryGetValue((element.Name.LocalName, Type), out var kind)
        ? I18nMessagesManager.gettext(kind.Caption) + (this["name"] is { Length: > 0 } name ? " " + name : "")
        : Type;
}
