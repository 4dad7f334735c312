namespace PracticeServer.Modules;

/// <summary>Presents that wait for their hour; nobody has sent any.</summary>
sealed class GoodsModule : Module
{
    public GeneralResponse enter(Player player) => new DataList { items = [] };
}
