/*
 * Shows rewards for bought gold in a frame with one tab. PayWelfareContro selects the tab, which
 * opens PayWelfareMoudle; that asks the model for the sums, and Show draws a button for each, the
 * chosen rewards and the claim button. A tap on a PayAmountBtnContro hands its position back to
 * OnTypeClick. The sums live in PayWelfareModel and an answer replaces the whole list, so the pane
 * keeps a position and looks the sum up anew.
 */
using System.Globalization;
using Game.Goods;
using Game.Net;
using Game.UI;
using static com.zevazozadu.qv.modules.active.dto.GoldWelfareDto;

namespace Game.Features.Recharge;

/// <summary>Rewards for all gold that was bought so far: a button for each sum, and what the chosen one brings.</summary>
public sealed class PayWelfareMoudle : Component
{
    const string Nameone = "Prefabs/Module/PayWelfarePrefab/payamount";
    const int Depth = -21;

    static readonly Screen<PayWelfareMoudle> Pane = new("Prefabs/Module/PayWelfarePrefab/Welfare1");

    CellList<PayAmountBtnContro> stateObj = null!;

    /// <summary>The chosen sum; none before the first answer.</summary>
    int _i = -1;

    [FromFile] public Grid payAmTable;
    [FromFile] public RewardStrip Rewards;
    [FromFile] public Button prizeBtn;

    static PayWelfareModel Model => PayWelfareModel.Instance;

    /// <summary>
    /// Null for -1 and for a position past the end, so callers have to expect no sum.
    /// </summary>
    GoldWelfareDto? Chosen => Model.Sums.ElementAtOrDefault(_i);

    public static void OpenPayWelfare() => Pane.OpenFull(Depth);

    public static void OnClosePayWelfare() => Pane.Close();

    /// <summary>Looks again whether the sum has been reached meanwhile.</summary>
    public void OnTypeClick(int id)
    {
        _i = id;
        // Draws from the sums at hand, so the choice shows without waiting for the answer asked
        // for next.
        Show();
        Model.Update("实时更新充值进度");
    }

    protected override void OnCreated()
    {
        stateObj = new(payAmTable, Nameone);
        prizeBtn.Node.Active = false;
    }

    protected override void OnStart()
    {
        // Registered before the question goes out, so that the first answer finds its listener.
        Model.Inquiry.Tell(this, Show);
        Model.Update();
    }

    void Show()
    {
        // Picks a sum only while none is chosen, so later answers keep the player's choice. With
        // stats Finish, Reward, UnFinished it takes position 1; without a claimable sum FindIndex
        // gives -1, which becomes 0, the first.
        if (_i < 0)
            _i = Math.Max(0, Model.Sums.FindIndex(static sum => sum.stat == PlayerWelfareStat_Reward));
        stateObj.Fill(Model.Sums.Index(), (button, sum) => button.Paywelf(this, sum.Index, sum.Item, sum.Index == _i));
        stateObj.BeginWith(static button => button.Chosen.Active);
        Rewards.Show((Chosen?.items ?? []).Select(static item => (item.itemId, item.itemCount)));
        prizeBtn.Node.Active = Chosen is not null;
        if (Chosen is not { } chosen)
            return;
        // Stays usable for a sum not yet reached, because the button then leads to the purchase of
        // gold.
        prizeBtn.IsUsable = chosen.stat != PlayerWelfareStat_Finish;
        prizeBtn.Caption!.Text = I18nMessagesManager.gettext(chosen.stat switch
        {
            PlayerWelfareStat_Finish => "已领取",
            PlayerWelfareStat_Reward => "领取奖励",
            _ => "充值",
        });
    }

    void OnPrize()
    {
        // Claims a reached sum, opens the shop for an unreached one and does nothing for a
        // finished one. The sum is held in welfare, so choosing another before the answer does not
        // change which one is marked.
        if (Chosen is { stat: PlayerWelfareStat_Reward } welfare)
            ServiceRequestAction.requestServer(GoldWelfareService.reward(welfare.id), done: _ =>
            {
                // The server may have sent the sums again meanwhile.
                foreach (var sum in Model.Sums.Where(sum => sum.id == welfare.id))
                    sum.stat = PlayerWelfareStat_Finish;
                // The model is marked even if the pane has been closed meanwhile; only the drawing
                // needs it alive.
                if (!IsDestroyed)
                    Show();
            }, undo: static () => Model.Update());
        else if (Chosen is { stat: PlayerWelfareStat_UnFinished } && ProxyPayModule.CheckOpen())
        {
            ProxyPayModule.Open(LayerManager.Layer_SubModule);
            PayWelfareContro.Close();
        }
    }
}

/// <summary>A sum, and whether its reward has been claimed.</summary>
public sealed class PayAmountBtnContro : Component
{
    PayWelfareMoudle _pane = null!;
    int _id;

    [FromFile] public Label minAmount;
    [FromFile] public SceneObject paySp;
    [FromFile] public SceneObject Chosen;

    /// <summary>
    /// The id is the position in the list of sums, not the id of the welfare that the server knows.
    /// </summary>
    public void Paywelf(PayWelfareMoudle pane, int id, GoldWelfareDto welfare, bool isChosen)
    {
        (_pane, _id) = (pane, id);
        minAmount.Text = welfare.minLimit.ToString(CultureInfo.InvariantCulture);
        paySp.Active = welfare.stat == PlayerWelfareStat_Finish;
        Chosen.Active = isChosen;
    }

    void OnClick() => _pane.OnTypeClick(_id);
}

/// <summary>The frame around the rewards for bought gold, with their tab.</summary>
public sealed class PayWelfareContro : Component
{
    const string Welfare = "1";

    [FromFile] public UITabBar tabBar;

    /// <summary>The frame and what lies on it.</summary>
    public static void Close()
    {
        // Frame and pane are opened separately, so closing one would leave the other standing.
        ProxyPayWelfareMoudle.OnClose();
        PayWelfareMoudle.OnClosePayWelfare();
    }

    protected override void OnStart()
    {
        tabBar.Init(static type =>
        {
            if (type == Welfare)
                PayWelfareMoudle.OpenPayWelfare();
        });
        // Comes after Init, which sets the callback that opens the pane once this tab is selected.
        tabBar.SetSelectTab(tabBar.AddTab("充值福利", Welfare));
    }

    void OnClose()
    {
        Close();
        PayWelfareModel.Instance.Update();
    }
}
