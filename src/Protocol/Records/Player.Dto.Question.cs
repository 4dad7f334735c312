/*
 * Carries quiz questions and answer results as two numbered messages whose own fields come first,
 * so BaseField puts the inherited part after them.
 */
namespace com.zevazozadu.qv.modules.player.dto.question;

[Message(455, BaseField = 3)]
public partial class PlayerQuestionDto : GeneralResponse
{
    [Field(1)] public int typeId;
    [Field(2)] public List<int> rightQuestionIds;
}

[Message(456, BaseField = 4)]
public partial class QuestionAnswerResultDto : GeneralResponse
{
    [Field(1)] public bool right;
    [Field(2)] public int rightTotal;
    [Field(3)] public bool end;
}
