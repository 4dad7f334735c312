using System.Numerics;

namespace Game.World;

/// <content>Missions that he hands out or waits for. Their lines come one by one, a tap for each.</content>
public sealed partial class NPCDialogue
{
    /// <summary>The missions that the player sees or has chosen here, as they stood then.</summary>
    readonly HashSet<(int Id, int Status)> _offered = [];

    MissionTalk? _talk;

    /// <summary>The server has been asked to give or take a mission of this talk.</summary>
    bool _isAsking;

    void ShowMissions(IEnumerable<PlayerMissionDto> records)
    {
        missionCellAnchor.DestroyChildren();
        _offered.Clear();
        foreach (var record in records.Where(IsHandledHere).ToList())
        {
            var conditions = record.mission!.submitConditions?.submitConditionArray ?? [];
            if (conditions.Count == 0 && record.status != PlayerMissionDto.PlayerMissionStatus_Acceptable)
            {
                Log.Error(I18nMessagesManager.gettext("任务提交条件数据出错: 任务ID=") + record.missionId);
                continue;
            }
            // The player does it right now.
            if (MissionConditionUtil.IsTalkLeft(record, _npc.id))
                record.status = PlayerMissionDto.PlayerMissionStatus_Submitable;
            var info = record.status switch
            {
                PlayerMissionDto.PlayerMissionStatus_Acceptable when record.mission is CycleMission => "领取任务",
                PlayerMissionDto.PlayerMissionStatus_Progress when conditions is [SubmitCondition_17, ..] => "开始答题",
                _ => "",
            };
            if (AddCell(missionCellAnchor, MISSION_CELL_NAME, MissionPitch * missionCellAnchor.ChildCount, nameof(OnMissionClick), record) is not { } cell)
                continue;
            _offered.Add((record.missionId, record.status));
            Fill(cell, info == "" ? I18nMessagesManager.gettext(record.mission.name) : "", info == "" ? StateOf(record) : "", info);
            Missions.Offer(record.missionId, cell.GetBelow<Button>()!.Node);
        }
    }

    /// <summary>Whom an errand has led the player to is glad of it. It is handed in where it came from, so that the answer ends the talk.</summary>
    void ShowThanks()
    {
        if (!Missions.model.GetPlayerMissionDic().Values.Any(IsSought) || DataCache.getDtoByCls<MissionDialog>(_npc.id) is not { submitNpcDialog: [var thanks, ..], submitPlayerDialog: [var answer, ..] } lines)
            return;
        Say(thanks);
        if (AddCell(missionCellAnchor, MISSION_CELL_NAME, MissionPitch * missionCellAnchor.ChildCount, nameof(OnCloseClick), lines) is { } cell)
            Fill(cell, "", "", answer);
    }

    /// <summary>What else he has for the player waits until this is read.</summary>
    bool IsThanking => missionCellAnchor.Children.Any(static cell => cell.GetBelow<ButtonMessage>()?.Argument is MissionDialog);

    bool IsSought(PlayerMissionDto record) => record.status == PlayerMissionDto.PlayerMissionStatus_Progress
        && record.completions?.submitConditionArray.Exists(condition => condition is SubmitCondition_26 talk && talk.npcId == _npc.id) is true;

    void OnMissionClick(PlayerMissionDto record)
    {
        if (_talk is null)
        {
            _talk = new MissionTalk(record);
            missionCellAnchor.Means(record, Meanings.PageTurn);
            functionCellAnchor.Active = false;
            foreach (var cell in missionCellAnchor.Children)
                if (cell.GetBelow<ButtonMessage>()?.Argument != record)
                    cell.Destroy();
                else
                    cell.LocalPosition = Vector3.Zero;
        }
        if (_talk.Next() is { } line)
        {
            Say(line.Npc);
            Fill(missionCellAnchor.Child(0), "", "", line.Player);
            missionCellAnchor.Means(line, Meanings.PageTurn);
        }
        else
            Act(record);
    }

    void Act(PlayerMissionDto record)
    {
        _isAsking = true;
        switch (record.status)
        {
            case PlayerMissionDto.PlayerMissionStatus_Acceptable:
                Missions.AcceptMission(record);
                break;
            case PlayerMissionDto.PlayerMissionStatus_Submitable:
                Missions.SubmitMission(record);
                break;
            default:
                OnCloseClick();
                if (record.mission?.submitConditions?.submitConditionArray is [SubmitCondition_17 quiz, ..])
                    NpcFunctions.Current.Run(NpcFunction.NpcFunctionType_DailyQuestion, quiz.questionTypeId);
                return;
        }
        // With another mission to take or hand in, the talk goes on when the server has answered.
        if (_npc is not NpcGeneral || !Missions.model.GetPlayerMissionDic().Values.Any(other => other.missionId != record.missionId && IsOpenHere(other)))
            OnCloseClick();
    }

    void OnMissionError()
    {
        if (_isAsking)
            OnCloseClick();
    }

    bool IsOpenHere(PlayerMissionDto record) =>
        record.status is PlayerMissionDto.PlayerMissionStatus_Acceptable or PlayerMissionDto.PlayerMissionStatus_Submitable && IsHandledHere(record);

    void OnMissionUpdate(PlayerMissionDto? record)
    {
        // The server only confirms what this talk has brought, and he may have gone on by then.
        if (record is not null && _offered.Contains((record.missionId, record.status)) && Missions.model.GetPlayerMissionDto(record.missionId) is not null)
            return;
        if (_talk?.MissionId == record?.missionId || record is not null && _talk is null && _npc is NpcGeneral && !IsThanking && IsOpenHere(record))
            ShowCells();
    }

    bool IsHandledHere(PlayerMissionDto record) => MissionModel.IsHandledBy(_npc, record);

    static string StateOf(PlayerMissionDto record) => record.status switch
    {
        PlayerMissionDto.PlayerMissionStatus_Acceptable => "(可接)",
        PlayerMissionDto.PlayerMissionStatus_Progress => "(进行中)",
        PlayerMissionDto.PlayerMissionStatus_Submitable => "(可提交)",
        _ => "(结束)",
    };

    static void Fill(SceneObject cell, string name, string state, string info)
    {
        foreach (var (label, text) in (ReadOnlySpan<(string, string)>)[("NameLabel", name), ("StateLabel", state), ("InfoLabel", info)])
            if (cell.FindChild(label)?.Get<Label>() is { } shown)
                shown.Text = I18nMessagesManager.gettext(text);
    }
}
