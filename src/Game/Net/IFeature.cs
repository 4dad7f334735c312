namespace Game.Net;

/// <summary>Where a part of the game begins. It subscribes to what happens in the rooms below it; they know nothing of it.</summary>
public interface IFeature
{
    /// <summary>
    /// Once, before anybody logs in: subscribes to what lives as long as the game. <see cref="Lifetime.Get{T}"/> throws here
    /// for an <see cref="IPlayerState"/>, whose subscribers would be gone after the first logout.
    /// </summary>
    void GameStarts() { }

    /// <summary>Take what the server sends without being asked, from the first frame after a login to its end.</summary>
    IEnumerable<BaseDtoListener> Listeners => [];

    /// <summary>Before each login: forgets what is left of the last session, however it ended.</summary>
    void SessionBegins() { }

    /// <summary>
    /// At each login, when the player's record is there: subscribes to the player's models. Such a subscription ends with the
    /// model.
    /// </summary>
    void PlayerEnters() { }

    /// <summary>
    /// Asks for what the server knows of the player: at each login, and again when a lost link is back, with each day, and when
    /// something that he wanted got no answer.
    /// </summary>
    void Load() { }

    /// <summary>
    /// The same for what only the main screen tells, and all that its marks stand for. At a login this comes later, when the first
    /// scene stands and the server knows that the player is in it; and it comes again when he has risen, paid, become a VIP or
    /// seen a story. Nobody waits for it, so a refusal is no news.
    /// </summary>
    void LoadNews() { }

    /// <summary>At each logout, while the player's models are still there: ends what would go on without him.</summary>
    void PlayerLeaves() { }
}
