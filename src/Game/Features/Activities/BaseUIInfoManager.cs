using Game.Features.Pets;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>Asks for the records of all activities, one after the other.</summary>
public sealed class BaseUIInfoManager : IPlayerState
{
    int _round;

    public static BaseUIInfoManager Instance => Lifetime.Get<BaseUIInfoManager>();

    /// <summary>In this order they are asked.</summary>
    static BaseUIInfo[] All =>
    [
        DailyCopyUIInfoModel.Instance, ActiveEventUIInfoModel.Instance, PetDrawExUIInfoModel.Instance,
        ChallengeUIInfoModel.Instance, TowerUIInfoModel.Instance, CrossLobbyUIInfoModel.Instance,
    ];

    /// <summary>Those first by which the player might pay too much.</summary>
    public void SetUIInfo() => AskNext(new Queue<BaseUIInfo>(All.OrderByDescending(static info => info.IsDoubtful)), ++_round);

    /// <summary>Marks the activities that a level opens, however little there is to do in them.</summary>
    public void JudgeFuctionOpenWhenPlayerUpGrade(int oldGrade, int grade)
    {
        if (Opens(FunctionPermissionConst.Fun_Challenge_Id))
            ChallengeUIInfoModel.Instance.showTipMark = true;
        if (Opens(FunctionPermissionConst.Fun_CrossPvp))
            CrossLobbyUIInfoModel.Instance.showTipMark = true;
        if (Opens(FunctionPermissionConst.Fun_LingXiBeiDou_Id))
            LingxiBeidouManager.Instance.showTipMark = true;
        if (Opens(FunctionPermissionConst.Fun_LiangYiMen_Id))
            PetDrawExUIInfoModel.Instance.showTipMark = true;
        if (Opens(FunctionPermissionConst.Fun_Tower_Id))
            TowerUIInfoModel.Instance.showTipMark = true;
        if (Opens(FunctionPermissionConst.Fun_DailyActive_Id))
            ActiveEventUIInfoModel.Instance.showTipMark = true;
        if (Opens(FunctionPermissionConst.Fun_Daily_Instance))
            DailyCopyUIInfoModel.Instance.showTipMark = true;

        // What still waits for a story is marked at every level.
        bool Opens(int function)
        {
            var opening = FunctionPermissionConst.GetFunctionPremissionOpenGrade(function);
            return opening <= grade && (opening > oldGrade || !FunctionPermissionConst.checkFunctionPermission(function));
        }
    }

    /// <summary>A login during the round begins another one, and this one ends.</summary>
    void AskNext(Queue<BaseUIInfo> rest, int round)
    {
        if (round == _round && rest.TryDequeue(out var next))
            next.GetDataByService(() => AskNext(rest, round));
    }
}
