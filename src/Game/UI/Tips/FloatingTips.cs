using Game.Assets;

namespace Game.UI;

/// <summary>Shows what the player is told: gains and news as banners, anything else as lines that float over the whole interface.</summary>
public sealed class FloatingTips
{
    /// <summary>More than fits on the screen.</summary>
    const int LongestTip = 300;

    readonly Dictionary<string, double> _withdrawn = [];
    HudText? _text;

    static FloatingTips Current => Lifetime.Get<FloatingTips>();

    static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>Until then only banners appear.</summary>
    public static void Setup()
    {
        // It outlives a logout.
        if (!Current._text.IsAlive() && ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/HUDText/HUDText") is { } template)
            Current._text = HudTextRoot.Current?.Node.AddChild(template).GetBelow<HudText>();
    }

    /// <inheritdoc cref="TipManager.Told"/>
    public static void Show(string tip, MessageRank rank, Colour? colour)
    {
        if (rank == MessageRank.Loss)
            ProxyQuestionModule.ShowRedTips(tip);
        else if (rank != MessageRank.Refusal && colour is null)
            ProxyQuestionModule.ShowGreenTips(tip, rank);
        else if (Current._text is { IsDestroyed: false } text)
        {
            var since = Now;
            MessageColumn.Show(rank, () => Current._withdrawn.TryGetValue(tip, out var end) && end >= since
                ? null
                : Make(text, tip.Length > LongestTip ? tip[..LongestTip] + "…" : tip, colour));
        }
    }

    /// <inheritdoc cref="TipManager.Withdrawn"/>
    public static void Withdraw(string tip)
    {
        // It may still wait for its turn.
        Current._withdrawn[tip] = Now;
        foreach (var line in Current._text is { IsDestroyed: false, Node: var lines } ? lines.Children : [])
            if (line.Active && line.GetBelow<Label>()?.Text == tip)
                line.Destroy();
    }

    /// <param name="colour">A refusal has none: its ground is red, as a red text would be hard to read.</param>
    static SceneObject? Make(HudText text, string tip, Colour? colour)
    {
        if (text.IsDestroyed || text.Node.FindChild(colour is null ? "RedTip" : "Tip") is not { } model)
            return null;
        var node = model.Copy(text.Node, "Line");
        var label = node.GetBelow<Label>()!;
        (label.Text, label.Colour) = (tip, colour ?? label.Colour);
        node.Active = true;
        return node;
    }
}
