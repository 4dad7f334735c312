namespace Game.Net;

/// <summary>
/// What the open screens have asked. After a lost link, and with each day, the answers may be others: then each screen asks anew,
/// and is filled.
/// </summary>
public sealed class Renewal : IPlayerState
{
    readonly List<(Component Screen, string Action, Action Ask)> _questions = [];

    internal static Renewal Current => Lifetime.Get<Renewal>();

    /// <summary>For a screen that has opened with the answer to this request: it is filled with each later one.</summary>
    public static void Keep<TReply>(Component screen, Request<TReply> request, Action<TReply> fill) where TReply : GeneralResponse =>
        Current.Enter(screen, request, () => ServiceRequestAction.AskOnce(request, "", fill, refused: static _ => { }, owner: screen));

    /// <summary>Another page of the same list takes the place of the last one.</summary>
    internal void Enter(Component screen, GeneralRequest request, Action ask)
    {
        _questions.RemoveAll(question => question.Screen.IsDestroyed || question.Screen == screen && question.Action == request.action);
        _questions.Add((screen, request.action, ask));
    }

    internal void AskAnew()
    {
        foreach (var question in _questions.Where(static question => !question.Screen.IsDestroyed).ToList())
            question.Ask();
    }
}
