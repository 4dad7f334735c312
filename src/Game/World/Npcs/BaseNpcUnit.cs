using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.World;

/// <summary>Somebody or something of the scene: stands where the map says, and has a model while a camera sees it.</summary>
public abstract class BaseNpcUnit : Component
{
    const string Substitute = "common_08@02", Lying = "die";
    const float ShadowGirth = 0.5f, LyingGirth = 0.9f;

    /// <summary>One stands above the ground, whatever the map is like there.</summary>
    const int Raised = 23212001, RaisedHeight = 26;

    SceneObject? _model;
    bool _wantsModel;

    public required Npc Npc { get; init; }

    public required NpcConfigInfo Config { get; init; }

    /// <summary>What plays its actions; null without a model or for a thing.</summary>
    protected AnimationPlayer? Animation { get; private set; }

    /// <summary>Where its model comes from; "" until it has been asked for.</summary>
    public string ModelPath { get; private set; } = "";

    protected virtual string Style => string.IsNullOrEmpty(Npc.style) ? UsualStyle : Npc.style;

    /// <summary>What it looks like where its row doesn't say.</summary>
    protected virtual string UsualStyle => "common_01";

    /// <summary>The species whose model and look it has; 0 for people and things.</summary>
    protected virtual int PetId => 0;

    /// <summary>It leads others of its species, who come only when it is fought.</summary>
    protected virtual bool IsChief => false;

    protected virtual float Scale => Config.scale;

    /// <summary>Others stand.</summary>
    protected bool Lies => Config.defaultAnim == Lying;

    protected virtual string Tag => "Npc";

    /// <summary>How far it can be tapped and touched.</summary>
    protected virtual Vector3 Size => new Vector3(1, 1.9f, 1) * Scale;

    public Npc GetNpc() => Npc;

    public SceneObject? GetNpcUnitGO() => _model.IsAlive() ? _model : null;

    /// <summary>Shows or hides it with its name.</summary>
    public virtual void SetActiveUnit(bool showNpc) => Node.Active = showNpc;

    /// <summary>Lets it have a model when it is seen.</summary>
    public void LoadNpcGO()
    {
        if (Node.Get<ShowChecker>() is null)
            Node.Add<ShowChecker>().Setup(LoadModel, DropModel, GameObjectDisplayManager.CHECKERTYPE_NOLIMIT);
    }

    /// <summary>Gives the model back until it is asked for again.</summary>
    public void RemoveNpcGO()
    {
        if (Node.Get<ShowChecker>() is { } checker)
            Node.DestroyNow(checker);
        DropModel();
    }

    public void UpdateNpcPosition()
    {
        var ground = SceneGround.GetSceneStandPosition(new Vector3(Npc.x, Npc.y, Npc.z));
        Node.Position = Npc.id == Raised ? ground with { Y = RaisedHeight } : ground;
    }

    protected override void OnCreated()
    {
        Node.Name = $"{Style}_{Npc.id}";
        UpdateNpcPosition();
        Node.LocalAngles = new Vector3(0, Config.rotateY, 0);
        Node.Tag = Tag;
        Node.Add(new BoxCollider { IsTrigger = true, Centre = new Vector3(0, Size.Y / 2, 0), Size = Size });
    }

    protected override void OnDestroyed() => DropModel();

    /// <summary>The model is there.</summary>
    protected virtual void AfterInit() { }

    /// <summary>Plays an action once, or over and over where it is one of standing and walking.</summary>
    public void DoAction(string action) => AppUtils.PlayAnimation(
        Animation, action, model: action is "idle" or "pant" or "run" or "walk" or "talk" or "chat" ? Wrap.Loop : Wrap.Once);

    /// <summary>Does what it does while nobody wants anything of it. Who lies there doesn't fall before the player's eyes.</summary>
    protected void Settle()
    {
        if (!Lies || Animation is not { } animation || GetNpcUnitGO() is not { } model)
        {
            DoAction(string.IsNullOrEmpty(Config.defaultAnim) ? "idle" : Config.defaultAnim);
            return;
        }
        // Until its clip has come it would stand.
        model.Active = animation.Has(Lying);
        AppUtils.PlayAnimation(animation, Lying, model: Wrap.Once, animClipCallBack: (_, _) =>
        {
            if (GetNpcUnitGO() != model)
                return;
            model.Active = true;
            if (animation.Current == Lying)
                animation.Progress = 1;
            animation.Sample();
        });
    }

    void LoadModel()
    {
        if (_wantsModel || IsDestroyed)
            return;
        _wantsModel = true;
        var style = Style;
        var path = ModelPaths.GetCharacterPrefabPath(style);
        if (!ResourceLoader.IsAssetExist(path, isCollectAsset: true))
            path = ModelPaths.GetCharacterPrefabPath(style = PetId == 0 ? Substitute : PetSubstitute());
        if (IsChief)
            path = ModelPaths.ForChief(path);
        ModelPath = path;
        ResourcePoolManager.Instance.Spawn(ModelPaths.ForCrowd(path), asset => TakeModel(asset as SceneObject, style), ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);
    }

    /// <summary>A usual species of the same kind.</summary>
    string PetSubstitute() => DataCache.getDtoByCls<Pet>(PetId)?.population switch { 2 => "1002", 3 => "1003", _ => "1001" };

    void TakeModel(SceneObject? model, string style)
    {
        if (!_wantsModel || IsDestroyed || GetNpcUnitGO() is not null || !Utility.AddPoolChild(Node, model))
        {
            ResourcePoolManager.Instance.Despawn(model);
            return;
        }
        _model = model!;
        if (PetId == 0)
            AppUtils.SetNpcLook(_model, style);
        else
            AppUtils.SetPetLook(_model, PetId, scale_: false, displayEff: true, battlePet: false);
        _model.LocalScale = new Vector3(Scale);
        Animation = AppUtils.AnimationOf(_model);
        Settle();
        Utility.SetPetShadow(_model, (Lies ? LyingGirth : ShadowGirth) * Scale, Lies ? _model.FindBelow("Mount_Hit") : null);
        AfterInit();
    }

    void DropModel()
    {
        _wantsModel = false;
        if (GetNpcUnitGO() is not { } model)
            return;
        ResourcePoolManager.Instance.Despawn(model);
        (_model, Animation) = (null, null);
    }
}
