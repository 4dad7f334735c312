using System.Numerics;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>
/// Takes the battle's camera as near to the fighters as they all fit between the panels of the interface. Its clip only says from
/// which side they are seen.
/// </summary>
public sealed class StageView : Component
{
    /// <summary>What the interface leaves free, in halves of the picture from its middle.</summary>
    const float Left = -0.66f, Right = 0.82f, Bottom = -0.64f, Top = 0.66f;

    /// <summary>Over the winners' heads it says that they have won.</summary>
    const float WinnersTop = 0.4f;

    /// <summary>By how much room they need: how high they are, and how far they reach to each side.</summary>
    static readonly (float Height, float Reach)[] Bodies = [(1.35f, 0.6f), (2.5f, 1.1f), (3.7f, 1.4f)];

    public required Camera Camera { get; init; }

    public required BattleController Battle { get; init; }

    /// <summary>Whose row is looked at, or both; null while the camera is about something else.</summary>
    public Side? Shown
    {
        get;
        set
        {
            field = value;
            Node.LocalScale = Vector3.One;
        }
    }

    protected override void OnLateUpdate()
    {
        if (Shown is not { } side || !Camera.IsAlive())
            return;
        var high = MathF.Tan(Camera.FieldOfView * MathF.PI / 360);
        var wide = high * Camera.Aspect;
        var highest = side == Side.Player ? WinnersTop : Top;
        var (turn, place) = (Camera.Node.LocalRotation, Camera.Node.LocalPosition);
        var back = Quaternion.Conjugate(turn);
        var eye = Vector3.Transform(place, back);
        // How far the fighters stick out of each side of the picture if the eye is in the middle of the stage.
        float left = float.MinValue, right = left, bottom = left, top = left;
        foreach (var unit in Battle.Units.GetMonsterList(true, side, true))
        {
            var (height, reach) = Bodies[Math.Clamp(unit.GetUnit(), 1, 3) - 1];
            var foot = Vector3.Transform(unit.originPosition, back);
            var head = Vector3.Transform(unit.originPosition + new Vector3(0, height, 0), back);
            left = MathF.Max(left, Left * wide * foot.Z - foot.X + reach);
            right = MathF.Max(right, foot.X + reach - Right * wide * foot.Z);
            bottom = MathF.Max(bottom, Bottom * high * foot.Z - foot.Y);
            top = MathF.Max(top, head.Y - highest * high * head.Z);
        }
        if (left == float.MinValue)
            return;
        // An opponent behind his pets watches only, so the buttons may cover his sleeve.
        if (side != Side.Player && Battle.Units.GetHero(Side.Enemy) is { } opponent)
        {
            var stand = Vector3.Transform(opponent.Node.Position, back);
            right = MathF.Max(right, stand.X - Right * wide * stand.Z);
        }
        // And how much that shrinks for each time that the clip's own distance is taken.
        var (byLeft, byRight) = (Left * wide * eye.Z - eye.X, eye.X - Right * wide * eye.Z);
        var (byBottom, byTop) = (Bottom * high * eye.Z - eye.Y, eye.Y - highest * high * eye.Z);
        var distance = MathF.Max((left + right) / (byLeft + byRight), (bottom + top) / (byBottom + byTop));
        // In the middle from side to side, and as low as they may stand: there is more to see above them than below.
        var aside = (right - distance * byRight + distance * byLeft - left) / 2;
        Node.LocalScale = new Vector3(distance);
        Node.Position = Vector3.Transform(new Vector3(aside, distance * byBottom - bottom, 0), turn);
    }
}
