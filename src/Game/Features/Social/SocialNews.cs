namespace Game.Features.Social;

/// <summary>What friends and guilds want of the chat and the shops.</summary>
sealed class SocialNews
{
    public static SocialNews Current => Lifetime.Get<SocialNews>();

    /// <summary>The player wants to talk to somebody alone. Gets that one's name and id.</summary>
    public event Action<string, string>? TalkWanted;

    /// <summary>Something for the guild's channel.</summary>
    public event Action<string>? GuildSaid;

    /// <summary>The player wants to spend what he has earned in his guild.</summary>
    public event Action? GuildShopWanted;

    public void TellTalkWanted(string name, string id) => TalkWanted?.Invoke(name, id);

    public void TellGuildSaid(string text) => GuildSaid?.Invoke(text);

    public void TellGuildShopWanted() => GuildShopWanted?.Invoke();
}
