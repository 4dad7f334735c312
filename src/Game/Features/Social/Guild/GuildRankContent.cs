using Game.UI;

namespace Game.Features.Social;

/// <summary>The tab with the ranking of the guilds.</summary>
public sealed class GuildRankContent : BaseTabContentView;
