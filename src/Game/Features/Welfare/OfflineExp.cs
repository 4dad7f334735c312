using System.Globalization;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Welfare;

/// <summary>
/// Experience for the time in which the player was away, or three times as much for gold. The server decides on both; this
/// is how much it will be.
/// </summary>
public sealed class OfflineExp : Component
{
    int mGold;

    [FromFile] public Label mLabExp;
    [FromFile] public Label mLabGold;

    protected override void OnStart()
    {
        var player = PlayerModel.Instance.GetPlayer();
        (var exp, mGold) = Reckon(player.grade, player.offlineTime);
        mLabExp.Text = exp.ToString(CultureInfo.InvariantCulture);
        mLabGold.Text = mGold.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The experience, which counts all of the time, and the price for three times as much, which has a limit.</summary>
    internal static (int Exp, int Gold) Reckon(int grade, int offlineTime)
    {
        var x = (grade - 1) / (double)Factor(QVStaticConfigs.OFFLINE_EXP_FACTOR_SEVEN);
        var each = Curve(x, QVStaticConfigs.OFFLINE_EXP_FACTOR_ONE, QVStaticConfigs.OFFLINE_EXP_FACTOR_TWO, QVStaticConfigs.OFFLINE_EXP_FACTOR_THREE)
            * Curve(x, QVStaticConfigs.OFFLINE_EXP_FACTOR_FOUR, QVStaticConfigs.OFFLINE_EXP_FACTOR_FIVE, QVStaticConfigs.OFFLINE_EXP_FACTOR_SIX) / 60;
        var paidTime = Math.Min(offlineTime, (int)Factor(QVStaticConfigs.OFFLINE_EXP_MAX_TIME));
        return (Whole((double)Whole(each) * 24 * offlineTime), Whole(Math.Ceiling(grade / 10d) * paidTime / Factor(QVStaticConfigs.OFFLINE_EXP_FACTOR_EIGHT) * 2));
    }

    static float Factor(int id) => GameRules.getBaseFactor(id, 0);

    /// <summary>From the value of one setting to that of another, bent by the third.</summary>
    static double Curve(double x, int from, int to, int bend) => Factor(from) + (Factor(to) - Factor(from)) * Math.Pow(x, Factor(bend));

    /// <summary>0 for what is no number, as when a setting is missing.</summary>
    static int Whole(double number) => double.IsFinite(number) ? (int)Math.Clamp(Math.Round(number), 0, int.MaxValue) : 0;

    static void Take(Request<GeneralResponse> request) => ServiceRequestAction.requestServer(request, "", static _ =>
    {
        ProxyOfflineExpModule.Close();
        PlayerUpgradeEffect.NeedEffect = true;
    }, undo: ProxyOfflineExpModule.Close, refused: TipManager.ShowError);

    void OnTakeButtonPressed() => Take(PlayerService.receiveFreeExp());

    void OnTripleTakeButtonPressed()
    {
        if (GoldCheck.Covers(mGold, I18nMessagesManager.gettext("您的元宝不足，是否马上充值？"), static () => ProxyPayModule.Open(LayerManager.Layer_SubModule),
                yes: I18nMessagesManager.gettext("马上充值"), no: I18nMessagesManager.gettext("稍后充值")))
            Take(PlayerService.receiveFree3Exp());
    }

    void OnClose() => ProxyOfflineExpModule.Close();
}
