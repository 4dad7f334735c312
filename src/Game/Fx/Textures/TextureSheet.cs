using System.Numerics;

namespace Game.Fx;

/// <summary>
/// Moves textures over surfaces. The settings of effects count a texture's height from its lower edge, the engine counts
/// from the upper one.
/// </summary>
static class TextureSheet
{
    /// <summary>Where a place in the texture comes to lie.</summary>
    public static Vector2 Move(Vector2 place, Vector2 offset, Vector2 tiling) => place * tiling + Down(offset, tiling);

    /// <summary>Sets a matrix such as "_TexMatrix", which brings a place on the surface to one in the texture.</summary>
    public static void SetPlace(this Material material, string matrix, Vector2 offset, Vector2 tiling)
    {
        var down = Down(offset, tiling);
        material.SetMatrix(matrix, Matrix4x4.CreateScale(tiling.X, tiling.Y, 1) * Matrix4x4.CreateTranslation(down.X, down.Y, 0));
    }

    public static void SetOffsetUp(this Material material, string texture, Vector2 offset) =>
        material.SetOffset(texture, Down(offset, material.GetTiling(texture)));

    static Vector2 Down(Vector2 offset, Vector2 tiling) => offset with { Y = 1 - tiling.Y - offset.Y };
}
