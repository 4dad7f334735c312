using Game.Platform;

namespace Game.Tests.Features;

/// <summary>A publisher's kit for videos. It says what the test makes it say.</summary>
sealed class StandInVideos : IRewardVideos
{
    /// <summary>Answer the loads that were asked for, in their order.</summary>
    public List<Action<string?>> Loads { get; } = [];

    /// <summary>Tell of the videos that were shown, in their order.</summary>
    public List<Action<RewardVideoNews>> Shows { get; } = [];

    public void Load(Action<string?> loaded) => Loads.Add(loaded);

    public void Show(Action<RewardVideoNews> told) => Shows.Add(told);
}
