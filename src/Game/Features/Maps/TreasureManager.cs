using System.Globalization;
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;

namespace Game.Features.Maps;

/// <summary>The treasure maps that the player has read, each with its treasure, and the one that he follows now.</summary>
public sealed class TreasureManager : IPlayerState
{
    readonly Dictionary<string, int> _read = [];
    readonly Inquiry _inquiry = new();
    string _using = "";

    public static TreasureManager Instance => Lifetime.Get<TreasureManager>();

    /// <summary>Asks which maps have been read already.</summary>
    public void Setup() => _inquiry.Ask(TreasureService.getTreasures(), reply =>
    {
        _read.Clear();
        foreach (var treasure in reply.playerTreasures)
            AddUsedTreasure(treasure.packItemUniqueId, treasure.treasureId);
    });

    public void AddUsedTreasure(string itemUniqueId, int treasureId) => _read.TryAdd(itemUniqueId, treasureId);

    /// <returns>0 for a map that has not been read.</returns>
    public int GetTreasureIdByUniqueId(string itemUniqueId) => _read.GetValueOrDefault(itemUniqueId);

    /// <summary>What lies where a map leads to that has been read.</summary>
    public Treasure? TreasureOf(string itemUniqueId) => _read.TryGetValue(itemUniqueId, out var treasure) ? DataCache.getDtoByCls<Treasure>(treasure) : null;

    public void RemoveUsedTreasure(string itemUniqueId) => _read.Remove(itemUniqueId);

    public void SetTreasureToUsing(string itemUniqueId)
    {
        if (TreasureIsUsing())
            Log.Error("TreasureIsUsing == true");
        else
            _using = itemUniqueId;
    }

    public bool TreasureIsUsing() => _using != "";

    public string GetCurrentUsingTreasureItemUniqueId() => _using;

    public void ClearUsingTreasure() => _using = "";
}

/// <summary>The player has opened a treasure map in his bag: the hunt begins.</summary>
public sealed class TreasureNotifyListener : PushListener<PlayerTreasureDto>
{
    protected override void process(PlayerTreasureDto record)
    {
        if (!long.TryParse(record.packItemUniqueId, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var map))
        {
            Log.Error($"Parse Error!!! content:{record.packItemUniqueId}");
            return;
        }
        Log.Info($"Player ID: {PlayerModel.Instance.GetPlayerId()}, Treasure ID : {record.treasureId},  Treasure packItem UniqueId : {record.packItemUniqueId}");
        if (TreasureController.Instance?.SetTreasure(map, record.treasureId) is not true || DataCache.getDtoByCls<Treasure>(record.treasureId) is not { } treasure)
            return;
        TipManager.AddGreenTip(I18nMessagesManager.gettext("藏宝图使用成功,已开启寻宝指引"));
        TreasureController.TellPlace(treasure);
        ProxyMainModule.Close();
    }
}
