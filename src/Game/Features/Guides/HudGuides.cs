using Game.Features.Activities;
using Game.Features.Missions;
using Game.Features.Pets;
using Game.Features.Welfare;
using Game.Model;
using Game.UI;
using Game.World;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>To the button that lets the hero hunt by himself. A dungeon has one of its own.</summary>
public sealed class GuideAutoHandUp : UnladenGuide
{
    /// <summary>Seconds for whoever has asked, and may have gone a long way for it.</summary>
    const int Asked = 10;

    int _seconds = Brief;

    /// <summary>A hunt goes on in the next layer as soon as the hero stands there, and ends the guide. Where there is nobody to hunt it waits.</summary>
    private protected override bool CanBegin => Player.IsAutoHangUp() || base.CanBegin && Player.InHuntingGround;

    static PlayerModel Player => PlayerModel.Instance;

    static SceneMap? Scene => WorldManager.Instance.worldModel?.sceneDto?.sceneMap;

    /// <summary>The player wants to see how it is done: the hero goes to the next place where there is somebody to hunt.</summary>
    public void LeadThere()
    {
        _seconds = Asked;
        if (!Player.InHuntingGround && Player.hasAutoGameTimes() && NextGround() is { } ground)
            MissionGuidePathFinder.Instance.FindScene(ground);
    }

    protected override void DoExcute()
    {
        if (Player.IsAutoHangUp() || !Player.hasAutoGameTimes())
            Finish();
        else if (Scene is { sceneType: SceneMap.SceneType_Duplication })
            End(Buttons.HuntInDungeon, "点挂机自动杀怪", x: -30, seconds: _seconds);
        else
            End(Buttons.Hunt, "野外点挂机可自动遇敌", x: -30, seconds: _seconds);
    }

    static SceneMap? NextGround()
    {
        var here = Scene?.id ?? 0;
        return DataCache.getArrayByCls<SceneMap>()?.Where(scene => scene.randomTollgateInfo is [_, ..] && scene.grade <= Player.GetPlayerGrade() && WaysTo(scene) > 0).MinBy(WaysTo);

        int WaysTo(SceneMap scene) => MissionGuidePathFinder.Instance.GetLinkCount(here, scene.id);
    }
}

/// <summary>To something for newcomers. Their window may open with another of its tabs.</summary>
public abstract class NewcomerGuide(string tip, string tab) : FeatureGuide
{
    protected override void DoExcute() => Lead(Buttons.Newcomers, tip, () => LeadToTab(tab, tip, Finish));
}

public sealed class GuideNewGuy() : NewcomerGuide("领取奖励", NewBiePanelController.Benefits);

public sealed class GuideJuBaoPot() : NewcomerGuide("撒点元宝种子收货大元宝", NewBiePanelController.Bowl);

public sealed class GuideNewGuySevenDay() : NewcomerGuide("有可完成的目标奖励", NewBiePanelController.Aims);

/// <summary>
/// To the mission that the player should go on with: to its line in the tracker or, where he can't see that, to the button that
/// names it. A click there leads the hero on. It says nothing of missions that only wait.
/// </summary>
public sealed class GuideMissionPathFinder : FeatureGuide
{
    /// <summary>Where the bubble leaves the words on the button free.</summary>
    const float ButtonEdge = 22;

    /// <summary>Frames between two looks at where the missions are.</summary>
    const int Period = 10;

    SceneObject? _target;

    /// <summary>Above the button the bubble stands where messages would begin.</summary>
    IDisposable? _corner;

    /// <summary>The one that he has just taken; 0 for the one that the button names.</summary>
    public int Mission { get; set; }

    static MissionGuideController? Tracker => SceneObject.Find(Places.AcceptedMissions)?.Get<MissionGuideController>();

    SceneObject? Target
    {
        get
        {
            var button = SceneObject.Find(Places.OfferedMission);
            var guide = button?.GetAbove<MissionGuideView>();
            var meant = MissionManager.Instance.model.GetPlayerMissionDto(Mission) ?? guide?.Named;
            // Another mission would only lead him away again.
            if (meant is not null && MissionGuidePathFinder.IsThere(meant))
                return null;
            if (meant is not null && MissionGuidePathFinder.LeadsOn(meant))
                return Tracker?.LineOf(meant)?.Node ?? (guide?.Named == meant ? button : null);
            return Tracker?.FirstWay?.Node ?? (guide?.LeadsOn is true ? button : null);
        }
    }

    /// <summary>The main screen is there, but what the pointer stood at is not.</summary>
    bool IsGone => base.CanBegin && _target is { ActiveInHierarchy: false };

    /// <summary>Above the button the little helper has his place.</summary>
    private protected override bool CanBegin => base.CanBegin && (!GuideAssistantManager.Instance.IsSpeaking || Target?.Get<MissionGuideCell>() is not null);

    protected override void DoExcute() => Await(() => Target, (pointer, target) =>
    {
        _target = target;
        if (target?.Get<MissionGuideCell>() is { } line)
            Point(line.GuidePlace, GuideTipDirection.RightBottom, 0);
        else
            Point(target, GuideTipDirection.LeftTop, ButtonEdge);

        void Point(SceneObject? place, GuideTipDirection side, float above) =>
            pointer.PointTo(target, Finish, Finish, place, "点击任务名字开始寻路", offsetY: above, keepGuide: true, dir: side);
    });

    /// <summary>
    /// Other ways lead to missions too. While the hero walks there is nothing to say. The list may have been scrolled, turned
    /// or put away, and another mission may have come first.
    /// </summary>
    protected override void OnUpdate()
    {
        var pointer = PointToGameObject.Instance;
        HoldCorner(pointer?.IsAt(_target) is true && pointer.HasPointTo() && _target?.Get<MissionGuideCell>() is null);
        if (pointer?.IsAt(_target) is not true)
            return;
        if (WorldManager.Instance.GetHeroView()?.Get<PlayerView>()?.IsStop() is false)
            pointer.PointTo(null, guidePauseDelegate: Finish);
        else if (Clock.Frame % Period == 0 && (pointer.HasPointTo() || IsGone))
            Follow(pointer);
    }

    void Follow(PointToGameObject pointer)
    {
        var target = Target;
        if (target == _target)
            return;
        if (target is null)
            pointer.PointTo(null, guidePauseDelegate: Finish);
        else
        {
            // The little helper may be in its way there.
            pointer.PointTo(null);
            Excute();
        }
    }

    protected override void OnDestroyed() => HoldCorner(false);

    void HoldCorner(bool isHeld)
    {
        if (isHeld)
            _corner ??= UIManager.Instance.HelperCorner.Take(nameof(GuideMissionPathFinder));
        else
        {
            _corner?.Dispose();
            _corner = null;
        }
    }
}

/// <summary>To the window with all missions.</summary>
public sealed class GuideReadMoreMission : FeatureGuide
{
    // Above the list, where the missions can be read.
    protected override void DoExcute() => Lead(Buttons.Missions, "查看更多任务",
        () => LeadToTab(ProxySingleDailyMissionContent.type_acceptable, "查看可接任务", Finish), keep: true, y: 22, dir: GuideTipDirection.RightTop);
}

/// <summary>To the pets that can be called.</summary>
public sealed class GuideOpenPetDraw : FeatureGuide
{
    /// <summary>A mission's banner comes first.</summary>
    const double Settling = 0.3;

    bool _isAsked;

    /// <summary>He has calls that cost nothing, and room for whoever comes.</summary>
    static bool IsForHim => !PetDrawExUIInfoModel.Instance.HasCalled && !PetCageModel.Instance.isFull();

    /// <summary>The player wants to go there, whatever he can do there now.</summary>
    public void LeadThere() => _isAsked = true;

    protected override void DoExcute()
    {
        if (_isAsked || IsForHim)
            CallLater(DelayPetDrawBtnGuide, Settling);
        else
            Finish();
    }

    void DelayPetDrawBtnGuide()
    {
        // In a dungeon or maze only the menu has a button for it.
        if (_isAsked && SceneObject.Find(Buttons.PetDraw) is null)
            LeadToMenu("打开快捷菜单", () => Lead(Buttons.MenuPetDraw, "点击招募", ShowCall));
        else
            Lead(Buttons.PetDraw, "点击招募", ShowCall);
    }

    void ShowCall()
    {
        if (IsForHim)
            End(Buttons.DrawPet, "尝试召唤妖灵助阵");
        else
            Finish();
    }
}

/// <summary>To the rest of the game's files, for which there is a reward.</summary>
public sealed class GuideOpenDownloadPanel : FeatureGuide
{
    protected override void DoExcute() => End(Buttons.Download, "更新资源后可领取丰厚奖励", keep: true);
}

/// <summary>To the portrait, whatever for.</summary>
public sealed class GuideHeroHeadSprite : FeatureGuide
{
    public void OpenGuide(string tip) => LeadToHead(tip, Finish);
}

/// <summary>Shows how the hero is steered.</summary>
public sealed class GuideVirtualJoystick : FeatureGuide
{
    const float X = 175, Y = -97;

    protected override void DoExcute()
    {
        if (UIManager.Instance.GetVirtualJoystick() is { IsDestroyed: false } stick)
        {
            stick.Get<FloatingJoystick>()?.ShowJoystick(X, Y);
            PointToGameObject.Instance?.PointTo(stick, pointToObject: stick.FindChild("JoystickBackground"));
        }
        Finish();
    }
}

/// <summary>To the count of monsters that are left in a dungeon; a tap on it leads to one.</summary>
public sealed class GuideFindMonsterInCopy : FeatureGuide
{
    protected override void DoExcute() => Lead(Buttons.MonsterCount, "点击这里寻找妖灵", Finish, stays: true);
}

/// <summary>To the same place, where the way goes on when no monster is left.</summary>
public sealed class GuideNextCopyScene : FeatureGuide
{
    protected override void DoExcute() => End(Buttons.MonsterCount, "点击这里通往下一关场景");
}
