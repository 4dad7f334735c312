using System.Numerics;

namespace Game.World;

/// <summary>The mark over the hero, between two ornaments that turn.</summary>
public sealed class HeroTopSprite : Component
{
    /// <summary>In each frame.</summary>
    const float Degrees = 3;

    [FromFile] public SceneObject zzLeft;
    [FromFile] public SceneObject zzRight;
    [FromFile] public Sprite pictureSprite;

    public void ChangePictureSprtie(string spriteName) => pictureSprite.SpriteName = spriteName;

    protected override void OnUpdate()
    {
        zzLeft.LocalAngles -= new Vector3(0, 0, Degrees);
        zzRight.LocalAngles += new Vector3(0, 0, Degrees);
    }
}
