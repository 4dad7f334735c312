namespace Game.Tests;

/// <summary>A publishing channel's kit that logs in whoever asks, unless a test wants it otherwise.</summary>
sealed class ChannelKit : BaseIServiceProvider
{
    /// <summary>What the client has asked it for.</summary>
    public List<string> Asked { get; } = [];

    public string Origin { get; set; } = "";

    /// <summary>What the player does when the kit lets him log in.</summary>
    public Action Enters { get; set; } = static () => ServiceProviderManager.OnLoginSuccess("a session", "first");

    /// <summary>What he does when he is to pay.</summary>
    public Action Pays { get; set; } = static () => { };

    public bool KeepsButtons { get; set; }

    public override bool IsLoginBtnRemains => KeepsButtons;

    public override Action? AccountManager => () => Asked.Add("AccountManager");

    public override string GetMetaData() => Origin;

    public override void Init()
    {
        Asked.Add("Init");
        Task.Run(ServiceProviderManager.OnInitSuccess).Wait();
    }

    public override void Login()
    {
        Asked.Add("Login");
        Enters();
    }

    public override void Logout()
    {
        Asked.Add("Logout");
        ServiceProviderManager.OnLogout();
    }

    public override void Charge(ChargeInfo info)
    {
        Asked.Add(FormattableString.Invariant($"{info.orderId} {info.commodityId} {info.amount} {info.isAlipay}"));
        Pays();
    }

    public override void Exit() => Asked.Add("Exit");
}
