namespace Game.Features.Shop;

/// <summary>Shops and the mall.</summary>
sealed class ShopFeature : IFeature
{
    public void GameStarts() => Surroundings.Current.ForgetMall = static () => ShopModel.Instance.ClearMallData();
}
