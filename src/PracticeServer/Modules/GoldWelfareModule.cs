namespace PracticeServer.Modules;

/// <summary>Rewards for gold that was bought; here nobody buys any.</summary>
sealed class GoldWelfareModule : Module
{
    public GeneralResponse welfare(Player player) => new PlayerGoldWelfareDto { payWelfares = [], consumeWelfares = [] };
}
