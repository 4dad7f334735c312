using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <summary>A player himself, behind his pets or on the back of a great one.</summary>
public sealed class BattleHero : Component
{
    const string Stance = "SceneStandby", Aura = "ArtResources/Prefabs/Effect/Common/Eff_game/Eff_game_Character_001";

    /// <summary>The share of the way to its seat that it covers in a frame.</summary>
    const float Glide = 0.3f;

    SceneObject? _model, _aura, _seat;
    AnimationPlayer? _animation;
    bool _follows, _isPlayer;

    public MonsterController.MonsterSide side { get; private set; }

    /// <summary>He sits on the back of a great pet.</summary>
    public bool Rides => _follows && _seat.IsAlive();

    /// <param name="modelName">"boy", another hero's style, or "plot" for somebody of a story.</param>
    public void InitHero(string modelName, MonsterController.MonsterSide side)
    {
        this.side = side;
        var isHero = modelName != "plot";
        _isPlayer = isHero && side == MonsterController.MonsterSide.Player && !BattleManager.Instance.isWatchMode();
        Spawn(isHero ? ModelPaths.GetHeroPrefabPath(modelName == "boy" ? 1 : 0) : ModelPaths.GetCharacterPrefabPath("plot_111"), model =>
        {
            _model = model;
            Dress(isGlad: false);
            _animation = AppUtils.AnimationOf(model);
            PlayDefaultAnimation();
        });
        Spawn(Aura, effect => _aura = effect);
    }

    public void SetFollowTarget(SceneObject node) => (_seat, Node.Position) = (node, node.Position);

    public void EnableFollowing(bool enable) => _follows = enable;

    public void PlayDefaultAnimation() => AppUtils.PlayAnimation(_animation, Stance, crossFade: true, checkSameAnim: true);

    /// <summary>He gives his pets a sign, and stays so while they fight.</summary>
    public void PlayFireStartAnimation() => AppUtils.PlayAnimation(_animation, "fireStart", crossFade: true, (_, length) =>
    {
        if (length > 0)
            CallLater(Keep, length);
    }, Wrap.Once);

    /// <summary>The battle is won.</summary>
    public void Rejoice() => Dress(isGlad: true);

    public void DestroyMe()
    {
        ResourcePoolManager.Instance.Despawn(_model);
        ResourcePoolManager.Instance.Despawn(_aura);
        _model = null;
        _aura = null;
        _animation = null;
        Node.Destroy();
    }

    protected override void OnLateUpdate()
    {
        // While his next mount loads he stays where he is.
        if (Rides && _seat!.ActiveInHierarchy)
            Node.Position = Vector3.Lerp(Node.Position, _seat!.Position, Glide);
    }

    void Dress(bool isGlad)
    {
        if (_isPlayer && _model is { IsDestroyed: false } model && PlayerModel.Instance.dto is { } player)
            AppUtils.PlayerChangeClothAtGameStart(model, player.dress, player.gender, isGlad);
    }

    void Keep()
    {
        if (_animation.IsAlive() && _animation.Current == "fireStart")
            AppUtils.PlayAnimation(_animation, "fireKeep", crossFade: true);
    }

    void Spawn(string path, Action<SceneObject> take) => ResourcePoolManager.Instance.Spawn(path, asset =>
    {
        if (asset is not SceneObject thing)
            return;
        if (IsDestroyed || !Utility.AddPoolChild(Node, thing))
        {
            ResourcePoolManager.Instance.Despawn(thing);
            return;
        }
        thing.LocalPosition = Vector3.Zero;
        take(thing);
    }, ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);
}
