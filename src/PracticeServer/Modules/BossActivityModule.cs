namespace PracticeServer.Modules;

/// <summary>The world boss; a plain yes means that he sleeps.</summary>
sealed class BossActivityModule : Module
{
    public void hasActivity(Player player) { }
}
