using System.Numerics;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <summary>Moves the hero as the player taps and drags.</summary>
public sealed class WorldJoystick : Component
{
    const float TIME_TO_SYNC = 3, TIME_TO_CheckStand = 1;

    /// <summary>Checks without a step before a beginner is shown the way, in the first scene and elsewhere.</summary>
    const int FirstSceneStands = 1, UsualStands = 4;

    const int LastBeginnerGrade = 14;

    FloatingJoystick _stick = null!;
    float _planTime, _standTime;
    Vector3 _stood;
    int _stands;
    bool _isOn;

    static HeroView? Hero => WorldManager.Instance.GetHeroView()?.Get<HeroView>();

    static bool IsInWorld => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD && !GamePauseController.Instance.IsPause();

    /// <summary>The box that the player ticks to walk by hand.</summary>
    CheckBox? Box => Node.Parent?.FindChild("Checkbox")?.Get<CheckBox>();

    /// <summary>Walking by hand begins or ends, and with it every tap on the world.</summary>
    public void OnActivate(bool mChecked)
    {
        _isOn = mChecked;
        _planTime = 0;
        _stick.SetCollider(_isOn);
        if (!_isOn)
            StopSteering();
    }

    protected override void OnCreated()
    {
        _stick = Node.GetOrAdd<FloatingJoystick>();
        _stick.onDragEvent += JoystickMove;
        _stick.onDragEventEnd += StopSteering;
        _stick.UnitTapped += TapUnit;
        _stick.GroundTapped += TapGround;
        Box?.Changed += OnActivate;
    }

    protected override void OnEnabled() => OnActivate(Box is not { IsTicked: false });

    protected override void OnDisabled()
    {
        StopSteering();
        // What opens now may keep him here for long.
        if (Hero is { } hero)
            TellPlace(hero);
    }

    protected override void OnUpdate()
    {
        if (!_isOn || Hero is not { } hero)
            return;
        var place = hero.Node.Position;
        _planTime += Clock.Delta;
        if (_planTime >= TIME_TO_SYNC)
        {
            _planTime = TIME_TO_SYNC - _planTime;
            TellPlace(hero);
        }
        _standTime += Clock.Delta;
        if (_standTime < TIME_TO_CheckStand)
            return;
        _standTime = TIME_TO_CheckStand - _standTime;
        _stands = place == _stood ? _stands + 1 : 0;
        _stood = place;
        if (_stands < (WorldManager.Instance.InFirstScene() ? FirstSceneStands : UsualStands))
            return;
        _stands = 0;
        if (PlayerModel.Instance.GetPlayerGrade() <= LastBeginnerGrade && !ModuleManager.Instance.IsAndModuleOpen())
            WorldManager.Instance.TellIdle();
    }

    /// <summary>Others already know where he is going; his place of the moment would call him back there on their screens.</summary>
    static void TellPlace(HeroView hero)
    {
        if (hero.IsStop())
            WorldManager.Instance.TellPlace();
    }

    /// <summary>How far the stick is pulled makes no difference.</summary>
    void JoystickMove(float angle)
    {
        if (!IsInWorld || Hero is not { } hero || LayerManager.getWorldCamera() is not { } camera)
            return;
        if (!hero.IsSteered)
            hero.StopAndIdle();
        hero.IsSteered = true;
        var ahead = camera.Node.Forward;
        var heading = MathF.Atan2(ahead.X, ahead.Z) + MathF.PI / 2 - angle;
        hero.Node.Rotation = Quaternion.CreateFromYawPitchRoll(heading, 0, 0);
        hero.Node.Position += hero.Node.Forward * hero.Speed * Clock.Delta;
        hero.PlayRunAnimation();
        GiveUpWay();
    }

    void StopSteering()
    {
        _stick.ResetJoystick();
        if (Hero is not { IsSteered: true } hero)
            return;
        hero.IsSteered = false;
        hero.StopAndIdle();
        GiveUpWay();
    }

    static void TapGround(Vector3 point)
    {
        if (!IsInWorld || PlayerModel.Instance.IsAutoHangUp() || Hero is not { } hero)
            return;
        GiveUpWay();
        hero.EndFollowing();
        hero.WalkTowards(point);
        MissionGuidePathFinder.Instance.HideAllGuildMark();
    }

    static void TapUnit(SceneObject hit)
    {
        if (!IsInWorld || PlayerModel.Instance.IsAutoHangUp())
            return;
        if (hit.Tag == "PlayerTag")
        {
            if (hit.GetAbove<PlayerView>()?.GetSimpleQVPlayerDto() is { } player)
                WorldManager.Instance.TellPlayerTapped(player);
        }
        else if (WorldManager.Instance.GetNpcView() is { } people && people.GetNpcUnit(hit) is { } unit)
        {
            people.ResetWaitingTrigger();
            MissionGuidePathFinder.Instance.FindNpc(unit.GetNpc(), true);
            // A boss may send the hero back, and he must not set out for it again by himself.
            if (WorldManager.Instance.worldModel?.sceneDto is BossActivitySceneDto)
                WorldManager.Instance.GiveUpWay();
        }
    }

    /// <summary>The player decides himself where the hero goes.</summary>
    static void GiveUpWay()
    {
        WorldManager.Instance.GiveUpWay();
        WorldManager.Instance.GetNpcView()?.ResetWaitingTrigger();
    }
}
