namespace Game.Features.Shop;

/// <summary>What can be bought for money where the game is published.</summary>
public sealed class PayInfoVO
{
    public int id;
    public string channelId = "";
    public string adContent = "";
    public string floorContent = "";
    public int returnRate;

    /// <summary>The packages, as one text.</summary>
    public string? body;
}
