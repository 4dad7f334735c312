using System.Numerics;
using Game.Assets;
using Game.Fx;

namespace Game.UI;

/// <summary>
/// Lets somebody stand before a camera of his own, whose picture a screen shows. Screens use <see cref="ModelPicture"/>,
/// which keeps the picture as sharp as the window allows.
/// </summary>
public sealed class ModelViewController : Component
{
    const int Width = 256, Height = 128;
    const float Tilt = 8, Turn = 160, Room = 1.08f;

    /// <summary>Whoever flies goes up and down, by a share of the height of the picture.</summary>
    const float FlyingRoom = 1.28f, Hover = 0.1f;

    /// <summary>From before it the head of a mount hides its rider, a high one even more; but one sees his face between antlers.</summary>
    const float RiderTurn = 128, HighHeadTurn = 105, AntlersTurn = 166;

    const string Discarding = "/Light/Cutout/12-Discard";
    const ResourcePoolManager.PoolType Pool = ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE;

    /// <summary>Each stands for itself, out of sight of all others.</summary>
    static readonly Vector3 FirstPlace = new(0, -5000, 0), Apart = new(500, 0, 0);

    SceneObject? _petModelObj, _rider;
    SceneObject _shadow = null!;
    RenderTarget? _petRender;
    int _round;
    float _turned, _facing = Turn;

    [FromFile] public Camera camera;
    [FromFile] public SceneObject modelRoot;

    /// <summary>Shows a pet in the look and size of its species.</summary>
    /// <param name="with">Neither this nor the height changes the picture, which is always the same size.</param>
    /// <param name="finishCallback">Gets the picture when the pet is there; never called when it has no model.</param>
    public void SetData(Pet pet, float with, float height, Action<Texture>? finishCallback) => ShowPet(pet, () =>
    {
        SetPictureSize(Width, Height);
        finishCallback?.Invoke(_petRender!.Texture);
    });

    /// <summary>What the camera sees; null until somebody is there.</summary>
    public Texture? GetRenderTexture() => _petRender?.Texture;

    public void ShowPet(Pet pet, Action shown) => Show(ModelPaths.GetPetPrefabPath(pet.style), shown, model =>
    {
        AppUtils.SetPetLook(model, pet.id, scale_: true, displayEff: true, battlePet: true);
        foreach (var part in model.GetAllBelow<SkinnedMeshRenderer>())
            if (part.SharedMaterial is { } material && material.Shader.Name.EndsWith(Discarding, StringComparison.Ordinal))
                material.SetNumber("_Factor", 0.0001f);
    });

    /// <summary>Shows a hero in what he wears.</summary>
    public void ShowHero(int gender, PlayerDressDto? dress, Action shown) =>
        Show(ModelPaths.GetHeroPrefabPath(gender), shown, model => AppUtils.PlayerChangeClothAtGameStart(model, dress, gender));

    /// <summary>Shows a hero in his seat. Both come into the picture together.</summary>
    public void ShowRider(int gender, PlayerDressDto? dress, Pet pet, PetMount mount, Action shown) =>
        Show(ModelPaths.GetCharacterPrefabPath(pet.style), () => Seat(gender, dress, mount, shown), model => AppUtils.SetMountLook(model, pet, mount));

    /// <param name="style">As the tables of people have it.</param>
    public void ShowNpc(string style, Action shown) => Show(ModelPaths.GetCharacterPrefabPath(style), shown, model => AppUtils.SetNpcLook(model, style));

    /// <summary>Turns whoever is shown, and who comes after him, about the vertical axis; in degrees.</summary>
    public void TurnBy(float angle)
    {
        _turned = (_turned + angle) % 360;
        modelRoot.LocalAngles = new Vector3(0, _facing + _turned, 0);
    }

    /// <summary>Takes away whoever is shown or on his way.</summary>
    public void Clear()
    {
        _round++;
        ResourcePoolManager.Instance.Despawn(_rider);
        ResourcePoolManager.Instance.Despawn(_petModelObj);
        _petModelObj = null;
        _rider = null;
        _facing = Turn;
        camera.Enabled = false;
    }

    /// <summary>Makes another picture in place of the last one, unless that is as large.</summary>
    public void SetPictureSize(int width, int height)
    {
        if (_petRender is { } last && (last.Width, last.Height) == (width, height))
            return;
        _petRender?.Free();
        camera.Target = _petRender = new RenderTarget(width, height);
        Aim();
    }

    protected override void OnCreated()
    {
        Node.Position = FirstPlace + Apart * Lifetime.Get<Places>().Take();
        _shadow = MakeShadow();
        Node.SetLayerBelow(Layers.Of("ModelView"));
        camera.LayerMask = Layers.Mask("ModelView");
        // The same at any time of day, with ink where the paper shines through at the edges.
        camera.Look = new SceneLook { Fog = false };
        camera.Background = camera.Look.Ink with { A = 0 };
        camera.Enabled = false;
    }

    protected override void OnDestroyed()
    {
        Clear();
        _petRender?.Free();
        _petRender = null;
    }

    void Show(string path, Action shown, Action<SceneObject> dress)
    {
        Clear();
        var round = _round;
        ResourcePoolManager.Instance.Spawn(ModelPaths.ForPortrait(path), asset =>
        {
            if (asset is not SceneObject model)
                return;
            if (round != _round || !Utility.AddPoolChild(modelRoot, model))
            {
                ResourcePoolManager.Instance.Despawn(model);
                return;
            }
            _petModelObj = model;
            dress(model);
            model.SetLayerBelow(modelRoot.Layer);
            AppUtils.PlayAnimation(AppUtils.AnimationOf(model), "idle");
            Aim();
            camera.Enabled = true;
            shown();
        }, Pool);
    }

    void Seat(int gender, PlayerDressDto? dress, PetMount mount, Action shown)
    {
        var round = _round;
        ResourcePoolManager.Instance.Spawn(ModelPaths.ForPortrait(ModelPaths.GetHeroPrefabPath(gender)), asset =>
        {
            var rider = asset as SceneObject;
            if (round != _round || rider is null || _petModelObj?.FindBelow("Mount_Riding") is not { } seat || !Utility.AddPoolChild(modelRoot, rider))
            {
                ResourcePoolManager.Instance.Despawn(rider);
                // Then the mount is seen without him.
                if (round == _round)
                    shown();
                return;
            }
            _rider = rider;
            _facing = mount.id switch
            {
                Known.PetMount.MushroomBear => HighHeadTurn,
                Known.PetMount.PlumLamb or Known.PetMount.CrescentDeer => AntlersTurn,
                _ => RiderTurn,
            };
            AppUtils.PlayerChangeClothAtGameStart(rider, dress, gender);
            rider.SetLayerBelow(modelRoot.Layer);
            rider.Position = seat.Position;
            rider.GetOrAdd<PlayerRidingPosControl>().Setup(rider, seat);
            AppUtils.PlayAnimation(AppUtils.AnimationOf(rider), AppUtils.PoseOn(mount));
            Aim();
            shown();
        }, Pool);
    }

    /// <summary>Brings all of the figure into the picture, whatever its size.</summary>
    void Aim()
    {
        if (!_petModelObj.IsAlive())
            return;
        modelRoot.LocalAngles = new Vector3(0, _facing, 0);
        var ground = modelRoot.Position;
        var (bounds, lowest) = (Bounds.Empty.With(ground), float.PositiveInfinity);
        // Only the body counts where there is one: the mist around its feet may reach far.
        foreach (var body in _petModelObj.GetAllBelow<SkinnedMeshRenderer>().Concat(_rider?.GetAllBelow<SkinnedMeshRenderer>() ?? []))
            if (body.Bones is [var bone, ..])
            {
                var box = body.LocalBounds.In(bone.World);
                (bounds, lowest) = (bounds.With(box), MathF.Min(lowest, box.Min.Y));
            }
        if (bounds.Size == Vector3.Zero)
            foreach (var part in _petModelObj.GetAllBelow<Renderer>())
                bounds = bounds.With(part.WorldBounds);
        var flies = float.IsFinite(lowest) && lowest - ground.Y > Hover * bounds.Size.Y;
        _shadow.Position = new Vector3(bounds.Centre.X, ground.Y, bounds.Centre.Z);
        _shadow.LocalScale = new Vector3(MathF.Min(bounds.Size.X, bounds.Size.Z) * 0.6f);
        var size = bounds.Size * (flies ? FlyingRoom : Room);
        var slope = MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        var distance = MathF.Max(size.Y, size.X / camera.Aspect) / 2 / slope + size.Z / 2;
        camera.Node.LocalAngles = new Vector3(Tilt, 0, 0);
        camera.Node.Position = bounds.Centre - camera.Node.Forward * distance;
        TurnBy(0);
    }

    /// <summary>Where the figure stands; the sun casts no shadows here.</summary>
    SceneObject MakeShadow()
    {
        var card = Node.AddChild("Shadow").Add<MeshRenderer>();
        card.OwnMesh.Set([new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1)], [new(0, 0), new(0, 1), new(1, 1), new(1, 0)], [], [0, 1, 2, 0, 2, 3]);
        card.SharedMaterial = new Material("shadow", "Paint/Blob");
        card.SharedMaterial.SetNumber("strength", 0.3f);
        return card.Node;
    }

    sealed class Places
    {
        int _next;

        public int Take() => _next++ % 100;
    }
}
