using Game.Assets;
using Game.UI;

namespace Game.World;

/// <summary>Lays a colour over the whole picture of the world: one that the map asks for, and a white flash.</summary>
public sealed class CameraMask : Component
{
    const string Masks = "Prefabs/Effect/CameraMask";
    const float Clear = 0.01f, FlashAlpha = 0.5f, FadeSpeed = 0.9f;

    static readonly Colour Flash = new(0.7f, 0.7f, 0.7f);

    float _whiteAlpha;

    [FromFile] public MeshRenderer mask_1;
    [FromFile] public MeshRenderer mask_2;
    [FromFile] public MeshRenderer mask_white;

    /// <summary>The masks before the world's camera; null while there is no world.</summary>
    public static CameraMask? Instance
    {
        get
        {
            if (LayerManager.getWorldCamera()?.Node is not { } camera)
                return null;
            return camera.GetBelow<CameraMask>()
                ?? (ResourcePoolManager.Instance.SpawnUIPrefab(Masks) is { } template ? camera.AddChild(template).Get<CameraMask>() : null);
        }
    }

    /// <summary>Gives the scene the colour of its map at this time of day; without one it has none.</summary>
    public static void TintScene(RenderSettingInfo? setting)
    {
        if (setting is null || setting.camerMaskColor.A < Clear)
            LayerManager.getWorldCamera()?.Node.GetBelow<CameraMask>()?.HideAll();
        else
            Instance?.SetCameraMark(setting.camerMaskType, setting.camerMaskColor);
    }

    public void HideAll() => mask_1.Node.Active = mask_2.Node.Active = false;

    /// <param name="markIndex">1 for the first mask, anything else for the second.</param>
    public void SetCameraMark(int markIndex, Colour maskColor)
    {
        HideAll();
        if (maskColor.A < Clear)
            return;
        var mask = markIndex == 1 ? mask_1 : mask_2;
        mask.Node.Active = true;
        Tint(mask, maskColor);
    }

    /// <summary>For a blow that strikes hard; it fades by itself.</summary>
    public void ShowWhite()
    {
        mask_white.Node.Active = true;
        FadeTo(FlashAlpha);
    }

    public void HideWhite() => mask_white.Node.Active = false;

    protected override void OnUpdate()
    {
        if (!mask_white.Node.Active)
            return;
        FadeTo(Math.Max(0, _whiteAlpha - FadeSpeed * Clock.Delta));
        if (_whiteAlpha == 0)
            HideWhite();
    }

    void FadeTo(float alpha)
    {
        _whiteAlpha = alpha;
        Tint(mask_white, Flash with { A = alpha });
    }

    static void Tint(MeshRenderer mask, Colour colour) => mask.Material?.SetColour("_TintColor", colour);
}
