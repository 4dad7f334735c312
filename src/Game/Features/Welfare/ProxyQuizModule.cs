/*
 * Starts the quiz on the server first and opens the window only when the questions arrive; its
 * QuestionController closes it again through Close.
 */
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>The quiz; it is only hidden when it closes.</summary>
public static class ProxyQuizModule
{
    static readonly Screen<QuestionController> Quiz = new("Prefabs/Module/Question/QuestionPrefab");

    public static void Open(int typeId) => ServiceRequestAction.requestServer(
        QuestionService.start(typeId), "", static questions => Quiz.Open()?.Open(questions), owner: UIManager.Instance.Glance);

    public static void Close() => Quiz.Hide();
}
