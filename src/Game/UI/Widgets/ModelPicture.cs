using System.Numerics;
using Game.Assets;

namespace Game.UI;

/// <summary>
/// Shows a pet or a hero alive in the texture widget of its node. A screen file says
/// <c>&lt;texture name="petView" component="ModelPicture" size="400,300"/&gt;</c>, and code calls one of the operations.
/// </summary>
public sealed class ModelPicture : Component
{
    const string View = "Prefabs/Module/ModelView/ModelPrefabView";

    /// <summary>Twice the pixels that the widget covers make smooth edges; slow devices stop at so many.</summary>
    const float Smooth = 2, FullPixels = 2048 * 2048, LightPixels = 400_000;

    ModelViewController? _view;

    TextureWidget Picture => Node.Get<TextureWidget>()!;

    public void ShowPet(Pet pet) => Open()?.ShowPet(pet, Refresh);

    public void ShowNpc(Npc npc) => Open()?.ShowNpc(npc.style, Refresh);

    /// <param name="gender">Of <see cref="QVPlayerDto"/>.</param>
    /// <param name="dress">Null for the hero's own clothes.</param>
    public void ShowHero(int gender, PlayerDressDto? dress) => Open()?.ShowHero(gender, dress, Refresh);

    /// <summary>Shows a hero on his mount.</summary>
    public void ShowRider(int gender, PlayerDressDto? dress, Pet pet, PetMount mount) => Open()?.ShowRider(gender, dress, pet, mount, Refresh);

    /// <inheritdoc cref="ModelViewController.TurnBy"/>
    public void TurnBy(float angle)
    {
        if (_view.IsAlive())
            _view.TurnBy(angle);
    }

    public void Clear()
    {
        if (_view.IsAlive())
            _view.Clear();
        Picture.Texture = null;
    }

    /// <summary>Nobody is painted while the screen is hidden.</summary>
    protected override void OnEnabled() => Run(true);

    protected override void OnDisabled() => Run(false);

    protected override void OnLateUpdate()
    {
        if (Picture.Texture is not null)
            Refresh();
    }

    protected override void OnDestroyed()
    {
        if (!_view.IsAlive())
            return;
        _view.Clear();
        _view.Node.Destroy();
    }

    /// <summary>Fits the picture to the widget's size in the window.</summary>
    void Refresh()
    {
        var scale = Node.Parent!.WorldScale * (Smooth * GameLoop.Current.Screen.Height / 2f);
        var pixels = Picture.Size * new Vector2(scale.X, scale.Y);
        var most = GameLoop.Current.Get<DrawSystem>().Painting == Painting.Light ? LightPixels : FullPixels;
        pixels *= MathF.Min(1, MathF.Sqrt(most / (pixels.X * pixels.Y)));
        _view!.SetPictureSize(Math.Max(1, (int)pixels.X), Math.Max(1, (int)pixels.Y));
        Picture.Texture = _view.GetRenderTexture();
    }

    ModelViewController? Open()
    {
        Picture.Texture = null;
        if (!_view.IsAlive() && ResourcePoolManager.Instance.SpawnUIPrefab(View) is { } template)
        {
            var stage = template.Copy();
            stage.SurvivesSceneLoads = true;
            _view = stage.Get<ModelViewController>();
        }
        return _view;
    }

    void Run(bool isOn)
    {
        if (_view.IsAlive())
            _view.Node.Active = isOn;
    }
}
