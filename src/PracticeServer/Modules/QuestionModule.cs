/*
 * Runs a player's question rounds, keeping one per question type with the player. start empties
 * the round, then answer checks each reply against the question table and counts it; the reply
 * that brings the right ones up to the type's rightNum wins the round and pays out items if the
 * type gives them. A won round refuses both calls until NewDay drops the player's rounds.
 */
namespace PracticeServer.Modules;

/// <summary>Rounds of questions. Each kind can be won once a day.</summary>
sealed class QuestionModule : Module
{
    sealed class Quiz
    {
        /// <summary>By the type of the questions.</summary>
        public readonly Dictionary<int, Round> Rounds = [];
    }

    sealed class Round
    {
        /// <summary>
        /// Ids answered right. Where the type allows repeats an id can stand here twice, and both
        /// entries count towards rightNum.
        /// </summary>
        public List<int> Right = [];
        public int Asked;
        public bool IsWon;
    }

    public PlayerQuestionDto start(Player player, int typeId)
    {
        _ = TypeOf(typeId);
        var round = Of(player, typeId);
        if (round.IsWon)
            throw new Refusal("今天的题已经答完了，明天再来吧");
        (round.Right, round.Asked) = ([], 0);
        return new PlayerQuestionDto { typeId = typeId, rightQuestionIds = [] };
    }

    public QuestionAnswerResultDto answer(Player player, int typeId, int questionId, int answer)
    {
        var (type, round) = (TypeOf(typeId), Of(player, typeId));
        if (round.IsWon || Tables.Find<Question>(questionId) is not { } question || question.typeId != typeId || !type.repeat && round.Right.Contains(questionId))
            throw new Refusal("这道题已经答过了");
        // With rightNum 3 and two ids kept, a right answer makes 2 + 1 >= 3, so the items are
        // given while the list still holds two.
        var isRight = question.key == answer;
        // A bag without room says no before anything has happened.
        if (isRight && round.Right.Count + 1 >= type.rightNum && type.answerEvent == QuestionType.QuestionRewardEventEnum_ITEM)
            Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(type.rewardValue), Trace.Present);
        round.Asked++;
        if (isRight)
        {
            round.Right.Add(questionId);
            Server.Module<MissionModule>().Answered(player, typeId);
        }
        else if (type.chooesType is QuestionType.QuestionChooesEnum_SEQUENCE or QuestionType.QuestionChooesEnum_RANDOM_ZERO)
            round.Right.Clear();
        // Wrong replies raise Asked as well, so with questionNum 5 the fifth reply ends the round
        // even when it isn't won.
        var hasWon = round.Right.Count >= type.rightNum;
        round.IsWon = hasWon;
        return new QuestionAnswerResultDto { right = isRight, rightTotal = round.Right.Count, end = hasWon || round.Asked >= type.questionNum };
    }

    /// <summary>How many questions of his last round today he has answered right.</summary>
    public static int RightAnswersOf(Player player, int typeId) => RoundsOf(player).GetValueOrDefault(typeId)?.Right.Count ?? 0;

    protected internal override void NewDay(Player player, DateOnly last) => RoundsOf(player).Clear();

    static Dictionary<int, Round> RoundsOf(Player player) => player.Part(static () => new Quiz()).Rounds;

    static Round Of(Player player, int typeId)
    {
        var rounds = RoundsOf(player);
        return rounds.TryGetValue(typeId, out var round) ? round : rounds[typeId] = new();
    }

    QuestionType TypeOf(int id) => Tables.Find<QuestionType>(id) ?? throw new Refusal("没有这样的题目");
}
