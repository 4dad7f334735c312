using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.Battle;

/// <summary>The hero, or somebody of a story, who watches the battle from a corner of the screen.</summary>
public sealed class CharacterPortrait : Component
{
    const string Standing = "SceneStandby", Worried = "idle", KeepCrouch = "keepCrouch", Plot = "plot", PlotModel = "plot_111";

    BattleController? _battle;
    SceneObject? _model;
    AnimationPlayer? _animation;
    CharacterPortraitAnim? _frame;
    string _defaultAnimation = Standing;
    bool _isHero = true, _isAsked;
    int _gender;
    RenderTarget? _picture;
    Vector3 _view;

    /// <summary>Sees him alone.</summary>
    [FromFile] public Camera Eye;

    /// <summary>What the screen shows of him; null while he is not there, or rides into the battle himself.</summary>
    public Texture? GetPicture(int width, int height)
    {
        Eye.Enabled = _model.IsAlive() && _battle?.Units.GetHero(MonsterController.MonsterSide.Player) is not { Rides: true };
        if (!Eye.Enabled)
            return null;
        if (_picture is not { } last || (last.Width, last.Height) != (width, height))
        {
            _picture?.Free();
            Eye.Target = _picture = new RenderTarget(width, height);
            Eye.Background = SceneLook.Current.Ink with { A = 0 };
        }
        return _picture!.Texture;
    }

    /// <param name="modelName">"boy", another hero's style, or "plot" for somebody of a story.</param>
    public void InitHero(string modelName, BattleController bc)
    {
        _battle = bc;
        if (_model.IsAlive() || _isAsked || modelName == "")
            return;
        (_isHero, _isAsked) = (modelName != Plot, true);
        var gender = modelName == "boy" ? QVPlayerDto.Gender_Male : QVPlayerDto.Gender_Female;
        var path = _isHero ? ModelPaths.GetHeroPrefabPath(gender) : ModelPaths.GetCharacterPrefabPath(PlotModel);
        ResourcePoolManager.Instance.Spawn(path, asset =>
        {
            if (_isAsked && !IsDestroyed && asset is SceneObject model && Utility.AddPoolChild(Node, model))
                TakeModel(model, gender);
            else
                ResourcePoolManager.Instance.Despawn(asset as SceneObject);
        }, _isHero ? ResourcePoolManager.PoolType.DONT_DESTROY : ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);
    }

    /// <summary>He is worried when the player's pets are badly hurt.</summary>
    public void UpdateDefaultAnimation()
    {
        if (_battle.IsAlive())
            _defaultAnimation = !_isHero || _battle.Units.IsTeamSeriousDamage(MonsterController.MonsterSide.Player) ? Worried : Standing;
    }

    public void PlayDefaultAnimation()
    {
        UpdateDefaultAnimation();
        if (!IsPlayingAnimation(_defaultAnimation))
            PlayAnimation(_defaultAnimation, isCrossPlay: false);
    }

    /// <summary>He gives his pets a sign, and stays so while they fight.</summary>
    public void PlayFireStartAnimation()
    {
        PlayAnimation("fireStart", isCrossPlay: false);
        AddAnimationQueue("fireKeep");
    }

    public void PlayFireEndAnimation() => PlayDefaultAnimation();

    /// <summary>The battle is won.</summary>
    public void Rejoice()
    {
        Dress(isGlad: true);
        PlayAnimation("win", isCrossPlay: true);
        AddAnimationQueue(Standing);
    }

    /// <summary>The battle is lost.</summary>
    public void PlayCrouchAnimation()
    {
        if (!IsPlayingAnimation(KeepCrouch))
            PlayAnimation(KeepCrouch, isCrossPlay: true);
    }

    public bool IsPlayingAnimation(string name) => _animation.IsAlive() && _animation.IsPlayingClip(name);

    public void DestroyMe()
    {
        _isAsked = false;
        ResourcePoolManager.Instance.Despawn(_model);
        _model = null;
        _animation = null;
        _frame = null;
        Eye.Enabled = false;
    }

    protected override void OnCreated()
    {
        _view = Eye.Node.LocalPosition;
        Eye.Enabled = false;
    }

    /// <summary>He stays in the middle of his picture, on its lower edge, as there is no ground to be seen.</summary>
    protected override void OnLateUpdate()
    {
        if (!_model.IsAlive())
            return;
        var place = _model.LocalPosition;
        // The farther away he is, the more ground there would be below him.
        place.Y += (CharacterPortraitAnim.Usual.Z - place.Z) * MathF.Tan(Eye.FieldOfView * MathF.PI / 360);
        Eye.Node.LocalPosition = _view + place with { Z = 0 };
    }

    protected override void OnDestroyed() => _picture?.Free();

    static Wrap WrapOf(string action) => action is Standing or Worried or KeepCrouch or "fireKeep" ? Wrap.Loop : Wrap.Once;

    void TakeModel(SceneObject model, int gender)
    {
        _model = model;
        _animation = AppUtils.AnimationOf(model);
        _gender = gender;
        Dress(isGlad: false);
        _frame = model.GetOrAdd<CharacterPortraitAnim>();
        _frame.characterType = _isHero ? gender : CharacterPortraitAnim.SomebodyElse;
        PlayDefaultAnimation();
    }

    /// <summary>Who looks on sees somebody else, of whom only the style is known.</summary>
    void Dress(bool isGlad)
    {
        if (_isHero && !BattleManager.Instance.isWatchMode() && _model is { IsDestroyed: false } model && PlayerModel.Instance.dto is { } player)
            AppUtils.PlayerChangeClothAtGameStart(model, player.dress, _gender, isGlad);
    }

    /// <summary>Also moves him so that the whole gesture is seen.</summary>
    void PlayAnimation(string name, bool isCrossPlay)
    {
        if (!_animation.IsAlive())
            return;
        _frame?.Follow(name);
        AppUtils.PlayAnimation(_animation, name, isCrossPlay, null, WrapOf(name));
    }

    void AddAnimationQueue(string name)
    {
        if (_animation is { } animation && animation.IsAlive())
            AppUtils.LoadAnimation(animation, name, isThere =>
            {
                if (!isThere || !animation.IsAlive())
                    return;
                animation.SetWrap(name, WrapOf(name));
                animation.Queue(name);
            });
    }
}
