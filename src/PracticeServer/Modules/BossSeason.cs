namespace PracticeServer.Modules;

/// <summary>Lets the world's boss come soon after the server has started, and again and again.</summary>
sealed class BossSeason
{
    const int First = 2, Pause = 30;

    int _minutes;

    public BossSeason(GameServer server) => server.Every(TimeSpan.FromMinutes(1), () =>
    {
        if (++_minutes % Pause == First)
            server.Module<BossActivityModule>().Open();
    });
}
