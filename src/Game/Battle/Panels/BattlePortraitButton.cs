/*
 * Shows one fighter's face, with a blinking frame while he may get a command and a focus effect
 * while he is getting it. SetData has to come before UpdateState, ShowGuide or a tap, which read
 * monsterController. Two parts drive the frame: the Blink routine flips _isLit, and OnUpdate moves
 * the alpha that way. The effect is requested when ShowFocus first needs it and arrives in
 * TakeFocus; DestroyMe gives it back to the pool.
 */
using System.Numerics;
using Game.Assets;
using Game.Fx;

namespace Game.Battle;

/// <summary>The face of one of the player's fighters, which a tap chooses.</summary>
public sealed class BattlePortraitButton : Component
{
    const string FocusEffectPrefabPath = "ArtResources/Prefabs/Effect/Common/Eff_game/Eff_game_PetBattleSelect";
    const float FocusScale = 0.22f, FrameSize = 65, PulseTime = 0.5f, BlinkTime = 2, FirstBlink = 1, FadeSpeed = 0.6f;

    SceneObject? _focusEffect;
    Routine? _blinking;
    bool _isFocused, _isAsked, _isFrameOn, _isLit;

    [FromFile] public TextureWidget portraitTexture;

    /// <summary>Around those who may still get a command.</summary>
    [FromFile] public Sprite backFrameSprite;

    /// <summary>Strikes with its body or by magic; grey for a fallen one.</summary>
    [FromFile] public Sprite typeSprite;

    /// <summary>In the colour of the pet's quality.</summary>
    [FromFile] public Sprite ring;

    public MonsterController monsterController { get; private set; } = null!;

    public string SoldierId => monsterController.GetSoldierID();

    public void SetData(MonsterController unit)
    {
        monsterController = unit;
        PetFaceIcon2Loader.LoadToUITexture(portraitTexture, unit.GetPetID(), unit.GetUnit());
        if (unit.Quality is var (frame, _))
            ring.SpriteName = frame;
        UpdateState();
    }

    public void UpdateState()
    {
        typeSprite.SpriteName = BattleEnemyPetPanel.GetPetTypeSpriteName(monsterController);
        portraitTexture.Shader = Shader.Find(monsterController.IsDead() ? "RGB/Grey Texture" : "Unlit/Transparent Colored");
        if (monsterController.IsDead())
            ShowGuide(false);
    }

    /// <summary>
    /// A fallen fighter gets no frame, whatever is asked. A call that changes nothing returns
    /// early, so the pulse and the blinking are not started twice.
    /// </summary>
    public void ShowGuide(bool isShown)
    {
        isShown &= !monsterController.IsDead();
        if (isShown == _isFrameOn)
            return;
        _isFrameOn = backFrameSprite.Node.Active = isShown;
        StopRoutine(_blinking);
        if (!isShown)
            return;
        var pulse = ScaleTween.Begin(backFrameSprite.Node, PulseTime, new Vector3(FrameSize, FrameSize, 0));
        pulse.Repeat = Repeat.PingPong;
        _blinking = StartRoutine(Blink());
    }

    /// <summary>Marks the one who is getting its command.</summary>
    public void ShowFocus(bool isShown)
    {
        // Kept even while the effect is loading, so that TakeFocus applies the latest wish;
        // _isAsked prevents a second request meanwhile.
        _isFocused = isShown;
        if (_focusEffect.IsAlive())
            _focusEffect.Active = isShown;
        else if (isShown && !_isAsked)
        {
            _isAsked = true;
            ResourcePoolManager.Instance.Spawn(FocusEffectPrefabPath, TakeFocus, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
        }
    }

    public void DestroyMe()
    {
        // Handed back before the node goes, as the effect hangs below it and would be destroyed
        // along with it.
        ResourcePoolManager.Instance.Despawn(_focusEffect);
        _focusEffect = null;
        Node.Destroy();
    }

    protected override void OnCreated() => backFrameSprite.Node.Active = _isFrameOn;

    protected override void OnUpdate()
    {
        // At 0.6 a second a full fade takes about 1.7 seconds, so it is complete before _isLit
        // flips again after 2.
        if (_isFrameOn)
            backFrameSprite.Alpha = Math.Clamp(backFrameSprite.Alpha + (_isLit ? FadeSpeed : -FadeSpeed) * Clock.Delta, 0, 1);
    }

    void OnClick() => BattleController.Current?.Orders.TakeTapOnCard(monsterController);

    IEnumerator<Wait?> Blink()
    {
        yield return Wait.Seconds(FirstBlink);
        while (true)
        {
            _isLit = !_isLit;
            yield return Wait.Seconds(BlinkTime);
        }
    }

    void TakeFocus(object? asset)
    {
        _isAsked = false;
        if (asset is not SceneObject effect)
            return;
        // The button may have been destroyed while the effect was loading; DestroyMe had nothing
        // to return then, so it is returned here.
        if (IsDestroyed || !Utility.AddPoolChild(Node, effect))
        {
            ResourcePoolManager.Instance.Despawn(effect);
            return;
        }
        _focusEffect = effect;
        effect.GetOrAdd<ParticleScaler>().SetscaleMultiple(FocusScale);
        effect.Active = _isFocused;
    }
}
