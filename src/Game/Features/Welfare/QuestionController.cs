/*
 * Plays one quiz round on the server's record of it. Open stores the record and shows the first
 * question; each answer button sends its number from 1 to 4, and the reply updates the record
 * before setPlayerQuestionDto counts again and picks the next question. The round ends through
 * ProxyQuizModule.Close when the server says so, when enough answers are right, when the type is
 * unknown or when no question is left.
 */
using System.Globalization;
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>A round of questions with four answers each. The server says what is right; the next question is chosen here.</summary>
public sealed class QuestionController : Component
{
    /// <summary>The old deer master asks.</summary>
    static readonly Npc Scholar = new() { style = "plot_111" };

    PlayerQuestionDto? playerQuestionDto;
    Question? selectQuestion;
    /// <summary>
    /// Set from sending an answer until the request has ended, so that a second touch in between
    /// sends nothing.
    /// </summary>
    bool _isWaiting;

    [FromFile] public ModelPicture Asker;
    [FromFile] public Label QuestionLabel;
    [FromFile] public Label A_AnswerLabel, B_AnswerLabel, C_AnswerLabel, D_AnswerLabel;
    [FromFile] public Label RightTotalLabel;
    [FromFile] public SceneObject Answers;

    public void Open(PlayerQuestionDto? dto)
    {
        playerQuestionDto = dto;
        Asker.ShowNpc(Scholar);
        setPlayerQuestionDto();
    }

    static string Text(string text) => I18nMessagesManager.gettext(text);

    /// <summary>
    /// Counts before it picks: a type that asks for 5 right answers closes the window at the fifth
    /// and draws no sixth question. A missing record counts as type 0 with nothing right.
    /// </summary>
    void setPlayerQuestionDto()
    {
        var right = playerQuestionDto?.rightQuestionIds ?? [];
        RightTotalLabel.Text = Text("正确题数: ") + right.Count.ToString(CultureInfo.InvariantCulture);
        if (DataCache.getDtoByCls<QuestionType>(playerQuestionDto?.typeId ?? 0) is not { } type || right.Count >= type.rightNum)
        {
            OnClose();
            return;
        }
        // What was answered right drops out unless the type repeats, so index 0 moves on to the
        // next one left. A question answered wrong stays and can come again.
        var questions = (DataCache.getArrayByClsWithoutSort<Question>() ?? []).FindAll(question =>
            question.typeId == type.id && (type.repeat || !right.Contains(question.id)));
        if (questions.Count == 0)
        {
            TipManager.AddGreenTip(Text("无题可答,本次答题结束"));
            OnClose();
            return;
        }
        // The last one is not drawn, unless it is the only one.
        var isDrawn = type.chooesType is QuestionType.QuestionChooesEnum_RANDOM or QuestionType.QuestionChooesEnum_RANDOM_ZERO;
        var chosen = questions[isDrawn ? Random.Shared.Next(Math.Max(1, questions.Count - 1)) : 0];
        selectQuestion = chosen;
        QuestionLabel.Text = I18nMessagesManager.gettext(chosen.questionDesc);
        (A_AnswerLabel.Text, B_AnswerLabel.Text) = (I18nMessagesManager.gettext(chosen.answerOfA), I18nMessagesManager.gettext(chosen.answerOfB));
        (C_AnswerLabel.Text, D_AnswerLabel.Text) = (I18nMessagesManager.gettext(chosen.answerOfC), I18nMessagesManager.gettext(chosen.answerOfD));
        // He has yet to read it, even if it is the same one.
        Answers.Means(new object());
    }

    void OnAAnswer() => Answer(1);

    void OnBAnswer() => Answer(2);

    void OnCAnswer() => Answer(3);

    void OnDAnswer() => Answer(4);

    void Answer(int answer)
    {
        if (selectQuestion is not { } question || _isWaiting)
            return;
        _isWaiting = true;
        ServiceRequestAction.requestServer(
            QuestionService.answer(question.typeId, question.id, answer), "", result => OnQuestionAnswerSuccess(question, result), ended: () => _isWaiting = false);
    }

    /// <summary>
    /// Keeps the score in the record itself. A right answer adds its id; a wrong one empties the
    /// list for SEQUENCE and RANDOM_ZERO, so 3 right answers fall back to 0, while RANDOM keeps its
    /// 3.
    /// </summary>
    void OnQuestionAnswerSuccess(Question question, QuestionAnswerResultDto result)
    {
        if (IsDestroyed || playerQuestionDto is not { } run)
            return;
        TipManager.AddGreenTip(Text(result.right ? "回答正确" : "回答错误"));
        if (result.right)
            run.rightQuestionIds.Add(question.id);
        else if (DataCache.getDtoByCls<QuestionType>(run.typeId) is { chooesType: QuestionType.QuestionChooesEnum_SEQUENCE or QuestionType.QuestionChooesEnum_RANDOM_ZERO })
            run.rightQuestionIds.Clear();
        if (!result.end)
        {
            setPlayerQuestionDto();
            return;
        }
        TipManager.AddGreenTip(Text("本次答题结束"));
        OnClose();
    }

    void OnClose() => ProxyQuizModule.Close();
}
