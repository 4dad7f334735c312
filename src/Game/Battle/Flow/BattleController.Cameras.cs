/*
 * Borrows the world's camera for the battle and decides how clearly the fighters are seen.
 * TakeCamera switches the world's own control off and GiveCameraBack switches it on again. In
 * between the camera either follows a clip, chosen by SwitchCamera, or is placed by hand in ZoomIn
 * and FaceCamera. Placing by hand first disables the animation player, since both would move the
 * same camera; ActivateCameraAnimation, also reached through ZoomOut, returns to the clip named in
 * CurrentCameraName.
 */
using System.Numerics;

namespace Game.Battle;

/// <content>The battle's camera, and who is seen through it.</content>
public sealed partial class BattleController
{
    const string Clips = "ArtRes/CameraAnimation/";
    const float ZoomTime = 0.3f, Faint = 0.4f, LargeHeart = 1.8f, Aside = 0.17f;

    SceneObject? _pivot;
    Camera? _battleCamera;
    AnimationPlayer? _cameraAnimation;
    CameraMove? _cameraMove;
    /// <summary>
    /// True only while the motion begun in ZoomIn is running, so that StopZoom knows whether there
    /// is one to stop.
    /// </summary>
    bool _isZooming;

    /// <summary>The clip that the camera played last.</summary>
    public string CurrentCameraName { get; private set; } = "";

    public Camera? GetCurrentCamera() => _battleCamera.IsAlive() ? _battleCamera : null;

    /// <summary>Moves the camera along a clip, around the middle of the stage or around somebody.</summary>
    /// <param name="cameraNamePath">"ready" looks over the whole stage.</param>
    public void SwitchCamera(string cameraNamePath, SceneObject? followTarget)
    {
        if (_cameraAnimation is not { } animation || _pivot is null)
            return;
        if (cameraNamePath == "ready")
            cameraNamePath = GetReadyCamera();
        // The path up to the first slash is dropped: "ready/c_ready_3v3_01" becomes
        // "c_ready_3v3_01". Without a slash IndexOf gives -1, and the whole text stays.
        var name = cameraNamePath[(cameraNamePath.IndexOf('/') + 1)..];
        // A clip that is already the current one is not started anew, but the target and the
        // fading below are still brought up to date.
        if (name != CurrentCameraName)
        {
            if (!animation.Has(name))
            {
                // A clip that cannot be loaded ends the call here, with the former clip, its name
                // and the followed target unchanged.
                if (ResourceLoader.Load<AnimationClip>(Clips + cameraNamePath) is not { } clip)
                    return;
                animation.Add(name, clip);
            }
            animation.Play(name);
            CurrentCameraName = name;
        }
        _cameraMove?.Follow(followTarget);
        if (followTarget is null)
            _pivot.Position = Vector3.Zero;
        else
            _cameraMove?.UpdateNow();
        // Before the first action there is nobody to single out, so the fading is left as it is.
        if (_currentAction is null)
            return;
        if (name.Contains("c_ready") || name.Contains("c_win") || !isInBattle)
            OpaqueAllMonsters();
        else
            MakeTransparentEffect(_currentAction);
    }

    /// <summary>Pets whose size the camera needs are counted from the large ones: 1 for a large one, 3 for small ones only.</summary>
    public string GetReadyCamera() =>
        $"ready/c_ready_{SizeOf(Own)}v{SizeOf(Enemy)}_0{(battleRound < 1 ? 3 : Random.Shared.Next(1, 4))}";

    /// <summary>
    /// The upper bound of Next is exclusive, so the variant is 1, 2 or 3. A largest shape of 3
    /// gives "win/c_win_1_02", for example: the larger the pet, the lower the first number.
    /// </summary>
    public string GetWinCamera() => $"win/c_win_{4 - BattlePositionCalculator.GetMaxStrikerMonsterShape(this, Own)}_0{Random.Shared.Next(1, 4)}";

    /// <summary>Lets the camera follow its clip again.</summary>
    public void ZoomOut()
    {
        if (_pivot is null)
            return;
        _pivot.Position = Vector3.Zero;
        ActivateCameraAnimation();
    }

    public void ShowMonsterSide(MonsterController.MonsterSide side, bool visible) => ShowMonsterExcept(side, null, visible);

    /// <summary>
    /// The exception is left as it is, not switched the other way; with null the whole side is
    /// changed.
    /// </summary>
    public void ShowMonsterExcept(MonsterController.MonsterSide side, MonsterController? exception, bool visible)
    {
        foreach (var unit in GetMonsterList(true, side, true))
            if (unit != exception)
                unit.ShowObject(visible);
    }

    /// <summary>Everybody is seen as he is.</summary>
    public void OpaqueAllMonsters() => GetMonsterList(true, Both, true).ForEach(static unit => unit.ResetorePetRenderStat());

    void TakeCamera()
    {
        (_pivot, _battleCamera) = (LayerManager.getCamPrivot(), LayerManager.getWorldCamera());
        // Without pivot or camera the animation player stays null, and the methods that need it
        // return early while the battle goes on.
        if (_pivot is null || _battleCamera is null)
            return;
        _cameraAnimation = _pivot.GetOrAdd<AnimationPlayer>();
        (_cameraAnimation.Enabled, _cameraAnimation.AnimatesOffScreen) = (true, true);
        _cameraMove = _pivot.Get<CameraMove>();
        if (_battleCamera.Node.Get<CameraController>() is { } view)
            view.Enabled = false;
    }

    /// <summary>The world looks through its camera again.</summary>
    void GiveCameraBack()
    {
        // A motion still under way would go on moving the camera after the world has it back.
        StopZoom();
        if (_cameraAnimation.IsAlive())
        {
            _cameraAnimation.Stop();
            _cameraAnimation.Enabled = false;
        }
        if (GetCurrentCamera()?.Node.Get<CameraController>() is { } view)
            view.Enabled = true;
    }

    void ActivateCameraAnimation()
    {
        StopZoom();
        if (_cameraAnimation is not { } animation)
            return;
        animation.Enabled = true;
        if (CurrentCameraName != "")
            animation.Play(CurrentCameraName);
    }

    /// <summary>Goes near one of the rows, from where the player looks on.</summary>
    void ZoomIn(MonsterController.MonsterSide side)
    {
        if (_pivot is null || GetCurrentCamera() is not { } camera)
            return;
        // The largest shape in each row decides how far off and how steeply the camera looks.
        var own = BattlePositionCalculator.GetMaxStrikerMonsterShape(this, Own);
        var enemy = BattlePositionCalculator.GetMaxStrikerMonsterShape(this, Enemy);
        // The clip has to be off before the camera is placed, or it would overwrite the position.
        StopCameraAnimation();
        _pivot.Position = Vector3.Zero;
        // The start of the way: before enemies of shape 1 the camera then glides from z -3.5 to -2
        // in 0.3 seconds, its height staying at 3.
        camera.Node.Position = new Vector3(0, 3, -3.5f);
        if (side == Enemy)
        {
            camera.Node.LocalAngles = new Vector3(enemy switch { 1 => 27.84f, 2 => 0.77f, _ => 22.75f }, 0, 0);
            if (enemy == 3)
            {
                // Large enemies get no motion. The camera is put farther back at once, and LookAt
                // replaces the angle set above.
                camera.Node.Position = new Vector3(0, 5.5f, -4);
                camera.Node.LookAt(BattlePositionCalculator.GetZonePosition(Enemy, this) + new Vector3(0, LargeHeart, 0));
            }
            else
                Move(enemy == 2 ? new Vector3(0, 2.5f, -4) : new Vector3(0, 3, -2));
        }
        else if (own == 3)
            FaceCamera(GetMonsterList(true, Own, true)[0]);
        else
        {
            // Turned by 180 degrees, the camera faces the player's own row. A row with a pet of
            // shape 3 has gone to FaceCamera instead.
            camera.Node.LocalAngles = new Vector3(0.77f, 180, 0);
            Move(own == 2 ? new Vector3(0, 1.96f, 2.1f) : new Vector3(0, 1.2f, 2));
        }

        void Move(Vector3 goal)
        {
            _isZooming = true;
            var motion = camera.Node.MoveTo(goal, ZoomTime);
            (motion.Easing, motion.WhenFinished) = (Easing.Linear, () => _isZooming = false);
        }
    }

    /// <summary>Looks a pet in the face.</summary>
    void FaceCamera(MonsterController pet)
    {
        if (pet.GetMountFace() is not { } face)
        {
            SwitchCamera("face/c_face_" + pet.GetUnit(), pet.Node);
            return;
        }
        if (GetCurrentCamera() is not { } camera)
            return;
        StopCameraAnimation();
        // The sign puts the camera on the proper side and also turns the sideways shift. An own
        // pet of unit 2 gives 6: the aim lies 1.02 below the face's x and the camera 6 further
        // along z. For an enemy both are reversed, so the face keeps its place on the screen.
        var distance = pet.GetUnit() switch { 2 => 6, 3 => 13.24f, _ => 3 };
        if (pet.side == Enemy)
            distance = -distance;
        // The skills lie on the right of the screen.
        var aim = face.Position - new Vector3(distance * Aside, 0, 0);
        camera.Node.Position = aim + new Vector3(0, 0, distance);
        camera.Node.LookAt(aim);
    }

    /// <summary>
    /// The player is only disabled, and the clip's name is kept, so that ActivateCameraAnimation
    /// can go on with it.
    /// </summary>
    void StopCameraAnimation()
    {
        StopZoom();
        if (_cameraAnimation is { } animation)
            animation.Enabled = false;
    }

    /// <summary>A quick player has chosen before the camera was there.</summary>
    void StopZoom()
    {
        if (_isZooming)
            GetCurrentCamera()?.Node.StopMotions();
        // Cleared here too, so the flag does not depend on a stopped motion still calling
        // WhenFinished.
        _isZooming = false;
    }

    /// <summary>Only those are seen clearly whom the action is about.</summary>
    void MakeTransparentEffect(GameVideoAction action)
    {
        if (action is not GameVideoGeneralAction skill)
            return;
        foreach (var unit in GetMonsterList(true, Both, true))
            if (unit.GetSoldierID() == skill.trigger?.id || skill.originalTargetIdSet.Contains(unit.GetSoldierID()))
                unit.ResetorePetRenderStat();
            else
                unit.TransparentEffectShader(Faint);
    }

    /// <summary>Everybody looks as he is, without what was shown to choose among them.</summary>
    void RestoreMonsterEffect()
    {
        OpaqueAllMonsters();
        foreach (var unit in GetMonsterList(Enemy, true))
        {
            unit.DestroyTargetPrefab();
            unit.CleanHudText();
        }
        Show(Pact, false);
    }

    /// <summary>
    /// The first unit above 1 in the list decides. Units 1, 1, 2 give 2; a row of ones or an empty
    /// row yields the default 0 and so 3.
    /// </summary>
    int SizeOf(MonsterController.MonsterSide side) =>
        GetMonsterList(true, side, true).Select(static unit => unit.GetUnit()).FirstOrDefault(static size => size > 1) switch { 3 => 1, 2 => 2, _ => 3 };
}
