using System.Numerics;

namespace Game.UI;

/// <summary>
/// Where everything stands that speaks to the player for a moment. The words of an open window may be what has just changed,
/// so there is only room for two lines above them, and gains take turns there. A curtain, as the card of a new pet is one, has
/// room for the refusal of a press on it; all else waits behind it. In the world refusals stand below what the main screen
/// shows at its upper edge, and anything else above the chat, where it hides neither the hero nor those whom he meets. The
/// newest stands at the foot.
/// </summary>
public sealed class MessageColumn : Component
{
    const int MostRows = 5, MostAboveWindow = 2, MostOnCurtain = 1;
    const float TopInWindows = 462, BelowTitle = 302, Top = 198, BelowHint = 104, Pitch = 62, Rise = 24;

    /// <summary>From the lower right corner of the screen: above the chat and beside the tutorial's icons.</summary>
    static readonly Vector2 Corner = new(122, 252);

    /// <summary>How much higher they begin while the little helper stands there.</summary>
    const float OverHelper = 272;

    /// <summary>In the corner letters are smaller, longer texts have several lines, all end at the right, and strokes are as long as their texts.</summary>
    const float CornerWidth = 460, CornerText = 26, CornerPitch = 56;
    const int CornerLines = 4;

    /// <summary>From the middle of a tutorial's icon to a message beside it.</summary>
    const float IconRoom = 56;

    static readonly Vector2 LeastInCorner = new(340, 54);

    /// <summary>In seconds; the short one while others wait. Rows close up in about <see cref="Closing"/>.</summary>
    const double Stay = 1.6, LongStay = 2.5, ShortStay = 0.8, Going = 0.25, Closing = 0.05;

    /// <summary>While a scene loads the game stands still for longer than that, and nobody can read.</summary>
    const double LongestFrame = 0.2;

    static MessageColumn? _current;

    /// <summary>From the top.</summary>
    readonly List<Message> _shown = [];

    double _now;
    bool _isCovered;

    /// <summary>A story is one, too.</summary>
    static bool HasCurtain => UIManager.Instance is { Curtain.IsHeld: true } or { UIMode: UIManager.UI_MODES.STORY };

    /// <summary>In the opening story the main screen is hidden, but nothing stands in its place.</summary>
    static bool IsWindowOpen => HasCurtain || UIManager.Instance is { IsInOpening: false, HudCover.IsHeld: true } || ModuleManager.Instance.FullScreens.IsHeld;

    static int Rows => HasCurtain ? MostOnCurtain : IsWindowOpen ? MostAboveWindow : MostRows;

    static bool TakesNews => !IsWindowOpen && UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD;

    /// <param name="make">Makes the message when its turn comes; its place is up to the column.</param>
    public static void Show(MessageRank rank, Func<SceneObject?> make)
    {
        var waiting = Lifetime.Get<Waiting>();
        var told = new Told(waiting, rank, make, InterfaceInput.Current.LastClick);
        if (rank != MessageRank.Refusal)
            waiting.Add(told);
        // A curtain may have fallen or gone in this moment.
        _current?.TakeTurns();
        if (rank == MessageRank.Refusal)
            _current?.Add(told);
    }

    protected override void OnCreated() => _current = this;

    protected override void OnDestroyed() => _current = _current == this ? null : _current;

    protected override void OnUpdate()
    {
        var passed = Clock.RealNow - _now;
        _now = Clock.RealNow;
        _shown.ForEach(message => message.Pass(_now));
        TakeTurns();
        _shown.RemoveAll(static message => message.HasEnded(Lifetime.Get<Waiting>().Others.Count > 0));
        Place((float)(1 - Math.Exp(-passed / Closing)));
    }

    void TakeTurns()
    {
        if (HasCurtain && !_isCovered)
            PutBack(static _ => true);
        _isCovered = HasCurtain;
        // A battle that begins over what he reads has nothing to do with it.
        if (UIManager.Instance.UIMode != UIManager.UI_MODES.WORLD)
            PutBack(static message => message.Told.Rank == MessageRank.News);
        // What stood above a window would hide the land without it, and what stood beside the land hides a window.
        else
            PutBack(static message => message.Told.Rank != MessageRank.Refusal && message.IsAside == IsWindowOpen);
        var waiting = Lifetime.Get<Waiting>();
        // What has come of another click does not wait.
        while (!HasCurtain && waiting.Others is [var next, ..] && (_shown.Count < Rows || next.Click != _shown[0].Told.Click))
        {
            waiting.Others.RemoveAt(0);
            Add(next);
        }
        while (TakesNews && waiting.News is [var next, ..] && _shown.Count < MostRows)
        {
            waiting.News.RemoveAt(0);
            Add(next);
        }
    }

    /// <summary>They wait again for the time that they have left, unless they have been read by now.</summary>
    void PutBack(Predicate<Message> isMeant)
    {
        for (var i = _shown.Count - 1; i >= 0; i--)
            if (_shown[i] is var message && isMeant(message))
            {
                message.Told.Left -= message.Seen;
                if (!message.Node.IsDestroyed && message.Told.Left > ShortStay)
                    message.Told.Waiting.LineOf(message.Told.Rank).Insert(0, message.Told);
                message.Node.Destroy();
                _shown.RemoveAt(i);
            }
    }

    /// <param name="share">How much of the way to its place each of them goes now.</param>
    void Place(float share)
    {
        var main = UIManager.Instance;
        var (row, foot) = (main.TitleLine.IsHeld ? BelowTitle : IsWindowOpen ? TopInWindows : main.HintLine.IsHeld ? BelowHint : Top, 0f);
        foreach (var message in _shown)
            if (!message.IsAside)
            {
                message.Move(new Vector2(0, row), share);
                row -= Pitch;
            }
        if (!_shown.Exists(static message => message.IsAside) || Node.GetAbove<InterfaceRoot>() is not { ActiveHeight: var height })
            return;
        var corner = new Vector2(Math.Min(height * GameLoop.Current.Screen.Aspect / 2 - Corner.X, EdgeOfIcons()), Corner.Y + (main.HelperCorner.IsHeld ? OverHelper : 0) - height / 2f);
        for (var i = _shown.Count - 1; i >= 0; i--)
            if (_shown[i] is { IsAside: true } message)
            {
                var room = message.Node.BoundsOfWidgets();
                message.Move(corner + new Vector2(-room.Max.X, foot + (room.Size.Y - CornerPitch) / 2), share);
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
    void Add(Told told)
    {
        if (told.Make() is not { } node)
            return;
        // News has time: the latest comes back when there is room.
        while (_shown.Count >= Rows && _shown.FindLast(static message => message.Told.Rank == MessageRank.News) is { } news)
            PutBack(message => message == news);
        while (_shown.Count >= Rows)
        {
            _shown[0].Node.Destroy();
            _shown.RemoveAt(0);
        }
        var isAside = told.Rank != MessageRank.Refusal && TakesNews;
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
        _shown.Add(new Message(node, told, Clock.RealNow, isAside));
        Place(0);
    }

    static double StayOf(MessageRank rank) => rank is MessageRank.Refusal or MessageRank.Advice ? LongStay : Stay;

    /// <param name="Waiting">Of the player who was told: the next one has nothing to do with it.</param>
    sealed record Told(Waiting Waiting, MessageRank Rank, Func<SceneObject?> Make, long Click)
    {
        /// <summary>In seconds. It has its time once, however often it moves or waits.</summary>
        public double Left { get; set; } = StayOf(Rank);
    }

    sealed class Message(SceneObject node, Told told, double begin, bool isAside)
    {
        readonly double _begin = begin;
        double _now = begin, _end = Pace.Enter + told.Left;
        Vector2? _place;

        public SceneObject Node => node;

        public Told Told => told;

        public bool IsAside => isAside;

        /// <summary>For how many seconds it could be read here.</summary>
        public double Seen { get; private set; }

        public void Pass(double now)
        {
            // Its first picture comes at the end of the frame in which it was made.
            if (_now > _begin)
                Seen += Math.Min(now - _now, LongestFrame);
            _now = now;
        }

        public bool HasEnded(bool othersWait)
        {
            if (node.IsDestroyed)
                return true;
            if (othersWait && StayOf(told.Rank) < LongStay)
                _end = Math.Min(_end, Math.Max(Seen, Pace.Enter + ShortStay));
            if (Seen < _end + Going)
                return false;
            node.Destroy();
            return true;
        }

        /// <param name="share">How much of the way to its place it goes now.</param>
        public void Move(Vector2 place, float share)
        {
            _place = _place is { } old ? old + (place - old) * share : place;
            var come = Pace.Curve.At((float)Math.Clamp(Seen / Pace.Enter, 0, 1));
            node.GetOrAdd<Panel>().Alpha = come * (float)Math.Clamp(1 - (Seen - _end) / Going, 0, 1);
            node.LocalPosition = new Vector3(_place.Value.X, _place.Value.Y - (1 - come) * Rise, node.LocalPosition.Z);
        }
    }

    sealed class Waiting : IPlayerState
    {
        public List<Told> News { get; } = [];

        public List<Told> Others { get; } = [];

        public List<Told> LineOf(MessageRank rank) => rank == MessageRank.News ? News : Others;

        /// <summary>What still waits for its turn by then tells of something that the player has left behind, unless he couldn't read it.</summary>
        public void Add(Told told)
        {
            if (told.Rank != MessageRank.News && !HasCurtain && Others is [var first, ..] && told.Click != first.Click)
                Others.Clear();
            LineOf(told.Rank).Add(told);
        }
    }
}
