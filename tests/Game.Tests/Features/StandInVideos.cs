namespace Game.Tests.Features;

/// <summary>A publisher's kit for videos. It says what the test makes it say.</summary>
sealed class StandInVideos : IRewardVideos
{
    /// <summary>Answer the loads that were asked for, in their order.</summary>
    public List<Action<string?>> Loads { get; } = [];

    /// <summary>Tell of the videos that were shown, in their order.</summary>
    public List<Action<RewardVideoNews>> Shows { get; } = [];

    public bool IsBroken { get; set; }

    public void Load(Action<string?> loaded) => Take(Loads, loaded);

    public void Show(Action<RewardVideoNews> told) => Take(Shows, told);

    void Take<T>(List<T> questions, T question)
    {
        if (IsBroken)
            throw new DllNotFoundException();
        questions.Add(question);
    }
}
