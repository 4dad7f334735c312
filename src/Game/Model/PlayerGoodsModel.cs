using Game.Net;

namespace Game.Model;

/// <summary>Gifts that wait for a while to be claimed, one of each kind.</summary>
public sealed class PlayerGoodsModel : IPlayerState
{
    readonly Dictionary<int, PlayerGoodsDto> _goods = [];
    readonly Inquiry _inquiry = new();

    public static PlayerGoodsModel Instance => Lifetime.Get<PlayerGoodsModel>();

    /// <summary>Gets the kind of the gift, like <see cref="OnRemoveGoods"/>.</summary>
    public event Action<int>? OnAddGoods;

    public event Action<int>? OnRemoveGoods;

    public void GetList() => _inquiry.Ask(GoodsService.enter(), gifts =>
    {
        List<PlayerGoodsDto> waiting = [.. gifts.items.OfType<PlayerGoodsDto>()];
        foreach (var known in _goods.Values.ToList())
            if (!waiting.Exists(gift => gift.id == known.id))
                RemoveGoodsDto(known.id);
        waiting.ForEach(AddGoodsDto);
    });

    /// <summary>Takes a gift, unless one of its kind still waits.</summary>
    public void AddGoodsDto(PlayerGoodsDto dto)
    {
        if (_goods.TryAdd(dto.goodsId, dto))
            OnAddGoods?.Invoke(dto.goodsId);
    }

    public PlayerGoodsDto? GetPlayerGoodsDto(int goodsId) => _goods.GetValueOrDefault(goodsId);

    /// <param name="id">Of this very gift, not of its kind.</param>
    public void RemoveGoodsDto(string id)
    {
        if (_goods.Values.FirstOrDefault(gift => gift.id == id) is { } found && _goods.Remove(found.goodsId))
            OnRemoveGoods?.Invoke(found.goodsId);
    }
}
