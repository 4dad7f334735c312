using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Materials for meshes that show a picture of an atlas; all that show the same one share it.</summary>
static class PictureMaterials
{
    static readonly ConditionalWeakTable<AtlasSprite, Material> Known = [];

    public static Material For(AtlasSprite picture) => Known.GetValue(picture, Make);

    static Material Make(AtlasSprite picture)
    {
        var material = new Material(picture.Name, "Ondrix/Ondrix_Alpha");
        var (area, size) = (picture.Area, picture.Atlas.Texture.Size);
        material.SetTexture("_MainTex", picture.Atlas.Texture);
        material.SetColour("_MainTex_Place", new Vector4(area.Width / size.X, area.Height / size.Y, area.X / size.X, area.Y / size.Y));
        return material;
    }
}
