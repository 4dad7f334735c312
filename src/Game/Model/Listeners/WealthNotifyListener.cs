using Game.Net;

namespace Game.Model;

/// <summary>Takes what the player owns of each currency, and tells him what he has gained or spent.</summary>
sealed class WealthNotifyListener : PushListener<WealthNotify>
{
    protected override void process(WealthNotify record)
    {
        var old = PlayerModel.Instance.GetWealth();
        if (record.traceType is { tip: true })
        {
            Tell(record.gold - old.gold, "获得元宝:{0}", "花费元宝:{0}");
            Tell(record.silver - old.silver, "获得铜贝:{0}", "花费铜贝:{0}");
        }
        // What comes back by itself, a little every few minutes, is no news.
        if (record.traceTypeId != Known.TraceType.Rested)
        {
            Tell(record.point - old.point, "获得体力:{0}");
            Tell(record.pact - old.pact, "获得契印力:{0}");
        }
        if (record.traceTypeId != Known.TraceType.Arena)
            Tell(record.copper - old.copper, "获得凌云签:{0}");
        PlayerModel.Instance.UpDateWealth(record);
    }

    static void Tell(int change, string gain, string? loss = null)
    {
        if (change > 0)
            TipManager.AddGreenTip(string.Format(I18nMessagesManager.gettext(gain), change));
        else if (change < 0 && loss is not null)
            TipManager.AddLoss(string.Format(I18nMessagesManager.gettext(loss), -change));
    }
}
