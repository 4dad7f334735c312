namespace Game.Features.Social;

/// <summary>The ranking of the guilds, as somebody in the world shows it.</summary>
public sealed class GuildRankController : Component
{
    void OnClose() => ProxyGuildModule.CloseRank();
}
