/*
 * Defines the quiz records: a question with its four options and the number of the right one, and
 * a round that sets how questions are chosen and what a success is worth. Both are plain data,
 * marked with message and field numbers.
 */
namespace com.zevazozadu.qv.modules.player.data.question;

[Message(453)]
public partial class Question
{
    [Field(1)] public int id;
    [Field(2)] public int typeId;
    [Field(4)] public string answerOfA;
    [Field(5)] public string answerOfB;
    [Field(6)] public string answerOfC;
    [Field(7)] public string answerOfD;
    [Field(8)] public int key; // the right answer
    [Field(9)] public string questionDesc;
}

/// <summary>A round of questions.</summary>
[Message(454)]
public partial class QuestionType
{
    public const int QuestionTypeEnum_Mission = 0;
    public const int QuestionTypeEnum_Activity = 1;
    public const int QuestionTypeEnum_Daily = 2;

    public const int QuestionRewardEventEnum_NONE = 0;
    public const int QuestionRewardEventEnum_ITEM = 1;

    public const int QuestionChooesEnum_NONE = 0;
    public const int QuestionChooesEnum_RANDOM = 1;
    public const int QuestionChooesEnum_SEQUENCE = 2;
    /// <summary>
    /// A test for RANDOM doesn't catch this value, so code that handles random rounds has to deal
    /// with 1 and 3 separately.
    /// </summary>
    public const int QuestionChooesEnum_RANDOM_ZERO = 3;

    [Field(1)] public int id;
    [Field(3)] public int rightNum;
    [Field(5)] public bool repeat;
    [Field(6)] public int type;
    [Field(7)] public int answerEvent;
    [Field(8)] public int rewardValue;
    [Field(9)] public int chooesType;
    [Field(10)] public int questionNum;
}
