/*
 * Starts a quiz on the server and opens the window only when the reply arrives.
 */
namespace Game.UI;

/// <content>The quiz; it is only hidden when it closes.</content>
public static partial class ProxyQuestionModule
{
    const string NAME = "Prefabs/Module/Question/QuestionPrefab";

    /// <summary>
    /// A reply of another type still opens the window and reaches the controller as null, so Open
    /// there has to accept null.
    /// </summary>
    public static void Open(int typeId) => ServiceRequestAction.requestServer(QuestionService.start(typeId), "", static reply =>
        Screens.Open(NAME)?.GetBelow<IQuestionController>()?.Open(reply as PlayerQuestionDto));

    public static void Close() => ModuleManager.Instance.HideModule(NAME);
}

interface IQuestionController
{
    void Open(PlayerQuestionDto? dto);
}
