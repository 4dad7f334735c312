using System.Numerics;
using Game.Assets;
using Game.UI;
using Game.World;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>The world's camera while a battle has it: the clips that it follows, and its ways to one row or one face.</summary>
public sealed class BattleCameras
{
    const string Clips = "ArtRes/CameraAnimation/";
    const float ZoomTime = 0.3f, ZoomWay = 1.2f, Faint = 0.4f, Aside = 0.17f;

    /// <summary>From where the player looks at each row, when he chooses among it.</summary>
    static readonly Vector3 FromBehindOwn = new(20, 0, 0), FromBehindEnemies = new(11, 180, 0);

    readonly BattleController _battle;
    readonly SceneObject? _pivot;
    readonly Camera? _camera;
    readonly AnimationPlayer? _animation;
    readonly CameraMove? _move;
    readonly StageView? _stage;

    /// <summary>Takes the camera over from the world.</summary>
    public BattleCameras(BattleController battle)
    {
        _battle = battle;
        _pivot = LayerManager.getCamPrivot();
        _camera = LayerManager.getWorldCamera();
        if (_pivot is null || _camera is null)
            return;
        _animation = _pivot.GetOrAdd<AnimationPlayer>();
        (_animation.Enabled, _animation.AnimatesOffScreen) = (true, true);
        _move = _pivot.Get<CameraMove>();
        _stage = (StageView)_pivot.Add(new StageView { Camera = _camera, Battle = battle });
        _camera.IsCloseUp = true;
        if (_camera.Node.Get<CameraController>() is { } view)
            view.Enabled = false;
    }

    /// <summary>The clip that the camera played last.</summary>
    public string CurrentCameraName { get; private set; } = "";

    /// <summary>It is on its way to one of the rows.</summary>
    public bool IsZooming { get; private set; }

    BattleUnits Units => _battle.Units;

    public Camera? GetCurrentCamera() => _camera.IsAlive() ? _camera : null;

    /// <summary>Moves the camera along a clip, around the middle of the stage or around somebody.</summary>
    /// <param name="cameraNamePath">"ready" looks over the whole stage.</param>
    public void SwitchCamera(string cameraNamePath, SceneObject? followTarget = null)
    {
        if (_animation is not { } animation || _pivot is null)
            return;
        if (cameraNamePath == "ready")
            cameraNamePath = GetReadyCamera();
        var name = cameraNamePath[(cameraNamePath.IndexOf('/') + 1)..];
        if (name != CurrentCameraName)
        {
            if (!animation.Has(name))
            {
                if (ResourceLoader.Load<AnimationClip>(Clips + cameraNamePath) is not { } clip)
                    return;
                animation.Add(name, clip);
            }
            animation.Play(name);
            CurrentCameraName = name;
        }
        _move?.Follow(followTarget);
        ShowNear(unit => unit.Node == followTarget || name.Contains("c_win") && unit.side == Side.Player);
        _stage?.Shown = followTarget is not null ? null : name.Contains("c_win") ? Side.Player : Side.None;
        if (followTarget is null)
            _pivot.Position = Vector3.Zero;
        else
            _move?.UpdateNow();
        if (_battle.battleNetworkHandler?.instController?.CurrentAction is not { } action)
            return;
        if (name.Contains("c_ready") || name.Contains("c_win") || !_battle.isInBattle)
            Units.OpaqueAllMonsters();
        else
            MakeTransparentEffect(action);
    }

    /// <summary>Looks at the winners.</summary>
    public void ShowWinners() =>
        SwitchCamera($"win/c_win_{4 - BattlePositionCalculator.GetMaxStrikerMonsterShape(Units, Side.Player)}_0{Random.Shared.Next(1, 4)}");

    /// <summary>Goes near one of the rows, from where the player looks on.</summary>
    public void ZoomIn(Side side)
    {
        if (_pivot is null || GetCurrentCamera() is not { } camera)
            return;
        StopAnimation();
        TurnAside(false);
        _pivot.Position = Vector3.Zero;
        camera.Node.LocalAngles = side == Side.Enemy ? FromBehindOwn : FromBehindEnemies;
        if (_stage?.PlaceBefore(side, camera.Node.LocalRotation) is not { } goal)
            return;
        camera.Node.Position = goal - camera.Node.Forward * ZoomWay;
        IsZooming = true;
        var motion = camera.Node.MoveTo(goal, ZoomTime);
        (motion.Easing, motion.WhenFinished) = (Easing.Linear, () => IsZooming = false);
    }

    /// <summary>Back to the middle of the stage, and to the clip.</summary>
    public void ZoomOut()
    {
        if (_pivot is null)
            return;
        _pivot.Position = Vector3.Zero;
        ShowNear(static _ => false);
        ActivateCameraAnimation();
    }

    /// <summary>Lets the camera follow its clip again.</summary>
    public void ActivateCameraAnimation()
    {
        StopZoom();
        if (_animation is not { } animation)
            return;
        animation.Enabled = true;
        _stage?.Enabled = true;
        TurnAside(true);
        if (CurrentCameraName != "")
            animation.Play(CurrentCameraName);
    }

    /// <summary>Looks a pet in the face.</summary>
    public void FaceCamera(MonsterController pet)
    {
        if (pet.GetMountFace() is not { } face)
        {
            SwitchCamera("face/c_face_" + pet.GetUnit(), pet.Node);
            return;
        }
        if (GetCurrentCamera() is not { } camera)
            return;
        StopAnimation();
        ShowNear(unit => unit == pet);
        TurnAside(true);
        var distance = pet.GetUnit() switch { 2 => 6, 3 => 13.24f, _ => 3 };
        if (pet.side == Side.Enemy)
            distance = -distance;
        // The skills lie on the right of the screen.
        var aim = face.Position - new Vector3(distance * Aside, 0, 0);
        camera.Node.Position = aim + new Vector3(0, 0, distance);
        camera.Node.LookAt(aim);
    }

    /// <summary>The world looks through its camera again.</summary>
    public void GiveBack()
    {
        StopZoom();
        if (_animation.IsAlive())
        {
            _animation.Stop();
            _animation.Enabled = false;
        }
        if (_stage.IsAlive())
        {
            _stage.Shown = null;
            _stage.Node.Destroy(_stage);
        }
        GetCurrentCamera()?.IsCloseUp = false;
        if (GetCurrentCamera()?.Node.Get<CameraController>() is { } view)
            view.Enabled = true;
    }

    /// <summary>Pets whose size the camera needs are counted from the large ones: 1 for a large one, 3 for small ones only.</summary>
    string GetReadyCamera()
    {
        return $"ready/c_ready_{SizeOf(Side.Player)}v{SizeOf(Side.Enemy)}_0{(_battle.battleRound < 1 ? 3 : Random.Shared.Next(1, 4))}";

        int SizeOf(Side side) => Units.GetMonsterList(true, side, true).Select(static unit => unit.GetUnit())
            .FirstOrDefault(static size => size > 1) switch
        { 3 => 1, 2 => 2, _ => 3 };
    }

    void ShowNear(Func<MonsterController, bool> isNear)
    {
        foreach (var unit in Units.GetMonsterList(true, Side.None, true))
            unit.ShowNear(isNear(unit));
    }

    void TurnAside(bool isAside)
    {
        foreach (var unit in Units.GetMonsterList(true, Side.None, true))
            unit.TurnAside(isAside);
    }

    void StopAnimation()
    {
        StopZoom();
        if (_animation is { } animation)
            animation.Enabled = false;
        _stage?.Enabled = false;
        _pivot?.LocalScale = Vector3.One;
    }

    /// <summary>A quick player has chosen before the camera was there.</summary>
    void StopZoom()
    {
        if (IsZooming)
            GetCurrentCamera()?.Node.StopMotions();
        IsZooming = false;
    }

    /// <summary>Only those are seen clearly whom the action is about.</summary>
    void MakeTransparentEffect(GameVideoAction action)
    {
        if (action is not GameVideoGeneralAction skill)
            return;
        var hits = skill.allTargetState.OfType<BatterActionState>().SelectMany(static hit => hit.allTargetState);
        List<string?> shown = [skill.trigger?.id, .. skill.originalTargetIdSet, .. skill.allTargetState.Concat(hits).OfType<ProtectState>().Select(static cover => cover.id)];
        foreach (var unit in Units.GetMonsterList(true, Side.None, true))
            if (shown.Contains(unit.GetSoldierID()))
                unit.ResetorePetRenderStat();
            else
                unit.TransparentEffectShader(Faint);
    }
}
