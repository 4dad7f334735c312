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

    /// <summary>Whoever stands so near is to be known by his name: it may rise so much higher.</summary>
    const float Beside = 6, MostBeside = 0.2f;

    /// <summary>Titles leave so much of the picture to another player's name, and more before they come back; parts of its height.</summary>
    const float Room = 0.12f, RoomAgain = 0.14f;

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
            var (place, before) = (camera.ToScreen(name.Home), _taken.Count);
            player?.HasTitle = titles++ < Titles && HasRoom(name, place, camera, player.HasTitle ? Room : RoomAgain);
            var (spot, scale) = (new Vector2(place.X, place.Y), perMetre / place.Z);
            var letters = place.Z > 0 ? AreaOf(name.Node.FindChild("Table") ?? name.Node, name, spot, scale) : default;
            name.Lift = Rise(name, letters, spot, scale);
            if (player is { IsOwn: true })
                continue;
            var distance = Vector3.Distance(name.Home, here);
            player?.IsCrowded = !player.IsOfFriend && name.Lift - (distance < Beside ? MostBeside : 0) > (player.IsCrowded ? Again : Most);
            var isUnread = player is { IsCrowded: true } || _taken.Count > before && IsCovered(name, spot, scale);
            // The player looks for his friends, and for those who have a mission for him.
            var isWanted = player?.IsOfFriend ?? name.Node.Parent?.Get<NpcNameAndMissionMark>()?.Mark is not null;
            name.Clarity = isUnread ? 0 : isWanted ? 1 : Math.Clamp((GoneFrom - distance) / (GoneFrom - FadesFrom), 0, 1);
            if (name.Clarity == 0)
                _taken.RemoveRange(before, _taken.Count - before);
        }
    }

    /// <summary>No other player's name is where a title would push it away.</summary>
    bool HasRoom(FloatingName name, Vector3 place, Camera camera, float share)
    {
        var room = share * GameLoop.Current.Screen.Height;
        foreach (var other in Names)
            if (other != name && other.Node.Parent?.Get<PlayerNameAndTitle>() is not null && camera.ToScreen(other.Home) is { Z: > 0 } its
                && MathF.Abs(its.X - place.X) < 2 * room && MathF.Abs(its.Y - place.Y) < room)
                return false;
        return true;
    }

    /// <summary>It can't be read. The title or mark above it may go on below the main screen.</summary>
    bool IsCovered(FloatingName name, Vector2 place, float scale)
    {
        var text = name.Node.FindChild("Table") ?? name.Node.GetBelow<Label>()?.Node ?? name.Node;
        var (low, high) = AreaOf(text, name, place with { Y = place.Y + name.Lift * scale }, scale);
        return _hud.Covers(low, high);
    }

    /// <summary>What a part of the name takes of the picture, in pixels.</summary>
    static (Vector2 Low, Vector2 High) AreaOf(SceneObject part, FloatingName name, Vector2 place, float scale)
    {
        var (bounds, size) = (part.BoundsOfWidgets(name.Node), name.Node.WorldScale.X * scale);
        return bounds.IsEmpty ? (place, place) : (place + new Vector2(bounds.Min.X, bounds.Min.Y) * size, place + new Vector2(bounds.Max.X, bounds.Max.Y) * size);
    }

    /// <summary>Takes the lowest room above somebody's head. The marks above a player's name need none: others are read before them.</summary>
    float Rise(FloatingName name, (Vector2 Low, Vector2 High) letters, Vector2 place, float scale)
    {
        var (low, high) = letters;
        if (low == high)
            return 0;
        if (name.Node.FindChild("TitlePanel") is { Active: true } title)
        {
            var above = AreaOf(title, name, place, scale);
            (low, high) = (Vector2.Min(low, above.Low), Vector2.Max(high, above.High));
        }
        high.Y += Gap;
        var lift = 0f;
        for (var i = 0; i < _taken.Count; i++)
        {
            var other = _taken[i];
            if (low.X >= other.High.X || high.X <= other.Low.X || low.Y + lift >= other.High.Y || high.Y + lift <= other.Low.Y)
                continue;
            var higher = other.High.Y - low.Y;
            // Touching is no overlap, whatever rounding says.
            if (higher <= lift)
                continue;
            lift = higher;
            // Up there may be another one.
            i = -1;
        }
        _taken.Add((low with { Y = low.Y + lift }, high with { Y = high.Y + lift }));
        return lift / scale;
    }
}
