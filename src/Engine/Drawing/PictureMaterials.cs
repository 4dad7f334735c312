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
        material.SetPicture("_MainTex", picture);
        return material;
    }
}
