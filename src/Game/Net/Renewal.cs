namespace Game.Net;

/// <summary>
/// What the screens have asked. After a lost link, and with each day, the answers may be others: then all is asked anew, for as
/// long as the screen is there that shows the answer.
/// </summary>
public sealed class Renewal : IPlayerState
{
    readonly List<Question> _questions = [];

    internal static Renewal Current => Lifetime.Get<Renewal>();

    /// <summary>Its answer is being handled.</summary>
    internal Question? Answered { get; set; }

    /// <summary>A screen is shown. If an answer does that, it is the screen of the question.</summary>
    public static void Show(SceneObject screen)
    {
        if (Lifetime.Find<Renewal>() is { Answered: { Screen: null } question } self)
            self.Enter(question, screen);
    }

    internal void Ask(Question question, string tip)
    {
        Enter(question, question.Screen);
        question.Send(tip);
    }

    /// <summary>Without a link the question stays open. Else it is over, unless a screen shows the answer.</summary>
    internal void End(Question question)
    {
        (Answered, question.IsUnderWay) = (null, false);
        if (question.Screen is null && XSocket.IsOnLink)
            _questions.Remove(question);
    }

    internal void AskAnew()
    {
        _questions.RemoveAll(static question => question.IsOver);
        // An answer would bring back a screen that is hidden. It is asked for when the player opens it.
        foreach (var question in _questions.Where(static question => question is { IsUnderWay: false, Screen: not SceneObject { Active: false } }).ToList())
            question.Send("");
    }

    /// <summary>Another page of the same list takes the place of the last one.</summary>
    void Enter(Question question, ILiving? screen)
    {
        question.Screen = screen;
        _questions.RemoveAll(other => other.IsOver || other.Action == question.Action && other.Screen == screen);
        _questions.Add(question);
    }

    /// <param name="owner">A screen, or whatever else decides whether the answer is still wanted.</param>
    /// <param name="send">Gets the text for the player who waits.</param>
    internal sealed class Question(string action, ILiving? owner, Action<Question, string> send)
    {
        public string Action => action;

        public ILiving? Screen { get; set; } = owner is Component or SceneObject ? owner : null;

        public bool IsUnderWay { get; set; }

        public bool IsOver => owner is { IsDestroyed: true } || Screen is { IsDestroyed: true };

        public void Send(string tip)
        {
            IsUnderWay = true;
            send(this, tip);
        }
    }
}
