using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>
/// A player who does every mission that he can, the smallest first, and errands where there is none. He feeds, dresses and teaches
/// his pets with what that pays. Nobody walks there, so a whole life takes a moment.
/// </summary>
sealed class DiligentPlayer
{
    const int Plain = 1, Charm = 21064;

    readonly GameServer _server;
    readonly HashSet<int> _done = [], _met = [];
    readonly Queue<Copy> _dungeons;
    int _grade;

    /// <param name="hero">His client, which has yet to log in.</param>
    /// <param name="starter">Which of the first pets he takes.</param>
    public DiligentPlayer(GameServer server, Caller hero, string account, int starter)
    {
        (_server, Hero, Player) = (server, hero, server.Player(account));
        hero.LogIn(Player.Token);
        server.Module<PlayerModule>().alter(Player, $"契印师{account}", QVPlayerDto.Gender_Male, server.Tables.All<Hero>().First().id, starter);
        Care = new(server, Player, request => hero.Ask(request));
        _dungeons = new(server.Tables.All<Copy>().OrderBy(static copy => copy.minGrade));
        NeedsHelp = () => Care.Fighters.Exists(Care.NeedsFriends);
    }

    /// <summary>Asks the server for him.</summary>
    public Caller Hero { get; }

    public Player Player { get; }

    public PetCare Care { get; }

    /// <summary>Whether he burns a charm at the gate, if he has one.</summary>
    public Func<bool> NeedsHelp { get; set; }

    /// <summary>Somebody stands in his way for the first time; whether it is one who ends a dungeon.</summary>
    public event Action<NpcMonster, bool>? Met;

    /// <summary>He has reached a level, and hasn't looked after his pets since.</summary>
    public event Action<int>? Grown;

    /// <summary>A mission has something for him to do.</summary>
    public event Action<Mission, SubmitCondition>? Asked;

    /// <summary>Those of the main line whom he has yet to meet, the next one first.</summary>
    public IEnumerable<NpcMonster> Ahead =>
        from mission in _server.Tables.All<Mission>()
        where mission.type == Mission.MissionType_Trunk && !_done.Contains(mission.id)
        from condition in mission.submitConditions!.submitConditionArray
        let enemy = EnemyOf(condition)
        where enemy is not null && !_met.Contains(enemy.id)
        select enemy;

    /// <param name="until">The level at which he stops.</param>
    public void Live(int until = int.MaxValue)
    {
        Grow();
        while (Player.Record.grade < until && Next() is { } mission)
        {
            while (_dungeons.TryPeek(out var dungeon) && dungeon.minGrade <= Player.Record.grade)
                Meet(Guard(_dungeons.Dequeue()), isGreat: true);
            Give(mission.acceptRewards?.rewardArray ?? []);
            mission.submitConditions!.submitConditionArray.ForEach(condition => Do(mission, condition));
            Give(mission.submitRewards!.rewardArray);
            if (mission.submitRewards.petId > 0)
                _server.Module<PetModule>().Give(Player, mission.submitRewards.petId, Trace.Mission);
            _done.Add(mission.id);
            Grow();
            while (NeedsHelp() && _server.Module<BackpackModule>().Count(Player, Charm) > 0)
                Hero.Ask(PetDrawService.call(Plain));
            _ = Care.Lift().Count();
            Care.Tend();
        }
        foreach (var dungeon in _dungeons.Where(dungeon => dungeon.minGrade < until))
        {
            Reach(dungeon.minGrade);
            Meet(Guard(dungeon), isGreat: true);
        }
    }

    Mission? Next()
    {
        var open = _server.Tables.All<Mission>().Where(mission => mission is not CycleMission && !_done.Contains(mission.id)
            && Conditions<AcceptCondition_5>(mission).All(before => _done.Contains(before.perMissionId))).ToList();
        while (open.Count > 0 && !open.Exists(IsForLevel))
            Earn();
        return open.FindAll(IsForLevel).MinBy(StoryRoadTests.ExpOf);
    }

    bool IsForLevel(Mission mission) => LevelOf(mission) <= Player.Record.grade;

    static int LevelOf(Mission mission) => Conditions<AcceptCondition_1>(mission).Select(static level => level.minGrade).DefaultIfEmpty().Max();

    static IEnumerable<T> Conditions<T>(Mission mission) => mission.acceptConditions!.acceptConditionArray.OfType<T>();

    void Do(Mission mission, SubmitCondition condition)
    {
        Asked?.Invoke(mission, condition);
        switch (condition)
        {
            case SubmitCondition_3 level: Reach(level.grade); break;
            case SubmitCondition_32 species:
                while (Care.Pets.Count(pet => pet.petId == species.petId) < species.petCount)
                    _server.Module<PetModule>().Give(Player, species.petId, Trace.Catch);
                break;
            default:
                if (EnemyOf(condition) is { } enemy)
                    Meet(enemy);
                break;
        }
    }

    NpcMonster? EnemyOf(SubmitCondition condition) => condition switch
    {
        SubmitCondition_1 beat => _server.Tables.Find<NpcMonster>(_server.Tables.Find<MissionTarget>(beat.missionTargetId)!.npcMonsterId),
        SubmitCondition_11 fight => At(fight.tollgateId),
        SubmitCondition_12 win => At(win.tollgateId),
        _ => null,
    };

    NpcMonster At(int tollgate) => _server.Tables.All<NpcMonster>().First(npc => npc.tollgateId == tollgate);

    NpcMonster Guard(Copy dungeon) => _server.Tables.Find<NpcMonster>(dungeon.passPets[^1])!;

    void Meet(NpcMonster enemy, bool isGreat = false)
    {
        if (_met.Add(enemy.id))
            Met?.Invoke(enemy, isGreat);
    }

    void Reach(int grade)
    {
        while (Player.Record.grade < grade)
            Earn();
    }

    void Earn()
    {
        var worth = _server.Module<MissionModule>().WorthOfErrand(Player);
        Give([new() { itemId = QVVirtualItem.VirtualItemEnum_EXP, itemCount = worth }, new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = worth }]);
        Grow();
        Care.Tend();
    }

    void Give(List<ItemDto> items) => _server.Module<BackpackModule>().Give(Player, items, Trace.Mission);

    void Grow()
    {
        while (_grade < Player.Record.grade)
        {
            _grade++;
            Grown?.Invoke(_grade);
        }
    }
}
