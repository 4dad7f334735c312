using Game.Assets;

namespace Game.UI;

/// <summary>Short notices that float over the whole interface. They show a text as it is given.</summary>
public sealed class TipManager
{
    /// <summary>More than fits on the screen.</summary>
    const int LongestTip = 300;

    static readonly Colour Yellow = Colour.Parse("ffeb04");

    HudText? _text;

    static TipManager Current => Lifetime.Get<TipManager>();

    /// <summary>Until then only green tips appear.</summary>
    public static void Setup()
    {
        // It outlives a logout.
        if (!Current._text.IsAlive() && ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/HUDText/HUDText") is { } template)
            Current._text = HudTextRoot.Current?.Node.AddChild(template).GetBelow<HudText>();
    }

    public static void AddColorTip(string? tip, Colour color) => Add(tip, color, "Tip");

    /// <param name="colorStr">"RRGGBB"; anything else is white.</param>
    public static void AddColorTip(string? tip, string? colorStr)
    {
        Colour.TryParse(colorStr, out var colour);
        AddColorTip(tip, colour);
    }

    /// <summary>For refusals and errors. The ground is red, as a red text would be hard to read.</summary>
    public static void AddRedTip(string? tip) => Add(tip, null, "RedTip");

    /// <summary>Tells why a request has failed.</summary>
    public static void ShowError(ErrorResponse error) => AddRedTip(error.message);

    public static void AddWhiteTip(string? tip) => AddColorTip(tip, Colour.White);

    public static void AddYellowTip(string? tip) => AddColorTip(tip, Yellow);

    /// <summary>For success and gains.</summary>
    public static void AddGreenTip(string tip) => AddGreenBgTip(tip);

    public static void AddGreenBgTip(string tips) => ProxyQuestionModule.ShowGreenTips(tips);

    /// <summary>For what others have done or what the hour has brought: it does not disturb a player who reads.</summary>
    public static void AddNews(string tip) => ProxyQuestionModule.ShowGreenTips(tip, MessageRank.News);

    static void Add(string? tip, Colour? colour, string line)
    {
        if (string.IsNullOrEmpty(tip))
            return;
        if (tip.Length > LongestTip)
            tip = tip[..LongestTip] + "…";
        var isRefusal = line == "RedTip";
        Notices.Current.Tell(tip, isRefusal);
        if (Current._text is { IsDestroyed: false } text)
            MessageColumn.Show(isRefusal ? MessageRank.Refusal : MessageRank.Outcome, () => Make(text, line, tip, colour));
    }

    static SceneObject? Make(HudText text, string line, string tip, Colour? colour)
    {
        if (text.IsDestroyed || text.Node.FindChild(line) is not { } model)
            return null;
        var node = model.Copy(text.Node, "Line");
        var label = node.GetBelow<Label>()!;
        (label.Text, label.Colour) = (tip, colour ?? label.Colour);
        node.Active = true;
        return node;
    }
}
