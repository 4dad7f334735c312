/*
 * Queues the line pairs of one mission when built, chosen by the record's status at that moment;
 * Next then hands them out until it returns null. Without a MissionDialog row the queue stays
 * empty.
 */
namespace Game.World;

/// <summary>What both say about a mission before it is taken or handed in.</summary>
sealed class MissionTalk
{
    readonly Queue<(string Npc, string Player)> _lines = [];

    public MissionTalk(PlayerMissionDto record)
    {
        MissionId = record.missionId;
        if (DataCache.getDtoByCls<MissionDialog>(record.missionId) is not { } dialog)
            return;
        switch (record.status)
        {
            case PlayerMissionDto.PlayerMissionStatus_Acceptable: Add(dialog.acceptNpcDialog, dialog.acceptPlayerDialog, "接受任务"); break;
            case PlayerMissionDto.PlayerMissionStatus_Submitable: Add(dialog.submitNpcDialog, dialog.submitPlayerDialog, "提交任务"); break;
            case PlayerMissionDto.PlayerMissionStatus_Progress: _lines.Enqueue((dialog.progressNpcDialog ?? "", "任务进行中")); break;
        }
    }

    public int MissionId { get; }

    /// <summary>The next two lines; null when all is said.</summary>
    public (string Npc, string Player)? Next() => _lines.TryDequeue(out var line) ? line : null;

    void Add(List<string>? npc, List<string>? player, string usual)
    {
        // The answer is picked by the lines queued so far, so skipped empty ones don't count: npc
        // "a", "", "b" with player "x", "y" gives a–x and b–y.
        foreach (var line in npc ?? [])
            if (!string.IsNullOrEmpty(line))
                _lines.Enqueue((line, player?.ElementAtOrDefault(_lines.Count) ?? usual));
    }
}
