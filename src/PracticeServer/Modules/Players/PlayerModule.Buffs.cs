namespace PracticeServer.Modules;

/// <content>States that things put the hero into for a while.</content>
sealed partial class PlayerModule
{
    const long Second = 1000;

    /// <summary>The player does without a state that he is in. Only the traders take goods back.</summary>
    public void removeBuff(Player player, int buffId)
    {
        if (buffId == Known.Buffer.Escort || player.Record.buffs.Find(buff => buff.buffId == buffId) is not { } buff)
            throw new Refusal("现在不能取消这个状态");
        EndBuff(player, buff);
    }

    /// <summary>An equal state in which he is already ends.</summary>
    public void GiveBuff(Player player, int buffId, int seconds, int effect = 0)
    {
        if (player.Record.buffs.Find(buff => buff.buffId == buffId) is { } old)
            EndBuff(player, old);
        var buff = new PlayerBuffNotify { buffId = buffId, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate, remainTime = seconds * Second, effect = effect };
        player.Record.buffs.Add(buff);
        Server.Push(buff, player);
    }

    /// <summary>A load has a time of its own.</summary>
    void PassTime(int seconds)
    {
        foreach (var player in Server.Players)
        {
            Recover(player);
            if (player.Record.buffs.Count == 0)
                continue;
            foreach (var buff in player.Record.buffs.Where(static buff => buff.buffId != Known.Buffer.Escort).ToList())
                if ((buff.remainTime -= seconds * Second) <= 0)
                    EndBuff(player, buff);
        }
    }

    void EndBuff(Player player, PlayerBuffNotify buff)
    {
        player.Record.buffs.Remove(buff);
        Server.Push(new PlayerBuffNotify { buffId = buff.buffId, opType = PlayerBuffNotify.PlayerBuffOpType_Remove, effect = buff.effect }, player);
    }
}
