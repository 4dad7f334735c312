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

    /// <summary>A login during the round begins another one, and this one ends.</summary>
    void AskNext(Queue<BaseUIInfo> rest, int round)
    {
        if (round == _round && rest.TryDequeue(out var next))
            next.GetDataByService(() => AskNext(rest, round));
    }
}
