using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <summary>A player's figure in the scene.</summary>
public partial class PlayerView : Component
{
    const int UsualSpeed = 5, FirstWrongSpeed = 16, FriendsAhead = 100;

    SimpleQVPlayerDto? _dto;
    SceneObject? _heroModelObject;
    AnimationPlayer? _playerAnimation, _animation;
    string _action = "";
    bool _wantsModel;

    /// <summary>The character's model; null while it loads or nobody sees it.</summary>
    public SceneObject? heroModelObject => _heroModelObject.IsAlive() ? _heroModelObject : null;

    public bool IsHero => this is HeroView;

    public SimpleQVPlayerDto? GetSimpleQVPlayerDto() => _dto;

    /// <summary>Takes the player's record; the figure already stands where he is.</summary>
    public void LoadPlayerObject(SimpleQVPlayerDto dto)
    {
        _dto = dto;
        if (dto.moveSpeed is <= 0 or >= FirstWrongSpeed)
            dto.moveSpeed = UsualSpeed;
        SetSpeed();
    }

    /// <summary>Takes a fresh record of the same player, who may have changed while nobody told of it.</summary>
    public void Renew(SimpleQVPlayerDto dto)
    {
        // The record's speed is that of now.
        _buff = 1;
        LoadPlayerObject(dto);
        if (heroModelObject is null)
            return;
        WearDress(dto.dress, dto.gender);
        LetTap();
        PetFollowers.Instance.InitAllFollowWhenGameStart(dto);
        PetRiding.Renew(dto);
        Node.GetOrAdd<PlayerNameAndTitle>().InitPlayerNameAndTitle(dto);
    }

    /// <summary>The figure stands dressed in its scene, on its pet if it rides one.</summary>
    public bool IsSceneChangeVisualReady() => _dto is not null && heroModelObject is not null
        && (_dto.mountDto is not { ridingPetId: not 0 } || _isMountLoaded)
        && (!PetFollowers.Instance.ShouldWaitFollowPetVisual(_dto) || PetFollowers.Instance.IsFollowPetVisualReady(_dto.id));

    /// <summary>Dresses the model from the clothes that have not expired.</summary>
    public void WearDress(PlayerDressDto? dress, int gender)
    {
        if (heroModelObject is { } model)
            AppUtils.PlayerChangeClothAtGameStart(model, dress, gender);
    }

    /// <summary>The player leaves the scene, or the scene ends.</summary>
    public virtual void DestroyMe()
    {
        DropModel();
        Node.Destroy();
    }

    protected override void OnStart()
    {
        if (_dto is null)
            return;
        _agent = Node.GetOrAdd<NavigationAgent>();
        _agent.Speed = Speed;
        if (Navigation.Nearest(Node.Position, SnapAtStart, out var ground))
            Node.Position = ground;
        if (_targetPoint is { } goal)
            WalkToPoint(goal);
        if (IsHero)
            LoadModel();
        else
            Node.Add<ShowChecker>().Setup(LoadModel, DropModel, "hero", Distance);
    }

    /// <summary>In a crowd friends are seen first, then who is near.</summary>
    float Distance() => PlayerModel.Instance.isFriend(_dto!.id) ? -FriendsAhead
        : WorldManager.Instance.GetHeroView() is { } hero ? Vector3.Distance(hero.Position, Node.Position) : 0;

    protected override void OnDestroyed()
    {
        DropModel();
        StopSound();
    }

    void LoadModel()
    {
        if (_wantsModel || _dto is null)
            return;
        _wantsModel = true;
        var path = ModelPaths.GetHeroPrefabPath(_dto.gender);
        ResourcePoolManager.Instance.Spawn(IsHero ? path : ModelPaths.ForCrowd(path), TakeModel, ResourcePoolManager.PoolType.DONT_DESTROY);
    }

    void TakeModel(object? asset)
    {
        if (asset is not SceneObject model)
            return;
        if (!_wantsModel || heroModelObject is not null || IsDestroyed || !Utility.AddPoolChild(Node, model))
        {
            ResourcePoolManager.Instance.Despawn(model);
            return;
        }
        _heroModelObject = model;
        WearDress(_dto!.dress, _dto.gender);
        foreach (var part in model.AllBelow())
            (part.Tag, part.Layer) = ("PlayerTag", Layers.Of("UnitLayer"));
        LetTap();
        Utility.SetPetShadow(model, 0.5f);
        Animate(_playerAnimation = AppUtils.AnimationOf(model));
        Play("idle");
        PetFollowers.Instance.InitAllFollowWhenGameStart(_dto);
        PetRiding.InitAllPetRideWhenGameStart(_dto, this);
        Node.Get<PlayerNameAndTitle>()?.Show(!NPCDialogue.IsNpcDialogueMode);
        Node.GetOrAdd<PlayerNameAndTitle>().InitPlayerNameAndTitle(_dto);
    }

    /// <summary>Whoever escorts a load can be tapped where robbers are about.</summary>
    void LetTap()
    {
        if (heroModelObject is not { } model)
            return;
        var isPrey = !IsHero && _dto!.escortId > 0 && WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.sceneType == SceneMap.SceneType_Escort;
        if (isPrey)
            model.GetOrAdd<BoxCollider>().Size = new Vector3(0.7f, 3, 0.7f);
        else if (model.Get<BoxCollider>() is { } touch)
            model.DestroyNow(touch);
    }

    void DropModel()
    {
        _wantsModel = false;
        Node.Get<PlayerNameAndTitle>()?.Show(false);
        if (_heroModelObject is not { IsDestroyed: false } model)
            return;
        DropMount();
        ResourcePoolManager.Instance.Despawn(model);
        _heroModelObject = null;
        _playerAnimation = null;
        _animation = null;
        PetFollowers.Instance.RemoveFollowPet(_dto!.id);
    }

    /// <summary>From now on it is this body that stands and runs.</summary>
    void Animate(AnimationPlayer? body) => (_animation, _action) = (body, "");

    void Play(string action, bool crossFade = false)
    {
        if (_action == action)
            return;
        _action = action;
        AppUtils.PlayAnimation(_animation, action, crossFade);
    }
}
