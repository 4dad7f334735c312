using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>
/// Keeps the names over people's heads from lying on each other: whoever is nearer to the hero has the first choice. Names of
/// people far away fade, and so do those that the main screen would cover.
/// </summary>
public sealed class NameLayout : Component
{
    /// <summary>Frames between two looks.</summary>
    const int Period = 5, HudPeriod = 30;

    /// <summary>The hero and the three next to him show their titles.</summary>
    const int Titles = 4;

    /// <summary>Other players' names that would have to rise higher give way, and come back when they have room again.</summary>
    const float Most = 0.55f, Again = 0.35f;

    /// <summary>In metres from the hero.</summary>
    const float FadesFrom = 18, GoneFrom = 22;

    /// <summary>Between two names, in pixels: letters and their outlines reach a little beyond the line.</summary>
    const float Gap = 3;

    readonly List<(Vector2 Low, Vector2 High)> _taken = [];
    readonly HudRoom _hud = new();

    public List<FloatingName> Names { get; } = [];

    protected override void OnLateUpdate()
    {
        if (Clock.Frame % Period != 0 || LayerManager.getWorldCamera() is not { } camera || WorldManager.Instance.GetHeroView() is not { } hero)
            return;
        var (here, titles) = (hero.Position, 0);
        Names.Sort((one, other) => Vector3.DistanceSquared(one.Home, here).CompareTo(Vector3.DistanceSquared(other.Home, here)));
        _taken.Clear();
        // It seldom changes.
        if (Clock.Frame % HudPeriod == 0)
            _hud.Look();
        var perMetre = GameLoop.Current.Screen.Height / (2 * MathF.Tan(camera.FieldOfView * MathF.PI / 360));
        foreach (var name in Names)
        {
            var player = name.Node.Parent?.Get<PlayerNameAndTitle>();
            player?.HasTitle = titles++ < Titles;
            var (place, before) = (camera.ToScreen(name.Home), _taken.Count);
            name.Lift = place.Z > 0 ? Rise(name, new Vector2(place.X, place.Y), perMetre / place.Z) : 0;
            if (player is { IsOwn: true })
                continue;
            player?.IsCrowded = !player.IsOfFriend && name.Lift > (player.IsCrowded ? Again : Most);
            var isUnread = player is { IsCrowded: true } || _taken.Count > before && _hud.Covers(_taken[^1].Low, _taken[^1].High);
            // The player looks for his friends, and for those who have a mission for him.
            var isWanted = player?.IsOfFriend ?? name.Node.Parent?.Get<NpcNameAndMissionMark>()?.Mark is not null;
            name.Clarity = isUnread ? 0 : isWanted ? 1 : Math.Clamp((GoneFrom - Vector3.Distance(name.Home, here)) / (GoneFrom - FadesFrom), 0, 1);
            if (name.Clarity == 0)
                _taken.RemoveRange(before, _taken.Count - before);
        }
    }

    /// <summary>Takes the lowest room above somebody's head.</summary>
    float Rise(FloatingName name, Vector2 place, float scale)
    {
        var bounds = name.Node.BoundsOfWidgets();
        if (bounds.IsEmpty)
            return 0;
        var size = name.Node.WorldScale.X * scale;
        var (low, high) = (place + new Vector2(bounds.Min.X, bounds.Min.Y) * size, place + new Vector2(bounds.Max.X, bounds.Max.Y) * size + new Vector2(0, Gap));
        var lift = 0f;
        for (var i = 0; i < _taken.Count; i++)
        {
            var other = _taken[i];
            if (low.X >= other.High.X || high.X <= other.Low.X || low.Y + lift >= other.High.Y || high.Y + lift <= other.Low.Y)
                continue;
            // Touching is no overlap, whatever rounding says.
            if (other.High.Y - low.Y is var above && above <= lift)
                continue;
            lift = above;
            // Up there may be another one.
            i = -1;
        }
        _taken.Add((low with { Y = low.Y + lift }, high with { Y = high.Y + lift }));
        return lift / scale;
    }
}
