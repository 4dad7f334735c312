using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <summary>A pet's figure on the battle's stage.</summary>
public abstract partial class PetController : Component
{
    const ResourcePoolManager.PoolType Pool = ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE;

    /// <summary>The species that stand in where a model is missing, by size.</summary>
    static readonly int[] DefaultPetId = [1001, 1002, 1003];

    /// <summary>How far they turn from each other to the player, in degrees.</summary>
    const float Aside = 42;

    /// <summary>How much wider wings that beat are than wings at rest.</summary>
    const float Spread = 1.25f;

    string _petStyle = "", _modelPath = "";
    int _petId;
    bool _isLoading;
    CloseLook? _closeLook;

    /// <summary>The unit's place on the stage, to which it comes back.</summary>
    public Vector3 originPosition { get; set { field = value; PlaceModel(); } }

    /// <summary>
    /// How far it comes forward from its place to be seen, if that lies beyond the middle of the row: a share of the way from there.
    /// </summary>
    public float Forwardness
    {
        get;
        set
        {
            var before = petModelObject?.Position;
            field = value;
            PlaceModel();
            if (petModelObject?.Position - before is { } way)
                Marker?.Node.Get<Follower>()?.MovePoint(way);
        }
    }

    /// <summary>Where one sees it stand.</summary>
    public Vector3 Standing => petModelObject?.Position ?? Node.Position;

    public Vector3 originRotation { get; private set; }

    /// <summary>Null while the model loads, and for one that waits behind the field.</summary>
    public SceneObject? petModelObject { get => field.IsAlive() ? field : null; private set; }

    /// <summary>What a tap on the unit hits.</summary>
    public BoxCollider? petCollider { get => field.IsAlive() ? field : null; private set; }

    /// <summary>How far its body or its open wings stick out to each side, in its node's own metres; 0 without a model.</summary>
    public float Reach { get; private set; }

    /// <summary>The point lies in the midst of the body, where the corners of its box don't count.</summary>
    public bool Surrounds(Vector3 point) =>
        petCollider is { IsActive: true, Box: var box } && (box with { Extents = box.Extents / 2 }).Contains(point);

    public abstract MonsterController.MonsterSide side { get; protected set; }

    public abstract bool IsDead();

    protected abstract int Population { get; }

    /// <summary>The others of its species follow it.</summary>
    protected abstract bool IsChief { get; }

    protected abstract BattleController Battle { get; }

    AnimationPlayer? Animation { get => field.IsAlive() ? field : null; set; }

    /// <summary>Brings the model of one who stands in the field.</summary>
    public void InitPetModel()
    {
        if (petModelObject is not null || _isLoading)
        {
            if (IsDead())
                InitDieState();
            return;
        }
        AddMarkers();
        var path = ModelPaths.GetCharacterPrefabPath(_petStyle);
        if (!ResourceLoader.IsAssetExist(path, isCollectAsset: true) && DataCache.getDtoByCls<Pet>(DefaultPetId[Math.Clamp(Population, 1, 3) - 1]) is { } standIn)
            (_petId, path) = (standIn.id, ModelPaths.GetCharacterPrefabPath(standIn.style));
        if (IsChief)
            path = ModelPaths.ForChief(path);
        _modelPath = path;
        _isLoading = true;
        ResourcePoolManager.Instance.Spawn(path, asset =>
        {
            _isLoading = false;
            if (IsDestroyed)
                ResourcePoolManager.Instance.Despawn(asset as SceneObject);
            else if (asset is SceneObject model && Utility.AddPoolChild(Node, model))
                TakeModel(model);
            else
                Log.Error("PetController Can't instantiate model " + path);
        }, Pool);
    }

    /// <summary>The stage is seen from its side: so the player sees their faces too.</summary>
    /// <param name="isAside">False while he looks at them from the other row.</param>
    public void TurnAside(bool isAside) => petModelObject?.LocalAngles = new Vector3(0, !isAside ? 0 : IsOwn ? Aside : -Aside, 0);

    /// <summary>The camera has come near, or is as far away as usual again.</summary>
    public void ShowNear(bool isNear)
    {
        if (isNear == (_closeLook is not null))
            return;
        _closeLook?.End();
        _closeLook = isNear && petModelObject is { } model ? new CloseLook(model, _modelPath) : null;
    }

    /// <summary>Shows the unit or hides it; it stays where it is.</summary>
    public void ShowObject(bool enable)
    {
        Node.Active = enable;
        if (enable)
        {
            SetVisible(!IsDead());
            if (!IsDead())
                PlayStateAnimation();
            Marker?.ShowMe();
            return;
        }
        _look?.Hide();
        _shadows?.StopGenerate();
        Marker?.HideMe();
    }

    /// <summary>Leaves the battle for good.</summary>
    public void DestroyMe()
    {
        DestroyTargetPrefab();
        DestroyPetModel();
        DropDieEffect();
        Node.Destroy();
    }

    /// <summary>Gives the model back.</summary>
    public virtual void DestroyPetModel()
    {
        CancelCalls();
        Node.StopMotions();
        _shadows?.StopGenerate();
        ShowNear(false);
        _look?.Restore();
        _look = null;
        if (petModelObject is not { } model)
            return;
        petModelObject = null;
        Animation = null;
        petCollider = null;
        ResourcePoolManager.Instance.Despawn(model);
    }

    /// <summary>The model is there.</summary>
    protected abstract void Initialize();

    /// <param name="isStriker">It stands in the field; one behind it has no model yet.</param>
    protected void InitPet(string petStyle, int petId, bool isStriker)
    {
        (_petStyle, _petId) = (petStyle, petId);
        (Node.Tag, Node.Layer) = ("Pet", Layers.Of("Pet"));
        (originPosition, originRotation) = (Node.Position, Node.Angles);
        if (isStriker)
            InitPetModel();
        else
            Node.Active = false;
    }

    void TakeModel(SceneObject model)
    {
        petModelObject = model;
        PlaceModel();
        TurnAside(true);
        AppUtils.SetPetLook(model, _petId, scale_: true, displayEff: true, battlePet: true);
        if (IsChief)
            model.LocalScale *= Chief.Size;
        Utility.SetPetShadow(model, Population switch { 3 => 1.8f, 2 => 1, _ => 0.5f });
        Animation = AppUtils.AnimationOf(model);
        if (Animation is { } animation)
            animation.AnimatesOffScreen = true;
        _look = new UnitLook(model);
        AddCollider(model);
        _shadows = Node.GetOrAdd<ShadowMotionGenerator>();
        if (!IsDead())
            PlayStateAnimation();
        Initialize();
    }

    void PlaceModel()
    {
        var place = new Vector3(0, 0, Forwardness * MathF.Max(0, -originPosition.X) / Node.LocalScale.Z);
        petModelObject?.LocalPosition = place;
        if (_circle.IsAlive())
            _circle.Node.LocalPosition = place with { Y = CircleHeight };
    }

    void AddCollider(SceneObject model)
    {
        if (model.GetBelow<SkinnedMeshRenderer>() is not { } body)
            return;
        var root = model.FindBelow(body.RootBone) ?? model;
        (root.Layer, root.Tag) = (Layers.Of("Pet"), "Pet");
        petCollider = root.Add<BoxCollider>();
        (petCollider.Centre, petCollider.Size) = (body.LocalBounds.Centre, body.LocalBounds.Size);
        Reach = Spread * petCollider.Size.X / 2 * root.WorldScale.X / Node.WorldScale.X;
    }
}
