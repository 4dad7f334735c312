using System.Numerics;
using Game.UI;
using Game.World;

namespace Game.Features.Maps;

/// <content>How far the hero is from the treasure, and which way it lies. The nearer he comes, the faster its picture pulses.</content>
public sealed partial class TreasureController
{
    /// <summary>From how many metres beside the spot on, what the player reads, and the seconds of a pulse.</summary>
    static readonly (float Beyond, string Text, float Pulse)[] Bands =
        [(45, "距藏宝点 很远", 15), (20, "距藏宝点 较远", 10), (10, "距藏宝点 较近", 5), (0, "距藏宝点 很近", 2)];

    public bool SameScene() => _treasure is { } treasure && WorldManager.Instance.worldModel?.sceneDto?.id == treasure.sceneId;

    /// <summary>The hero is where the treasure can be looked for.</summary>
    public bool CheckScene() => SameScene() && Hero is not null && LayerManager.getWorldCamera() is not null;

    /// <summary>Tells how near he is.</summary>
    /// <returns>False when he has arrived.</returns>
    public bool CheckDistance(Vector3 hero)
    {
        var distance = DistanceTo(hero) - _treasure!.radius;
        foreach (var (beyond, text, pulse) in Bands)
            if (distance > beyond)
            {
                NameScene();
                Tell(text, pulse);
                return true;
            }
        _treasureSceneName.Text = I18nMessagesManager.gettext("挖宝");
        Tell("已到达藏宝点", 0.2f);
        return false;
    }

    /// <summary>The turn that brings an arrow from pointing down to pointing at the treasure.</summary>
    public static float CalcAngle(Vector3 hero, Vector3 treasure)
    {
        var (from, to) = (GetScreenPoint(hero), GetScreenPoint(treasure));
        return MathF.Atan2(from.X - to.X, from.Y - to.Y) * 57.29578f + 180;
    }

    /// <summary>In pixels from the upper left corner.</summary>
    public static Vector2 GetScreenPoint(Vector3 place)
    {
        var seen = LayerManager.getWorldCamera()!.ToViewport(place);
        // What lies behind the camera is seen the wrong way round.
        var share = seen.Z < 0 ? -new Vector2(seen.X, seen.Y) : new Vector2(seen.X, seen.Y);
        return new Vector2(share.X, 1 - share.Y) * GameLoop.Current.Screen.Size;
    }

    public void PlayerAnimation(float duration)
    {
        if (!_customAnimation.Enabled)
            _customAnimation.PlayForward();
        _customAnimation.Duration = duration;
    }

    public void CancelAnimation()
    {
        if (!_customAnimation.Enabled)
            return;
        _customAnimation.PlayForward();
        _customAnimation.Restart();
        _customAnimation.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (!CheckScene())
        {
            // He may have jumped away from the very spot.
            NameScene();
            CancelAnimation();
            _treasureGuide.Hide();
            return;
        }
        var hero = Hero!.Position;
        var isOnHisWay = CheckDistance(hero);
        onTreasureAngleUpdate?.Invoke(CalcAngle(hero, new Vector3(_treasure!.x, hero.Y, _treasure.y)), isOnHisWay);
    }

    float DistanceTo(Vector3 hero) => Vector2.Distance(new(hero.X, hero.Z), new(_treasure!.x, _treasure.y));

    void Tell(string text, float pulse)
    {
        onTreasureDistanceDescriptionNotify?.Invoke(I18nMessagesManager.gettext(text));
        PlayerAnimation(pulse);
    }
}
