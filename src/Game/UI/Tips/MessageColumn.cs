using System.Numerics;

namespace Game.UI;

/// <summary>
/// Where everything stands that speaks to the player for a moment. The words of an open window may be what has just changed,
/// so there is only room for two lines above them, and gains take turns there. In the world refusals stand below what the main
/// screen shows at its upper edge, and anything else above the chat, where it hides neither the hero nor those whom he meets.
/// The newest stands at the foot.
/// </summary>
public sealed class MessageColumn : Component
{
    const int MostRows = 5, MostAboveWindow = 2;
    const float TopInWindows = 462, BelowTitle = 302, Top = 198, BelowHint = 104, Pitch = 62, Rise = 24;

    /// <summary>From the lower right corner of the screen: above the chat and beside the tutorial's icons.</summary>
    static readonly Vector2 Corner = new(122, 252);

    /// <summary>How much higher they begin while the little helper stands there.</summary>
    const float OverHelper = 290;

    /// <summary>In the corner letters are smaller, longer texts have several lines, all end at the right, and strokes are as long as their texts.</summary>
    const float CornerWidth = 460, CornerText = 26, CornerPitch = 56;
    const int CornerLines = 4;

    /// <summary>From the middle of a tutorial's icon to a message beside it.</summary>
    const float IconRoom = 56;

    static readonly Vector2 LeastInCorner = new(340, 54);

    /// <summary>In seconds; the short one while others wait. Rows close up in about <see cref="Closing"/>.</summary>
    const double Stay = 1.6, LongStay = 2.5, ShortStay = 0.8, Going = 0.25, Closing = 0.05;

    /// <summary>What comes within this time of each other takes turns; what comes later, as the answer to another click, does not wait.</summary>
    const double Together = 0.05;

    /// <summary>While a scene loads the game stands still for longer than that, and nobody can read.</summary>
    const double LongestFrame = 0.2;

    static MessageColumn? _current;

    /// <summary>From the top.</summary>
    readonly List<Message> _shown = [];

    double _now;

    /// <summary>In the opening story the main screen is hidden, but nothing stands in its place.</summary>
    static bool IsWindowOpen => UIManager.Instance is { IsInOpening: false, HudCover.IsHeld: true } || ModuleManager.Instance.FullScreens.IsHeld;

    static int Rows => IsWindowOpen ? MostAboveWindow : MostRows;

    static bool TakesNews => !IsWindowOpen && UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;

    /// <param name="make">Makes the message when its turn comes; its place is up to the column.</param>
    public static void Show(MessageRank rank, Func<SceneObject?> make)
    {
        if (rank == MessageRank.News && !TakesNews)
            Lifetime.Get<Waiting>().News.Enqueue(make);
        else if (rank != MessageRank.Refusal && IsWindowOpen)
            Lifetime.Get<Waiting>().Add(rank, make);
        else
            _current?.Add(rank, make);
    }

    protected override void OnCreated() => _current = this;

    protected override void OnDestroyed() => _current = _current == this ? null : _current;

    protected override void OnUpdate()
    {
        var passed = Clock.RealNow - _now;
        _now = Clock.RealNow;
        if (passed > LongestFrame)
            _shown.ForEach(message => message.Delay(passed - LongestFrame));
        var isCovered = UIManager.Instance.Curtain.IsHeld;
        foreach (var message in _shown)
        {
            // A refusal answers a press, and what was pressed may stand on the curtain itself, as on the card of a new pet.
            message.IsHidden = isCovered && message.Rank != MessageRank.Refusal;
            if (isCovered)
                message.Renew(_now);
        }
        var waiting = Lifetime.Get<Waiting>();
        _shown.RemoveAll(message => message.HasEnded(_now, waiting.Outcomes.Count > 0));
        while (waiting.Outcomes.TryPeek(out var next) && (_shown.Count < Rows || next.Since - _shown[0].Begin > Together))
        {
            waiting.Outcomes.Dequeue();
            Add(next.Rank, next.Make);
        }
        while (_shown.Count < MostRows && TakesNews && waiting.News.TryDequeue(out var make))
            Add(MessageRank.News, make);
        // A battle that begins over what he reads has nothing to do with it.
        for (var i = _shown.Count - 1; i >= 0 && UIManager.Instance.UIMode != UIManager.UI_MODES.WORLD; i--)
            if (_shown[i] is { Rank: MessageRank.News } message)
            {
                waiting.News.Enqueue(message.Make);
                message.Node.Destroy();
                _shown.RemoveAt(i);
            }
        Place((float)(1 - Math.Exp(-passed / Closing)));
    }

    /// <param name="share">How much of the way to its place each of them goes now.</param>
    void Place(float share)
    {
        var main = UIManager.Instance;
        var (row, foot) = (main.TitleLine.IsHeld ? BelowTitle : IsWindowOpen ? TopInWindows : main.HintLine.IsHeld ? BelowHint : Top, 0f);
        foreach (var message in _shown)
            if (!message.IsAside)
            {
                message.Move(new Vector2(0, row), _now, share);
                row -= message.IsHidden ? 0 : Pitch;
            }
        if (!_shown.Exists(static message => message.IsAside) || Node.GetAbove<InterfaceRoot>() is not { ActiveHeight: var height })
            return;
        var corner = new Vector2(Math.Min(height * GameLoop.Current.Screen.Aspect / 2 - Corner.X, EdgeOfIcons()), Corner.Y + (main.HelperCorner.IsHeld ? OverHelper : 0) - height / 2f);
        for (var i = _shown.Count - 1; i >= 0; i--)
            if (_shown[i] is { IsAside: true } message)
            {
                var room = message.Node.BoundsOfWidgets();
                message.Move(corner + new Vector2(-room.Max.X, foot + (room.Size.Y - CornerPitch) / 2), _now, share);
                foot += Math.Max(room.Size.Y, CornerPitch);
            }
    }

    /// <summary>How far messages can reach beside the tutorial's icons, which they may be about; icons on their way count where they will stand.</summary>
    float EdgeOfIcons()
    {
        var edge = float.PositiveInfinity;
        if (UIManager.Instance.Screen is not { GuideUIAnchor: { IsDestroyed: false } icons })
            return edge;
        foreach (var icon in icons.Children)
        {
            var place = icon.Get<PositionTween>() is { Enabled: true } way ? way.To : icon.LocalPosition;
            edge = Math.Min(edge, Node.ToLocal(icons.ToWorld(place)).X - IconRoom);
        }
        return edge;
    }

    /// <summary>The oldest makes room: what the player has just done counts most.</summary>
    void Add(MessageRank rank, Func<SceneObject?> make)
    {
        if (make() is not { } node)
            return;
        while (_shown.Count >= Rows)
        {
            _shown[0].Node.Destroy();
            _shown.RemoveAt(0);
        }
        var isAside = rank != MessageRank.Refusal && TakesNews;
        foreach (var label in isAside ? node.GetAllBelow<Label>() : [])
        {
            label.LineWidth = CornerWidth;
            label.MostLines = CornerLines;
            label.IsEven = true;
            label.TextHeight = Math.Min(label.TextHeight, CornerText);
            label.Pivot = Pivot.Right;
        }
        foreach (var ground in isAside ? node.GetAllBelow<Pin>() : [])
        {
            ground.Least = LeastInCorner;
            ground.Place();
        }
        _shown.Add(new Message(node, make, rank, Clock.RealNow, isAside));
        Place(0);
    }

    sealed class Message(SceneObject node, Func<SceneObject?> make, MessageRank rank, double begin, bool isAside)
    {
        double _end = begin + Pace.Enter + StayOf(rank);
        Vector2? _place;

        public SceneObject Node => node;

        public double Begin => begin;

        public Func<SceneObject?> Make => make;

        public MessageRank Rank => rank;

        public bool IsAside => isAside;

        /// <summary>Something covers it, but not all of it.</summary>
        public bool IsHidden { get; set; }

        public void Delay(double seconds) => _end += seconds;

        /// <summary>It is hidden now, and has all its time once it can be read.</summary>
        public void Renew(double now) => _end = now < _end ? now + StayOf(rank) : _end;

        public bool HasEnded(double now, bool othersWait)
        {
            if (node.IsDestroyed)
                return true;
            if (othersWait && StayOf(rank) < LongStay)
                _end = Math.Min(_end, Math.Max(now, begin + Pace.Enter + ShortStay));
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
            node.GetOrAdd<Panel>().Alpha = IsHidden ? 0 : come * (float)Math.Clamp(1 - (now - _end) / Going, 0, 1);
            node.LocalPosition = new Vector3(_place.Value.X, _place.Value.Y - (1 - come) * Rise, node.LocalPosition.Z);
        }

        static double StayOf(MessageRank rank) => rank is MessageRank.Refusal or MessageRank.Advice ? LongStay : Stay;
    }

    sealed class Waiting : IPlayerState
    {
        public Queue<Func<SceneObject?>> News { get; } = [];

        public Queue<(MessageRank Rank, Func<SceneObject?> Make, double Since)> Outcomes { get; } = [];

        /// <summary>What still waits for its turn by then tells of something that the player has left behind.</summary>
        public void Add(MessageRank rank, Func<SceneObject?> make)
        {
            if (Outcomes.TryPeek(out var first) && Clock.RealNow - first.Since > Together)
                Outcomes.Clear();
            Outcomes.Enqueue((rank, make, Clock.RealNow));
        }
    }
}
