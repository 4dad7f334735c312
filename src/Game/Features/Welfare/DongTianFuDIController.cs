using System.Globalization;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>A hunt for treasure, place after place, as long as the fairyland is open. Each search costs gold.</summary>
public sealed class DongTianFuDIController : Component
{
    Fairyland? fairlandData;

    [FromFile] public Label timeLbl;
    [FromFile] public SceneObject Price;
    [FromFile] public Label cost;
    [FromFile] public Label desc;
    [FromFile] public Button jubao;

    /// <summary>Glitters while there is something to find.</summary>
    [FromFile] public SceneObject Effect;

    static bool IsOpen => PlayerModel.Instance is { DongTianFuDid: > 0, remainTime: > 0 };

    static string Closed => PlayerModel.Instance.FairylandRefusal ?? Text(PlayerModel.Instance.remainTime > 0 ? "今天已经探过了，明天再来" : "洞天福地所有阶段已完成！");

    /// <summary>What was found last, below what else there is to say.</summary>
    static string Finds => PlayerModel.Instance.FairylandFinds is [_, ..] finds
        ? "\n\n" + Text("这次找到：") + I18nMessagesManager.List(
            from find in finds
            let item = DataCache.getDtoByCls<GeneralItem>(find.itemId)
            where item is not null
            select ActivityItemCell.NameOf(item) + I18nMessagesManager.Times(find.itemCount))
        : "";

    /// <summary>The server has told where the hunt has come to.</summary>
    public void OpenSetData()
    {
        if (IsDestroyed)
            return;
        Show();
        if (!IsOpen && PlayerModel.Instance.FairylandRefusal is null)
            TipManager.AddYellowTip(Closed);
    }

    void Show()
    {
        fairlandData = IsOpen ? DataCache.getDtoByCls<Fairyland>(PlayerModel.Instance.DongTianFuDid) : null;
        Effect.Active = Price.Active = jubao.IsUsable = fairlandData is not null;
        // The next place has another price.
        jubao.Node.Means(fairlandData?.id);
        if (!IsOpen)
            desc.Text = Closed + Finds;
        if (fairlandData is null)
            return;
        desc.Text = I18nMessagesManager.gettext(fairlandData.desc) + Finds;
        cost.Text = fairlandData.gold.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnStart()
    {
        Show();
        // Whoever waits here until it opens again sees it.
        PlayerModel.Instance.FairylandChanged += Show;
    }

    protected override void OnDestroyed() => PlayerModel.Instance.FairylandChanged -= Show;

    static string Text(string text) => I18nMessagesManager.gettext(text);

    protected override void OnUpdate()
    {
        var seconds = CoolDownManager.Instance.GetRemainTime(PlayerModel.FairylandTimer) / 1000;
        if (seconds > 0)
            timeLbl.Text = $"{seconds / 3600}:{seconds / 60 % 60:d2}:{seconds % 60:d2}";
    }

    void OnButton()
    {
        if (fairlandData is { } place && GoldCheck.Covers(place.gold, Text("元宝不足，请先充值"), ProxyNewBiePanel.LeaveForRecharge))
            PlayerModel.Instance.SearchFairyland(place, static () => TipManager.AddGreenTip(Text("恭喜！探宝成功！")), OpenSetData);
    }
}
