namespace PracticeServer.Modules;

/// <summary>Presents that wait for their hour; nobody has sent any.</summary>
sealed class GoodsModule : Module
{
    public DataList enter(Player player) => new DataList { items = [] };
}
