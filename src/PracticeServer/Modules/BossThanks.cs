namespace PracticeServer.Modules;

/// <summary>The letter for everybody who has struck the world's boss before it fell.</summary>
static class BossThanks
{
    /// <summary>Calls a pet at the better stage. No shop has it.</summary>
    const int Charm = 21065;

    /// <summary>Makes a pet grow, about as much as any other fight does.</summary>
    const int Pill = 24120, Pills = 3;

    const int Winners = 3;

    /// <summary>The boss comes many times a day, and the great prize only once.</summary>
    sealed class Trophy
    {
        public DateOnly Day;
    }

    /// <param name="rank">From 1, by the damage that he has done.</param>
    public static void Send(GameServer server, Player player, int rank)
    {
        var trophy = player.Part(static () => new Trophy());
        var hasWon = rank <= Winners && GameServer.IsNewDay(server.Today, trophy.Day);
        if (hasWon)
            trophy.Day = server.Today;
        var words = hasWon ? "灵韵符请收好，去两仪门前点上一张，看看谁会来。" : "一点心意，给妖灵补补身子。前三名每天还能得一次灵韵符。";
        server.Module<MailModule>().Deliver(player, PlayerModule.FromElder(
            "岁阴倒下了", string.Join('\n', "岁阴倒下了，今晚大家都能睡个好觉。", "", $"您的名次：{rank}", "", words),
            hasWon ? (Charm, Winners + 1 - rank) : (Pill, Pills)));
    }
}
