using Game.Features.Activities;
using Game.Features.Missions;
using Game.UI;
using Game.World;
using static Game.Features.Guides.GuideTargets;

namespace Game.Features.Guides;

/// <summary>To the button that lets the hero hunt by himself. A dungeon has one of its own.</summary>
public sealed class GuideAutoHandUp : FeatureGuide
{
    protected override void DoExcute()
    {
        if (WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.sceneType == SceneMap.SceneType_Duplication)
            End(Buttons.HuntInDungeon, "点挂机自动杀怪", x: -30, seconds: Brief);
        else
            End(Buttons.Hunt, "野外点挂机可自动遇敌", x: -30, seconds: Brief);
    }
}

/// <summary>To something for newcomers.</summary>
public abstract class NewcomerGuide(string tip) : FeatureGuide
{
    protected override void DoExcute() => End(Buttons.Newcomers, tip, seconds: Brief);
}

public sealed class GuideNewGuy() : NewcomerGuide("领取奖励");

public sealed class GuideJuBaoPot() : NewcomerGuide("撒点元宝种子收货大元宝");

public sealed class GuideNewGuySevenDay() : NewcomerGuide("有可完成的目标奖励");

/// <summary>
/// To the first mission of the tracker, or to the button that names one. A click there leads the hero on. It says nothing of
/// missions that only wait.
/// </summary>
public sealed class GuideMissionPathFinder : FeatureGuide
{
    /// <summary>To the end of the line, where the bubble covers no other mission.</summary>
    const float LineEnd = 255, LineMiddle = -20;

    /// <summary>Where the bubble leaves the words on the button free.</summary>
    const float ButtonEdge = 22;

    /// <summary>Frames between two looks at where the missions are.</summary>
    const int Period = 10;

    SceneObject? _mission;

    static SceneObject? FirstAccepted => SceneObject.Find(Places.AcceptedMissions)?.Get<MissionGuideController>()?.FirstWay;

    static SceneObject? Target => FirstAccepted
        ?? (SceneObject.Find(Places.OfferedMission) is { } button && button.GetAbove<MissionGuideView>()?.LeadsOn is not false ? button : null);

    /// <summary>Above the mission on offer the little helper has his place.</summary>
    private protected override bool CanBegin => base.CanBegin && (FirstAccepted is not null || !GuideAssistantManager.Instance.IsSpeaking);

    protected override void DoExcute() => Await(static () => Target, (pointer, mission) =>
    {
        _mission = mission;
        var isInList = mission?.Get<MissionGuideCell>() is not null;
        pointer.PointTo(mission, Finish, Finish, guideTip: "点击任务名字开始寻路", offsetX: isInList ? LineEnd : 0, offsetY: isInList ? LineMiddle : ButtonEdge, keepGuide: true);
    });

    /// <summary>
    /// Other ways lead to missions too. While the hero walks there is nothing to say. The list may have been scrolled, turned
    /// or put away.
    /// </summary>
    protected override void OnUpdate()
    {
        if (PointToGameObject.Instance is not { } pointer || !pointer.IsAt(_mission))
            return;
        if (WorldManager.Instance.GetHeroView()?.Get<PlayerView>()?.IsStop() is false)
            pointer.PointTo(null, guidePauseDelegate: Finish);
        else if (Clock.Frame % Period == 0 && pointer.HasPointTo() && Target is var target && target != _mission)
        {
            if (target is null)
                pointer.PointTo(null, guidePauseDelegate: Finish);
            else
                DoExcute();
        }
    }
}

/// <summary>To the window with all missions.</summary>
public sealed class GuideReadMoreMission : FeatureGuide
{
    protected override void DoExcute() => Lead(Buttons.Missions, "查看更多任务",
        () => LeadToTab(ProxySingleDailyMissionContent.type_acceptable, "查看可接任务", Finish), keep: true);
}

/// <summary>To the pets that can be called.</summary>
public sealed class GuideOpenPetDraw : FeatureGuide
{
    /// <summary>A mission's banner comes first.</summary>
    const double Settling = 0.3;

    protected override void DoExcute() => CallLater(DelayPetDrawBtnGuide, Settling);

    void DelayPetDrawBtnGuide() => Lead(Buttons.PetDraw, "点击招募",
        () => End(Buttons.DrawPet, "尝试召唤神灵助阵"));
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
