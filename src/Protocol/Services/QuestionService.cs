/*
 * Declares two requests: start takes a type, and answer repeats it beside the question and the
 * answer.
 */
namespace com.zevazozadu.qv.services;

/// <summary>Questions and answers.</summary>
[Service]
public static partial class QuestionService
{
    public static partial Request<PlayerQuestionDto> start(int typeId);
    public static partial Request<QuestionAnswerResultDto> answer(int typeId, int questionId, int answer);
}
