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

    /// <summary>Over the winners' heads it says that they have won. The topmost may be the player's own, on a great pet.</summary>
    const float WinnersTop = 0.4f, PlayerHeight = 1.8f;

    /// <summary>Who chooses among a row sees it above what is asked of him. The larger they are, the more of the picture they may fill.</summary>
    const float AboveWords = -0.5f;

    static readonly float[] TopOfChoice = [0.24f, 0.42f, 0.56f];

    /// <summary>
    /// While commands are given, who is farther from the eye than the middle of his row comes forward by this share of the way, in so many
    /// seconds: those before him would hide him.
    /// </summary>
    const float Forward = 0.45f, ForwardTime = 0.3f;

    /// <summary>By how much room they need: how high they are, and how far they reach at least to each side.</summary>
    static readonly (float Height, float Reach)[] Bodies = [(1.35f, 0.6f), (2.5f, 1.1f), (3.7f, 1.4f)];

    float _forward;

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

    protected override void OnDisabled() => BringForward(0);

    protected override void OnLateUpdate()
    {
        var goal = Shown == Side.None && !Battle.isInBattle ? Forward : 0;
        if (_forward != goal)
            BringForward(Math.Clamp(goal, _forward - Clock.Delta * Forward / ForwardTime, _forward + Clock.Delta * Forward / ForwardTime));
        if (Shown is not { } side || !Camera.IsAlive())
            return;
        if (Fit(side, Camera.Node.LocalRotation, Camera.Node.LocalPosition, 0, Bottom, side == Side.Player ? WinnersTop : Top) is var (middle, distance))
            (Node.LocalScale, Node.Position) = (new Vector3(distance), middle);
    }

    void BringForward(float share)
    {
        _forward = share;
        foreach (var side in (ReadOnlySpan<Side>)[Side.Player, Side.Enemy])
        {
            // Nobody hides the last one.
            var own = Battle.Units.GetMonsterList(true, side, false).Count > 1 ? share : 0;
            // Also those behind the field, who may be called into it.
            foreach (var unit in Battle.Units.GetMonsterList(side, true))
                unit.Forwardness = own;
        }
    }

    /// <summary>Where the camera has to be to see all of a row, with its eyes turned like this.</summary>
    public Vector3? PlaceBefore(Side side, Quaternion turn)
    {
        var place = Vector3.Transform(-Vector3.UnitZ, turn);
        var size = BattlePositionCalculator.GetMaxStrikerMonsterShape(Battle.Units, side);
        return Fit(side, turn, place, 0.8f, AboveWords, TopOfChoice[Math.Clamp(size, 1, 3) - 1]) is var (middle, distance) ? middle + place * distance : null;
    }

    /// <param name="place">Of the camera, before it moves to fit.</param>
    /// <param name="length">How far they reach towards it, for each metre to a side: they look at it where the player chooses among them.</param>
    /// <returns>Around which point it should be, and how many times as far away from it; null when nobody is there.</returns>
    (Vector3 Middle, float Distance)? Fit(Side side, Quaternion turn, Vector3 place, float length, float lowest, float highest)
    {
        var high = MathF.Tan(Camera.FieldOfView * MathF.PI / 360);
        var wide = high * Camera.Aspect;
        var back = Quaternion.Conjugate(turn);
        var eye = Vector3.Transform(place, back);
        // How far the fighters stick out of each side of the picture if the eye is in the middle of the stage.
        float left = float.MinValue, right = left, bottom = left, top = left;
        foreach (var unit in Battle.Units.GetMonsterList(true, side, true))
        {
            var (height, reach) = Bodies[Math.Clamp(unit.GetUnit(), 1, 3) - 1];
            (height, reach) = (height * unit.Node.LocalScale.Y, MathF.Max(reach, unit.Reach) * unit.Node.LocalScale.Y);
            if (Shown == Side.Player && Battle.Units.GetHero(unit.side) is { Rides: true, Node.Position.Y: var seat })
                height = seat + PlayerHeight;
            var foot = Vector3.Transform(unit.originPosition, back);
            var head = Vector3.Transform(unit.originPosition + new Vector3(0, height, 0), back);
            left = MathF.Max(left, Left * wide * foot.Z - foot.X + reach);
            right = MathF.Max(right, foot.X + reach - Right * wide * foot.Z);
            var paw = Vector3.Transform(unit.originPosition + unit.Node.Forward * (reach * length), back);
            bottom = MathF.Max(bottom, lowest * high * paw.Z - paw.Y);
            top = MathF.Max(top, head.Y - highest * high * head.Z);
        }
        if (left == float.MinValue)
            return null;
        // An opponent behind his pets watches only, so the buttons may cover his sleeve.
        if (side != Side.Player && Battle.Units.GetHero(Side.Enemy) is { } opponent)
        {
            var stand = Vector3.Transform(opponent.Node.Position, back);
            right = MathF.Max(right, stand.X - Right * wide * stand.Z);
        }
        // And how much that shrinks for each time that the clip's own distance is taken.
        var (byLeft, byRight) = (Left * wide * eye.Z - eye.X, eye.X - Right * wide * eye.Z);
        var (byBottom, byTop) = (lowest * high * eye.Z - eye.Y, eye.Y - highest * high * eye.Z);
        var distance = MathF.Max((left + right) / (byLeft + byRight), (bottom + top) / (byBottom + byTop));
        // In the middle from side to side, and as low as they may stand: there is more to see above them than below.
        var aside = (right - distance * byRight + distance * byLeft - left) / 2;
        return (Vector3.Transform(new Vector3(aside, distance * byBottom - bottom, 0), turn), distance);
    }
}
