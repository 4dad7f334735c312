using System.Numerics;

namespace PracticeServer.Modules;

/// <summary>Other players, whom the server walks from one villager to the next, so that the world isn't empty.</summary>
[Spoken]
sealed class Folk
{
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(4);

    /// <summary>Metres that are enough between two players, and how many places somebody looks at to find them.</summary>
    const float Room = 4;

    const int Choices = 12;

    /// <summary>What can be asked of traders with a stall.</summary>
    const int Wares = 1;

    /// <summary>A trader's stall hides who stands in a row with him: how far to each side, and how far out of the row.</summary>
    const float StallLength = 5, StallDepth = 1;

    /// <summary>Of those who are on their way in every world; people hear of what they do.</summary>
    const int Grade = 42;

    const int Pets = 4;

    /// <summary>For each of how many levels one of them has climbed a floor of the tower.</summary>
    const int GradesOfFloor = 4;

    /// <summary>
    /// Below this level nobody whom the server plays has a god or another great pet, which would wait on his bench for
    /// whoever comes new to the arena.
    /// </summary>
    const int LeastGradeForGreatOnes = 20;

    static readonly string[] English = ["Skiff", "Barley", "Ripple", "Plum"], Chinese = ["云舟", "苏小满", "顾听澜", "江照影"];

    readonly GameServer _server;
    readonly List<Player> _people = [];
    readonly Random _dice = new(1);

    public Folk(GameServer server, params IEnumerable<string> names)
    {
        _server = server;
        foreach (var name in names)
        {
            var player = Person(server, name);
            if (player is { Client: null, Record.grade: < Grade })
                Raise(server, player, Grade + _people.Count, _dice);
            CatchUp(server, player);
            (player.Record.x, player.Record.y) = Target(server, player, _dice);
            server.Module<SceneModule>().Settle(player);
            _people.Add(player);
        }
        server.Every(Pause, Walk);
    }

    void Walk()
    {
        var player = _people[_dice.Next(_people.Count)];
        // Somebody may play him.
        if (player.Client is not null)
            return;
        Stroll(_server, player, _dice);
        // Heroes stop where others may stand already.
        var scenes = _server.Module<SceneModule>();
        foreach (var hero in scenes.Present(player.Record.sceneId).Where(static other => other.Client is not null).ToList())
            scenes.MakeRoom(hero);
    }

    /// <summary>He goes and stands beside somebody else.</summary>
    public static void Stroll(GameServer server, Player player, Random dice)
    {
        var (x, y) = Target(server, player, dice);
        var scenes = server.Module<SceneModule>();
        scenes.planWalk(player, player.Record.sceneId, x, y);
        scenes.verifyWalk(player, player.Record.sceneId, x, y, player.Record.shotId);
    }

    /// <summary>Those who are on their way in every world. A world keeps the people that it began with.</summary>
    public static string[] Usual(GameServer server) =>
        Array.Find([English, Chinese], names => server.Knows(AccountOf(names[0]))) ?? (server.IsEnglish ? English : Chinese);

    /// <summary>Somebody whom the server plays, with a hero of that name.</summary>
    public static Player Person(GameServer server, string name)
    {
        var isNew = !server.Knows(AccountOf(name));
        var player = server.Player(AccountOf(name));
        if (player.Record.type == QVPlayerDto.QVPlayerType_Mysterious)
            server.Module<PlayerModule>().MakeHero(player);
        if (isNew)
            player.Record.nickname = name;
        return player;
    }

    /// <summary>Puts somebody whom the server plays at a level, with enough pets for a whole row, who have grown up with him.</summary>
    public static void Raise(GameServer server, Player player, int grade, Random dice)
    {
        player.Record.grade = grade;
        FindPets(server, player, dice);
        Advance(server, player);
    }

    /// <summary>Somebody of an older world lives by the rules of today. Whoever plays one of them keeps his pets.</summary>
    public static void CatchUp(GameServer server, Player player)
    {
        if (OfflineExperience.HasPlayed(player))
            return;
        var pets = server.Module<PetModule>();
        if (pets.enterCage(player).pets.FindAll(pet => !IsFor(player.Record.grade, server.Tables.Find<Pet>(pet.petId)!)) is { Count: > 0 } great)
        {
            player.Record.lineupDto = new() { first = [], bench = [] };
            great.ForEach(pet => pets.drop(player, pet.id));
            FindPets(server, player, new Random(player.Record.uid));
        }
        Advance(server, player);
    }

    static void FindPets(GameServer server, Player player, Random dice)
    {
        var (pets, grade) = (server.Module<PetModule>(), player.Record.grade);
        var kinds = server.Tables.All<Pet>().Where(species => IsFor(grade, species)).ToList();
        while (true)
        {
            foreach (var pet in pets.enterCage(player).pets)
                pets.SetGrade(player, pet, grade);
            pets.LineUpBest(player);
            if (pets.Count(player) >= Pets && pets.HasFullRow(player))
                return;
            pets.Give(player, dice.Pick(kinds).id, Trace.Start);
        }
    }

    static bool IsFor(int grade, Pet species) => species.guideOrder != 0 && (grade >= LeastGradeForGreatOnes || species.population == 1);

    /// <summary>He has learned and climbed what goes with his level.</summary>
    static void Advance(GameServer server, Player player)
    {
        server.Module<TowerModule>().Reach(player, player.Record.grade / GradesOfFloor);
        var talents = server.Module<TalentModule>();
        while (talents.BestFor(player) is { } next)
            talents.upgrade(player, next);
    }

    /// <summary>A child called Daisy gets a hero of her own, and not the server's.</summary>
    public static string AccountOf(string name) => char.IsAscii(name[0]) ? "@" + name : name;

    /// <summary>Beside somebody to talk to, with room to the others who are there.</summary>
    public static (float X, float Y) Target(GameServer server, Player player, Random dice)
    {
        var people = server.Tables.All<NpcGeneral>().Where(npc => npc.sceneId == player.Record.sceneId).ToList();
        var traders = people.FindAll(static npc => npc.npcFunctionId.Contains(Wares));
        people.RemoveAll(npc => traders.Exists(trader => Math.Abs(npc.x - trader.x) < StallLength && Math.Abs(npc.z - trader.z) < StallDepth));
        if (people.Count == 0)
            return (player.Record.x, player.Record.y);
        return server.Module<SceneModule>().Roomiest(player, player.Record.sceneId, Room, Enumerable.Range(0, Choices).Select(_ => Beside(people[dice.Next(people.Count)])));

        Vector2 Beside(NpcGeneral npc) => new(npc.x + (dice.Next(2) * 2 - 1) * (1 + dice.NextSingle()), npc.z - dice.NextSingle());
    }
}
