/*
 * Turns a fighter's index within its side into a place on the ground: rows are centred on x = 0,
 * and the two sides lie mirrored along z, players at the negative end.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Where the fighters of a side stand: up to three in front, the others behind them.</summary>
public static class SorcenBattleFormationCalculator
{
    const int FrontSize = 3;
    const float Front = 4.8f, Apart = 1.25f;

    public static Vector3 GetUnitPosition(SorcenBattleSide side, int index, int count)
    {
        var direction = side == SorcenBattleSide.Player ? -1 : 1;
        if (count < 2)
            return new Vector3(0, 0, Front * direction);
        var front = Math.Min(count, FrontSize);
        var isInFront = index < front;
        var (place, row) = isInFront ? (index, front) : (index - front, count - front);
        // Of five, index 3 is the first in a back row of two: x = 0 - 1.25 / 2 = -0.625, and z =
        // 6.05 for an enemy.
        return new Vector3(Apart * place - Apart * (row - 1) / 2, 0, (isInFront ? Front : Front + Apart) * direction);
    }

    public static Quaternion GetUnitRotation(SorcenBattleSide side) =>
        side == SorcenBattleSide.Enemy ? SceneObject.FromAngles(new Vector3(0, 180, 0)) : Quaternion.Identity;
}
