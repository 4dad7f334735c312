/*
 * Turns a pushed PlayerTreasureDto into a running hunt: the id is parsed, TreasureController takes
 * it over, and only if that succeeds is the player told the place and the main module's window
 * closed.
 */
using System.Globalization;
using Game.Features.MainWindow;
using Game.Net;

namespace Game.Features.Maps;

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
        Log.Info($"Treasure ID : {record.treasureId},  Treasure packItem UniqueId : {record.packItemUniqueId}");
        // No controller counts as a refusal too. SetTreasure has already shown its own tip for an
        // unknown treasure.
        if (TreasureController.Instance?.SetTreasure(map, record.treasureId) is not true || DataCache.getDtoByCls<Treasure>(record.treasureId) is not { } treasure)
            return;
        TipManager.AddGreenTip(I18nMessagesManager.gettext("藏宝图使用成功,已开启寻宝指引"));
        TreasureController.TellPlace(treasure);
        ProxyMainModule.Close();
    }
}
