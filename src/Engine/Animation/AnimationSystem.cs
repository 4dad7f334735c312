namespace Engine;

/// <summary>Moves all players on, in game time.</summary>
sealed class AnimationSystem : FrameSystem
{
    readonly List<AnimationPlayer> _players = [];

    public override FramePhase Phase => FramePhase.Animation;

    public void Add(AnimationPlayer player)
    {
        if (player.InSystem)
            return;
        player.InSystem = true;
        _players.Add(player);
    }

    protected internal override void Step()
    {
        var delta = GameLoop.Current.Clock.Delta;
        var count = _players.Count;
        for (var i = 0; i < count; i++)
            if (_players[i] is { IsActive: true, IsPlaying: true } player)
                player.Advance(delta);
        _players.RemoveAll(static player =>
        {
            if (player.IsActive)
                return false;
            player.InSystem = false;
            return true;
        });
    }
}
