namespace Game.UI;

/// <summary>
/// Where everything stands that speaks to the player for a moment: a short column from the title line of the window that is
/// open, whose words may be what has just changed, or below what the main screen shows at its upper edge. The newest stands at its foot.
/// </summary>
public sealed class MessageColumn : Component
{
    const int MostRows = 5;
    const float TopInWindows = 400, Top = 198, Pitch = 62, Rise = 24;

    /// <summary>In seconds. Rows close up in about <see cref="Closing"/>.</summary>
    const double Stay = 1.6, LongStay = 2.5, Going = 0.25, Closing = 0.05;

    static MessageColumn? _current;

    /// <summary>From the top.</summary>
    readonly List<Message> _shown = [];

    double _now;

    static bool IsWindowOpen => UIManager.Instance.HudCover.IsHeld || ModuleManager.Instance.FullScreens.IsHeld;

    static bool TakesNews => !IsWindowOpen && UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;

    /// <param name="make">Makes the message when its turn comes; its place is up to the column.</param>
    public static void Show(MessageRank rank, Func<SceneObject?> make)
    {
        if (rank == MessageRank.News && !TakesNews)
            Lifetime.Get<Waiting>().News.Enqueue(make);
        else
            _current?.Add(rank, make());
    }

    protected override void OnCreated() => _current = this;

    protected override void OnDestroyed() => _current = _current == this ? null : _current;

    protected override void OnUpdate()
    {
        var passed = Clock.RealNow - _now;
        _now = Clock.RealNow;
        _shown.RemoveAll(message => message.HasEnded(_now));
        while (_shown.Count < MostRows && TakesNews && Lifetime.Get<Waiting>().News.TryDequeue(out var make))
            Add(MessageRank.News, make());
        for (var row = 0; row < _shown.Count; row++)
            _shown[row].Move(PlaceOf(row), _now, (float)(1 - Math.Exp(-passed / Closing)));
    }

    static float PlaceOf(int row) => (IsWindowOpen ? TopInWindows : Top) - row * Pitch;

    /// <summary>The oldest makes room: what the player has just done counts most.</summary>
    void Add(MessageRank rank, SceneObject? node)
    {
        if (node is null)
            return;
        if (_shown.Count == MostRows)
        {
            _shown[0].Node.Destroy();
            _shown.RemoveAt(0);
        }
        _shown.Add(new Message(node, rank, Clock.RealNow));
        _shown[^1].Move(PlaceOf(_shown.Count - 1), Clock.RealNow, 1);
    }

    sealed class Message(SceneObject node, MessageRank rank, double begin)
    {
        readonly double _end = begin + Pace.Enter + (rank == MessageRank.Refusal ? LongStay : Stay);
        float? _place;

        public SceneObject Node => node;

        public bool HasEnded(double now)
        {
            if (node.IsDestroyed)
                return true;
            if (now < _end + Going)
                return false;
            node.Destroy();
            return true;
        }

        /// <param name="share">How much of the way to its place it goes now.</param>
        public void Move(float place, double now, float share)
        {
            _place = _place is { } old ? old + (place - old) * share : place;
            var come = Pace.Curve.At((float)Math.Clamp((now - begin) / Pace.Enter, 0, 1));
            node.GetOrAdd<Panel>().Alpha = come * (float)Math.Clamp(1 - (now - _end) / Going, 0, 1);
            node.LocalPosition = node.LocalPosition with { Y = _place.Value - (1 - come) * Rise };
        }
    }

    sealed class Waiting : IPlayerState
    {
        public Queue<Func<SceneObject?>> News { get; } = [];
    }
}
