using System.Numerics;

namespace Game.UI;

/// <summary>
/// Where everything stands that speaks to the player for a moment: a short column from the title line of the window that is
/// open, whose words may be what has just changed. In the world refusals stand below what the main screen shows at its upper
/// edge, and anything else above the chat, where it hides neither the hero nor those whom he meets. The newest stands at the foot.
/// </summary>
public sealed class MessageColumn : Component
{
    const int MostRows = 5;
    const float TopInWindows = 400, BelowTitle = 302, Top = 198, Pitch = 62, Rise = 24;

    /// <summary>From the lower right corner of the screen: above the chat and beside the tutorial's icons.</summary>
    static readonly Vector2 Corner = new(122, 252);

    /// <summary>In the corner letters are smaller, longer texts have two lines, and strokes are as long as their texts.</summary>
    const float CornerWidth = 460, CornerText = 26, CornerPitch = 56;

    static readonly Vector2 LeastInCorner = new(340, 54);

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
        Place((float)(1 - Math.Exp(-passed / Closing)));
    }

    /// <param name="share">How much of the way to its place each of them goes now.</param>
    void Place(float share)
    {
        var (row, foot) = (!IsWindowOpen ? Top : UIManager.Instance.TitleLine.IsHeld ? BelowTitle : TopInWindows, 0f);
        foreach (var message in _shown)
            if (!message.IsAside)
            {
                message.Move(new Vector2(0, row), _now, share);
                row -= Pitch;
            }
        if (Node.GetAbove<InterfaceRoot>() is not { ActiveHeight: var height })
            return;
        var corner = new Vector2(height * GameLoop.Current.Screen.Aspect / 2 - Corner.X, Corner.Y - height / 2f);
        for (var i = _shown.Count - 1; i >= 0; i--)
            if (_shown[i] is { IsAside: true } message)
            {
                var size = message.Node.BoundsOfWidgets().Size;
                message.Move(corner + new Vector2(-size.X / 2, foot + (size.Y - CornerPitch) / 2), _now, share);
                foot += Math.Max(size.Y, CornerPitch);
            }
    }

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
        var isAside = rank != MessageRank.Refusal && TakesNews;
        foreach (var label in isAside ? node.GetAllBelow<Label>() : [])
            (label.LineWidth, label.MostLines, label.TextHeight) = (CornerWidth, 2, Math.Min(label.TextHeight, CornerText));
        foreach (var ground in isAside ? node.GetAllBelow<Pin>() : [])
        {
            ground.Least = LeastInCorner;
            ground.Place();
        }
        _shown.Add(new Message(node, rank, Clock.RealNow, isAside));
        Place(0);
    }

    sealed class Message(SceneObject node, MessageRank rank, double begin, bool isAside)
    {
        readonly double _end = begin + Pace.Enter + (rank == MessageRank.Refusal ? LongStay : Stay);
        Vector2? _place;

        public SceneObject Node => node;

        public bool IsAside => isAside;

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
        public void Move(Vector2 place, double now, float share)
        {
            _place = _place is { } old ? old + (place - old) * share : place;
            var come = Pace.Curve.At((float)Math.Clamp((now - begin) / Pace.Enter, 0, 1));
            node.GetOrAdd<Panel>().Alpha = come * (float)Math.Clamp(1 - (now - _end) / Going, 0, 1);
            node.LocalPosition = new Vector3(_place.Value.X, _place.Value.Y - (1 - come) * Rise, node.LocalPosition.Z);
        }
    }

    sealed class Waiting : IPlayerState
    {
        public Queue<Func<SceneObject?>> News { get; } = [];
    }
}
