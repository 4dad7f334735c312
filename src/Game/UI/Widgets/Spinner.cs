using System.Numerics;

namespace Game.UI;

static class Spinner
{
    const float DegreesPerSecond = -630;

    /// <summary>Turns a circle on by a frame; it goes on while the game is held.</summary>
    public static void Spin(this Sprite circle) =>
        circle.Node.LocalAngles += new Vector3(0, 0, DegreesPerSecond * GameLoop.Current.Clock.RealDelta);
}
