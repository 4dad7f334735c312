/*
 * Shows icons for the hero's buffs, for riding and for the stamina gift. ShowBuffs compares the
 * icons in _items with the player's list of buffs, so it can run at any time: it removes icons
 * whose buff is gone, adds missing ones and hands changed records on. Riding and the gift have one
 * icon each, which Show makes or destroys. Timed icons have to be stopped before they are
 * destroyed, and the table is flagged after the icons are settled.
 */
using Game.Model;

namespace Game.Features.Hud;

/// <summary>The row of icons that tells what state the hero is in.</summary>
public sealed class PlayerUIBuffControl : Component
{
    /// <summary>The gift of stamina, which waits for a click.</summary>
    const int StaminaGift = 1;

    /// <summary>
    /// The buff icons on show by buffId, which gives each id a single icon.
    /// </summary>
    readonly Dictionary<int, BuffItem> _items = [];
    PlayerModel _player = null!;
    SceneObject? _rideBuff, _pointBuff;

    [FromFile] public Table Table;

    /// <summary>What each icon is a copy of.</summary>
    [FromFile] public SceneObject buffPrefab;

    [FromFile] public SceneObject rideBuffPrefab;

    [FromFile] public SceneObject pointBuffPrefab;

    protected override void OnStart()
    {
        _player = PlayerModel.Instance;
        _player.OnPlayerDtoInit += ShowBuffs;
        _player.BuffChanged += OnBuff;
        PetRidingModel.Instance.onRidingBuff += ShowRiding;
        PetRidingModel.Instance.onRideOffBuff += ShowRiding;
        PlayerGoodsModel.Instance.OnAddGoods += ShowGift;
        PlayerGoodsModel.Instance.OnRemoveGoods += ShowGift;
        ShowBuffs(_player.GetPlayer());
        ShowRiding();
        // The event handler takes the id of the goods that changed; passing the gift's own id
        // makes it draw a gift that was there before the start.
        ShowGift(StaminaGift);
    }

    protected override void OnDestroyed()
    {
        if (!IsStarted)
            return;
        _player.OnPlayerDtoInit -= ShowBuffs;
        _player.BuffChanged -= OnBuff;
        PetRidingModel.Instance.onRidingBuff -= ShowRiding;
        PetRidingModel.Instance.onRideOffBuff -= ShowRiding;
        PlayerGoodsModel.Instance.OnAddGoods -= ShowGift;
        PlayerGoodsModel.Instance.OnRemoveGoods -= ShowGift;
    }

    /// <summary>
    /// The record in the event is not used. The whole list is read again, so adding, changing and
    /// removing take the same path; the list must be up to date when the event is raised.
    /// </summary>
    void OnBuff(PlayerBuffNotify buff) => ShowBuffs(_player.GetPlayer());

    void ShowBuffs(QVPlayerDto player)
    {
        // A Dictionary in current .NET lets entries be removed while it is enumerated. Adding one
        // in this loop would make it throw, so new icons wait for the next loop.
        foreach (var (id, item) in _items)
            if (!player.buffs.Exists(buff => buff.buffId == id))
            {
                item.Stop();
                item.Node.Destroy();
                _items.Remove(id);
            }
        foreach (var buff in player.buffs)
        {
            if (!_items.TryGetValue(buff.buffId, out var item))
                _items[buff.buffId] = item = Table.Node.AddChild(buffPrefab).Get<BuffItem>()!;
            // A record that is shown already has counted down since.
            if (item.Buff != buff)
                item.SetData(buff);
        }
        Table.IsFlagged = true;
    }

    void ShowRiding() => Show(ref _rideBuff, rideBuffPrefab, PetRidingModel.Instance.isRiding);

    void ShowGift(int goodsId)
    {
        // The events tell of other goods too, and those have no icon here.
        if (goodsId != StaminaGift)
            return;
        var gift = PlayerGoodsModel.Instance.GetPlayerGoodsDto(StaminaGift);
        // This runs before the update below because it makes the icon if there is none. An icon
        // that is there already is kept and only gets the new gift and time.
        Show(ref _pointBuff, pointBuffPrefab, gift is not null);
        if (gift is not null)
            _pointBuff!.Get<PointBuffItem>()!.UpdateBuff(gift);
    }

    void Show(ref SceneObject? icon, SceneObject template, bool isShown)
    {
        if (!isShown)
        {
            // An icon without a TimedIcon has no countdown, and the stop is skipped.
            icon?.Get<TimedIcon>()?.Stop();
            icon?.Destroy();
            // Without this the next call would take the destroyed icon for a living one and add
            // none.
            icon = null;
        }
        else
            icon ??= Table.Node.AddChild(template);
        Table.IsFlagged = true;
    }
}
