namespace PracticeServer.Modules;

/// <summary>Lets players of the server's own chat with each other, show what they have and answer those who speak to them.</summary>
sealed partial class Gossip
{
    /// <summary>What can't be said is forgotten when there is so much else.</summary>
    const int MostPlans = 20;

    /// <summary>For how many seconds they leave the chat to a player who has written something. Answers are no gossip.</summary>
    const int Courtesy = 120;

    /// <summary>The fewest seconds until somebody says again what has been said once, when nothing new is left.</summary>
    const int Breath = 120;

    static readonly TimeSpan Tick = TimeSpan.FromSeconds(1);

    readonly GameServer _server;
    readonly List<Player> _people;
    readonly List<Intention> _plans = [];
    readonly Round _talks, _news, _turns;
    int _show, _silence;

    /// <param name="names">Of players who are in the world already.</param>
    public Gossip(GameServer server, params IEnumerable<string> names)
    {
        _server = server;
        _people = [.. names.Select(name => Folk.Person(server, name))];
        (_talks, _news, _turns) = (new(Chinese.Talks.Length, server.HasPast), new(7, server.HasPast), new(_people.Count, server.HasPast));
        Chat.Said += Listen;
        server.Every(Tick, DoWhatIsDue);
        Plan(4, Talk);
        Plan(25, Show);
        Plan(12, TellNews);
    }

    Random Dice => _server.Dice;

    Tongue Speech => _server.IsEnglish ? English : Chinese;

    ChatModule Chat => _server.Module<ChatModule>();

    /// <summary>Says it in front of everybody.</summary>
    void Say(Player person, string text, string? emoji = null) =>
        Chat.talk(person, ChannelTalk.ChannelType_WorldChannel, "", ChatModule.Words(text, emoji));

    void Talk()
    {
        var lines = Speech.Talks[_talks.Next(Dice)];
        for (var i = 0; i < lines.Length; i++)
        {
            var (who, text, emoji) = lines[i];
            Plan(i * 5, () => Say(_people[who % _people.Count], text, emoji));
        }
        Plan(lines.Length * 5 + PauseAfter(_talks, 15, 30), Talk);
    }

    /// <summary>A pet, a piece of equipment or an item, in turn.</summary>
    void Show()
    {
        var person = _people[_turns.Next(Dice)];
        var bag = _server.Module<BackpackModule>().getBackpack(person).dtos;
        var (type, id) = (_show++ % 3) switch
        {
            0 when person.Record.lineupDto!.first is [{ petDto: { } pet }, ..] => (ChannelShowProp.ChannelShowType_Pet, pet.id),
            1 when bag.Find(static stack => stack.extra is EquipmentDto) is { } piece => (ChannelShowProp.ChannelShowType_Equipment, piece.uniqueId),
            _ => (ChannelShowProp.ChannelShowType_Props, bag[^1].itemId.ToString(CultureInfo.InvariantCulture)),
        };
        Chat.channelShow(person, ChannelTalk.ChannelType_WorldChannel, type, id, "");
        Plan(PauseAfter(_talks, 50, 80), Show);
    }

    /// <summary>What these people have done lately runs across everybody's screen.</summary>
    void TellNews()
    {
        var person = _people[_turns.Next(Dice)];
        _server.Push(News(_news.Next(Dice), person));
        Plan(PauseAfter(_news, 35, 60), TellNews);
    }

    int PauseAfter(Round round, int least, int most) => round.IsOver ? Dice.Next(Breath, 2 * Breath) : Dice.Next(least, most);

    SystemNotify News(int number, Player person)
    {
        var who = new PlayerInfoNotify { playerId = long.Parse(person.Id, CultureInfo.InvariantCulture), nickName = person.Record.nickname };
        return number switch
        {
            0 => new TextNotify { content = Speech.News },
            1 => new SystemNoticeNotify_10 { playerInfo = who, petDrawId = 3, petId = 1003 },
            2 when _server.Module<TowerModule>().TopOf(person) is > 0 and var floor => new SystemNoticeNotify_8 { playerInfo = who, level = floor },
            3 => new SystemNoticeNotify_16 { playerInfo = who, shopId = 1003, itemId = 23013 },
            4 => new SystemNoticeNotify_1 { playerInfo = who, equipmentDto = _server.Module<BackpackModule>().NewPiece(22101, star: 15) },
            5 => new SystemNoticeNotify_17 { playerInfo = who, propId = 20043, itemId = 23013 },
            _ => new SystemNoticeNotify_26 { playerInfo = who, petId = 1005 },
        };
    }

    /// <summary>Whoever is spoken to answers, after the time that it takes to write.</summary>
    void Listen(Player player, ChannelTalk talk, string words)
    {
        // Nobody plays him.
        if (player.Client is null)
            return;
        _silence = Courtesy;
        if (talk.channelType == ChannelTalk.ChannelType_PrivalChannel)
        {
            if (_server.WithId(talk.listenerId) is { Client: null } asked)
                Plan(2, () => Chat.talk(asked, talk.channelType, player.Id, ChatModule.Words(AnswerTo(words))), isAnswer: true);
        }
        else if (talk.channelType == ChannelTalk.ChannelType_WorldChannel)
        {
            var named = _people.Find(person => words.Contains(person.Record.nickname));
            if (named is not null || words.EndsWith('？') || words.EndsWith('?') || AnswerIn(words) is not null)
                Plan(3, () => Say(named ?? _people[Dice.Next(_people.Count)], player.Record.nickname + Speech.Comma + AnswerTo(words)), isAnswer: true);
        }
    }

    string AnswerTo(string words) => AnswerIn(words) ?? Speech.Others[Dice.Next(Speech.Others.Length)];

    string? AnswerIn(string words) => Speech.Answers.FirstOrDefault(answer => words.Contains(answer.Word, StringComparison.OrdinalIgnoreCase)).Answer;

    void Plan(int seconds, Action work, bool isAnswer = false) => _plans.Add(new(work, isAnswer) { Left = seconds });

    void DoWhatIsDue()
    {
        _silence = Math.Max(0, _silence - 1);
        foreach (var plan in _plans.Where(plan => plan.IsAnswer || _silence == 0))
            plan.Left--;
        var due = _plans.FindAll(static plan => plan.Left <= 0);
        _plans.RemoveAll(due.Contains);
        foreach (var plan in due)
            try
            {
                plan.Work();
            }
            catch (Refusal)
            {
                // Two things to say fell together, or somebody is away for a while.
                if (_plans.Count < MostPlans)
                    Plan(2, plan.Work, plan.IsAnswer);
            }
    }

    /// <summary>Goes through everything there is to say: first as it is written, then each time in another order.</summary>
    /// <param name="isKnown">It has all been said before the server began.</param>
    sealed class Round(int count, bool isKnown)
    {
        readonly int[] _order = [.. Enumerable.Range(0, count)];
        int _said = isKnown ? count : 0;

        /// <summary>Everything has been said once.</summary>
        public bool IsOver => _said >= count;

        public int Next(Random dice)
        {
            if (IsOver && _said % count == 0)
            {
                var last = _order[^1];
                dice.Shuffle(_order);
                // Not the same again at once.
                if (_order[0] == last)
                    (_order[0], _order[^1]) = (_order[^1], last);
            }
            return _order[_said++ % count];
        }
    }

    /// <summary>Something that somebody wants to say.</summary>
    sealed class Intention(Action work, bool isAnswer)
    {
        public Action Work => work;

        public bool IsAnswer => isAnswer;

        /// <summary>Seconds, which stand still while gossip is silent.</summary>
        public int Left;
    }
}
