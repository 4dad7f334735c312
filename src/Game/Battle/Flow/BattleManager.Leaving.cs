using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Battle;

/// <content>The way back from a battle.</content>
public sealed partial class BattleManager
{
    /// <summary>Ends the battle after its report: another scene, the next battle or the world follows.</summary>
    /// <param name="sceneDto">The scene to which the result sends the player.</param>
    public void BattleDestroy(Outcome battleResult, SceneDto? sceneDto)
    {
        Preferences.Flush();
        _battleResult = battleResult;
        NoteEnd();
        ShowNames(true);
        BattleChangeModel.instance.Clear();
        ClearBattleLineupData();
        _lock?.Dispose();
        if (GoOn(sceneDto))
            return;
        if (IsInOpening)
            HandleBattleFinish();
        else
            World.RestoreScene(
                !_isWatch && battleResult == Outcome.Won && PlayerModel.Instance.IsAutoHangUp(), HandleBattleFinish);
    }

    /// <summary>The world can be seen again.</summary>
    public void HandleBattleFinish()
    {
        ReturnToWorld();
        if (_currentGameVideo is { } battle)
        {
            if (IsRejoined)
                PetCageModel.Instance.UpDate();
            IsRejoined = false;
            if (!_isWatch)
                TellResult(battle, _battleResult == Outcome.Won);
            if (_currentGameVideo == battle)
                Forget();
        }
        // Somebody may have set on him while the land was loading.
        PlayWaiting();
    }

    /// <summary>The stage is gone: the land lies behind the report, and its people come back after it.</summary>
    internal void ShowLand()
    {
        // To save memory it may be gone.
        if (WorldStage.Current.Land is null)
            return;
        World.ShowLand();
        LookAtLand();
    }

    /// <summary>Takes the battle away at once; the world stays hidden.</summary>
    public void ForceDestroy()
    {
        Preferences.Flush();
        if (_currentGameVideo is not null)
            BattleController.Current?.Destory();
        // A battle that was still loading has no controller yet.
        Layer.Get<BattleNetworkHandler>()?.DestroyMe();
        _currentGameVideo = null;
        SceneObject.FindAny<BattleSceneLoader>()?.Forget();
        ModuleManager.Instance.CloseModule(Interface);
        BattleSceneLoader.Stage?.Destroy();
        _lock?.Dispose();
        Resume();
        CallWaiting();
    }

    /// <summary>The server has ended the player's battle, or that on which he looks, or has none for him.</summary>
    internal void TakeEnd()
    {
        // Whoever only looks on may have to fight himself next.
        if (tempGameVideo is { auto: false } && !(IsUndecided && _isWatch))
            tempGameVideo = null;
        if (!IsUndecided)
            return;
        TipManager.AddRedTip(I18nMessagesManager.gettext("战斗结束"));
        Abandon();
    }

    /// <summary>A round of a battle that waits for its turn is shown with it.</summary>
    internal void TakeWaiting(GameVideoRound round)
    {
        if (tempGameVideo is { auto: false } waiting && !IsUndecided)
            Hear(waiting, [round]);
    }

    /// <summary>Calls a battle off, and brings the world back without a result.</summary>
    public void Abandon()
    {
        var wasWatched = _isWatch;
        ForceDestroy();
        ShowNames(true);
        if (!IsBattlePlaying())
        {
            // It was still waiting for its turn.
            tempGameVideo = null;
            return;
        }
        if (GoOn(null))
            return;
        if (IsInOpening)
            HandleBattleFinish();
        else
            World.RestoreScene(!wasWatched && PlayerModel.Instance.IsAutoHangUp(), HandleBattleFinish);
    }

    /// <summary>The player logs out.</summary>
    internal void End()
    {
        (_whenOver, tempGameVideo, Resumed, _seen) = (null, null, null, null);
        ForceDestroy();
        Layer.Active = false;
        _origCameraConfigInfo = null;
    }

    /// <summary>Goes where a battle has led, or to what has come during it.</summary>
    /// <returns>False when the world comes back.</returns>
    bool GoOn(SceneDto? sceneDto)
    {
        if ((sceneDto is not null && World.HasLand(sceneDto) ? sceneDto : World.InBattleTempSceneDto) is { } next)
        {
            World.InBattleTempSceneDto = null;
            EnterScene(next);
            return true;
        }
        return PlayNext();
    }

    /// <summary>He wakes up elsewhere, and what his battle would have led to stays behind: nobody is told its result.</summary>
    void EnterScene(SceneDto scene)
    {
        Layer.Active = false;
        Screens.ExitBattleMode(false);
        WorldStage.Current.RemoveLand();
        World.EnterWithSceneDto(scene, -1);
        World.GiveUpWay();
        Forget();
    }

    void ReturnToWorld()
    {
        Screens.ExitBattleMode(true);
        Layer.Active = false;
        LookAtLand();
        Resume();
    }

    /// <summary>In its own colours, and from where the player looked at it before the battle.</summary>
    void LookAtLand()
    {
        if (World.worldModel is not { } world)
            return;
        MapLook.SetMapFog(world.mapRenderInfo, world.sceneDto?.sceneMap);
        RestoreCamera();
    }

    void TellResult(GameVideo battle, bool hasWon)
    {
        OnBattleResult?.Invoke(battle, hasWon);
        if (battle is PveGameVideo)
        {
            if (World.GetHeroView() is { } hero && MissionGuidePathFinder.Instance.IsPathFinding(hero.Position))
                MissionGuidePathFinder.Instance.LeadOn();
        }
    }

    /// <summary>Whoever looks on may do so again.</summary>
    void NoteEnd() => _seen = _isWatch ? null : _currentGameVideo?.id;

    void Forget()
    {
        (_currentGameVideo, _origCameraConfigInfo) = (null, null);
        CallWaiting();
    }

    void CallWaiting()
    {
        var waiting = _whenOver;
        _whenOver = null;
        waiting?.Invoke();
    }
}
