namespace Game.Platform;

/// <summary>
/// A publishing channel's kit, which logs players in and takes their payments. It answers by the static operations of
/// <see cref="ServiceProviderManager"/>, when it likes and from any thread. Before it has answered it may be asked again. What it
/// throws counts as a failure.
/// </summary>
public abstract class BaseIServiceProvider
{
    /// <summary>The login's buttons stay while the kit logs the player in.</summary>
    public virtual bool IsLoginBtnRemains => false;

    /// <summary>Nothing can be clicked for the moment in which the page for a payment opens.</summary>
    public virtual bool IsPaymentScreenLock => true;

    /// <summary>Opens the page where players manage their account; null without one.</summary>
    public virtual Action? AccountManager => null;

    /// <summary>The channel's origin, from which a player has got the game. It is asked for before <see cref="Init"/>, too.</summary>
    public virtual string GetMetaData() => "";

    /// <summary>Comes before the first login. <see cref="ServiceProviderManager.OnLoginError"/> tells that it has failed.</summary>
    public abstract void Init();

    public abstract void Login();

    /// <summary>The player wants another account. The next login follows at once.</summary>
    public abstract void Logout();

    public abstract void Charge(ChargeInfo info);

    /// <summary>The game ends.</summary>
    public abstract void Exit();
}

/// <summary>What a player wants to pay for.</summary>
/// <param name="orderId">"" where the server numbers no orders.</param>
/// <param name="amount">In yuan.</param>
public sealed record ChargeInfo(string orderId, string commodityId, float amount, bool isAlipay);
