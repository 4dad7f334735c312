using Game.Model;
using Game.World;

namespace Game.Features.Missions;

/// <summary>A button that names the mission which the player should go on with, and leads the hero there.</summary>
public sealed partial class MissionGuideView : Component
{
    /// <summary>Who holds the button so long wants to see all missions.</summary>
    const float HoldTime = 0.58f;

    PlayerMissionDto? _finalMissionDto;
    Npc? _offering;
    float _heldFor;
    bool _isPress, _alreadyOpenMission;

    [FromFile] public SceneObject missionGO;

    /// <summary>Whether it can be taken, is under way or can be handed in.</summary>
    [FromFile] public Sprite mission_acceptable;

    /// <summary>What is to be done.</summary>
    [FromFile] public Sprite mission_npc;

    [FromFile] public Label mission_npc_name;

    /// <summary>The mission that it names; null where it names somebody who has one.</summary>
    public PlayerMissionDto? Named => _finalMissionDto;

    /// <summary>A click on it gets the hero on his way.</summary>
    public bool LeadsOn => _offering is not null || _finalMissionDto is { } mission && MissionGuidePathFinder.LeadsOn(mission);

    static MissionModel Model => MissionManager.Instance.model;

    static MissionGuidePathFinder Guide => MissionGuidePathFinder.Instance;

    protected override void OnCreated()
    {
        Guide.changeMissionGuide += Name;
        PlayerModel.Instance.OnPlayerUpgrade += UpdatePlayerUpGrade;
        Model.callMissionListUpdate += UpdateView;
        Model.callMissionRemove += UpdateView;
        Model.callMissionAdd += UpdateView;
        Model.callMissionUpdate += UpdateView;
    }

    protected override void OnDestroyed()
    {
        Guide.changeMissionGuide -= Name;
        PlayerModel.Instance.OnPlayerUpgrade -= UpdatePlayerUpGrade;
        Model.callMissionListUpdate -= UpdateView;
        Model.callMissionRemove -= UpdateView;
        Model.callMissionAdd -= UpdateView;
        Model.callMissionUpdate -= UpdateView;
    }

    protected override void OnUpdate()
    {
        if (!_isPress || (_heldFor += Clock.Delta) <= HoldTime)
            return;
        (_isPress, _alreadyOpenMission) = (false, true);
        MissionManager.Instance.TellListWanted();
    }

    /// <summary>The level that a mission asks for may be reached now.</summary>
    void UpdatePlayerUpGrade(QVPlayerDto player, int oldGrade)
    {
        if (_finalMissionDto is { } mission)
            Name(mission);
    }

    void Name(PlayerMissionDto mission)
    {
        (_finalMissionDto, _offering) = (mission, null);
        var name = I18nMessagesManager.gettext(mission.mission?.name ?? "");
        var limit = MissionModel.GetTrunkMissonLimitGrade(mission.mission);
        if (limit > PlayerModel.Instance.GetPlayerGrade())
            name += "[ff4b4b]" + Texts.toText(I18nMessagesManager.gettext("( {} )级"), limit.ToString());
        Show(name, mission.status switch
        {
            PlayerMissionDto.PlayerMissionStatus_Submitable => "mission_submitable",
            PlayerMissionDto.PlayerMissionStatus_Progress => "mission_progress",
            _ => "mission_acceptable",
        }, mission.status != PlayerMissionDto.PlayerMissionStatus_Progress ? "mission_npc" : mission.mission?.submitConditions?.submitConditionArray switch
        {
            [.., SubmitCondition_1] => "mission_battle",
            [.., SubmitCondition_2] => "mission_item",
            _ => "mission_npc",
        });
    }

    void Show(string name, string status, string icon)
    {
        missionGO.Active = true;
        mission_npc_name.Text = name;
        Mark(status, icon);
    }

    void Mark(string status, string icon)
    {
        (mission_acceptable.SpriteName, mission_npc.SpriteName) = (status, icon);
        mission_acceptable.MakePixelPerfect();
        mission_npc.MakePixelPerfect();
    }

    void OnGuidPress()
    {
        _heldFor = 0;
        _isPress = true;
        _alreadyOpenMission = false;
    }

    void OnGuidRelease() => _isPress = false;

    void OnGuidClick()
    {
        if (PlayerModel.Instance.CheckAutoHangUp())
            return;
        if (_alreadyOpenMission)
            _alreadyOpenMission = false;
        else if (_finalMissionDto is { } mission)
            Guide.Lead(mission);
        else
            Guide.FindNpc(_offering is NpcCycleMission chain ? MissionGuideCell.SetGuidNpc(chain) : _offering, true);
    }
}
