using Game.Model;

namespace Game.World;

/// <content>The mark over the hero who is being led, and the mission that the player has chosen to follow.</content>
public sealed partial class MissionGuidePathFinder
{
    const string ChosenMission = "PlayerChoseMission", GuideMark = "guildTexture", HuntMark = "autoHangUp";

    /// <summary>The hero is being led on in a mission.</summary>
    public event Action<int>? Led;

    /// <summary>The player follows another mission.</summary>
    public event Action<PlayerMissionDto>? changeMissionGuide;

    /// <summary>The hero is being led, and a mark tells it.</summary>
    public bool InMissionMark { get; set; }

    /// <summary>The hero brings a load home.</summary>
    public bool InEscortMark { get => PlayerModel.Instance.InEscort; set => PlayerModel.Instance.InEscort = value; }

    /// <summary>He is on his way with it.</summary>
    public bool InMovingEscort { get; set; }

    static PlayerNameAndTitle? OverHero => WorldManager.Instance.GetHeroView()?.Get<PlayerNameAndTitle>();

    public void JudgeMissionOrEscort(bool isMove)
    {
        if (PlayerModel.Instance.IsAutoHangUp())
        {
            ShowHeroMark(true, HuntMark);
            return;
        }
        if (InMissionMark || InEscortMark)
            ShowHeroMark(InMissionMark, GuideMark);
        if (InEscortMark)
            ShowOrHideEscortMark(true, isMove && !InMissionMark);
    }

    public void HideAllGuildMark()
    {
        InMissionMark = false;
        ShowHeroMark(false, GuideMark);
        if (!InEscortMark)
            return;
        InMovingEscort = false;
        ShowOrHideEscortMark(true, false);
    }

    public void ShowHeroMark(bool isShown, string picture) => OverHero?.CallShowHeroTop(isShown, picture);

    public void ShowOrHideEscortMark(bool isShown, bool isMoving) => OverHero?.CallShowEscortMark(isShown, isMoving);

    /// <summary>The player follows this mission from now on, also after the next login.</summary>
    public void UpdateMissioGuide(PlayerMissionDto dto)
    {
        if (changeMissionGuide is null)
            return;
        SetPlayerPrefsInt(dto.missionId);
        changeMissionGuide(dto);
    }

    public void SetPlayerPrefsInt(int missionId_) => PlayerPreferences.SaveLocalInt(ChosenMission, missionId_);

    /// <summary>The id of the mission that the player follows; 0 when he has chosen none.</summary>
    public int GetPlayerPrefabInt() => PlayerPreferences.LoadLocalInt(ChosenMission);

    public void ClearPlayerChoseMissionDto(PlayerMissionDto missionDto_)
    {
        if (GetPlayerPrefabInt() == missionDto_.missionId)
            PlayerPreferences.DeletePlayerPrefsKey(ChosenMission);
    }
}
