/*
 * Makes random requests to the server's services for one player, mostly with values that could be
 * real and sometimes with extreme ones. The constructor collects every service method that the
 * server answers, and Next picks one and fills its parameters by their names, numbers through
 * Number and texts through Text. Circle does the same several times for one service, with _same
 * holding the values so that equal names get equal values. Each choice is drawn from the given
 * dice, so the order of draws decides what comes out.
 */
using System.Reflection;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

/// <summary>Requests as no game sends them: each with values that fit now and then, and are odd otherwise.</summary>
sealed class OddRequests
{
    readonly GameServer _server;
    readonly Player _player;
    readonly Random _dice;
    readonly MethodInfo[] _questions;
    readonly HashSet<string> _deeds;
    /// <summary>
    /// The ids of the table rows, by the name of the row's type in lower case.
    /// </summary>
    readonly Dictionary<string, int[]> _rows;

    /// <summary>What the parameters of a circle have in common, by their names.</summary>
    Dictionary<string, object>? _same;

    /// <param name="without">Actions that would only end the game.</param>
    public OddRequests(GameServer server, Player player, Random dice, params string[] without)
    {
        _server = server;
        _player = player;
        _dice = dice;
        // A method is kept if the server answers the action of a trial request with plain values.
        // Sorting by name makes the order independent of reflection, so the same dice pick the
        // same questions.
        _questions =
        [
            .. from service in typeof(PetService).Assembly.GetTypes()
               where service.IsDefined(typeof(ServiceAttribute)) && service != typeof(StaticDataService)
               from question in service.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
               where !without.Contains($"{service.Name}.{question.Name}") && server.Answers(Make(question, Plain).action)
               orderby service.Name, question.Name
               select question,
        ];
        _deeds = [.. _questions.Where(static question => question.IsDefined(typeof(DeedAttribute))).Select(static question => Make(question, Plain).action)];
        // Grouped by each row's actual type, so a row of a derived class goes under the derived
        // name.
        _rows = server.Tables.Classes.SelectMany(table => server.Tables.All(table)).GroupBy(static row => row.GetType().Name.ToLowerInvariant())
            .ToDictionary(static rows => rows.Key, static rows => rows.Select(static row => (int)row.GetType().GetField("id")!.GetValue(row)!).ToArray());
    }

    public int Kinds => _questions.Length;

    /// <summary>It is declared as something that costs.</summary>
    public bool IsDeed(GeneralRequest request) => _deeds.Contains(request.action);

    public GeneralRequest Next() => Next(_questions);

    /// <summary>Some requests to one module about the same things, such as one that takes a mission and one that gives it up.</summary>
    public List<GeneralRequest> Circle()
    {
        // Drawn through a question, so a service with many questions comes up more often than one
        // with few.
        var service = _questions[_dice.Next(_questions.Length)].DeclaringType;
        var questions = Array.FindAll(_questions, question => question.DeclaringType == service);
        // Set only while the circle is made. The list is filled completely before the values are
        // dropped again, so single requests never share any.
        _same = [];
        List<GeneralRequest> circle = [.. Enumerable.Range(0, _dice.Next(1, 5)).Select(_ => Next(questions))];
        _same = null;
        return circle;
    }

    GeneralRequest Next(MethodInfo[] questions)
    {
        var question = questions[_dice.Next(questions.Length)];
        // Make asks for values by type alone and in the order of the parameters, so the queue
        // hands out the matching names in step.
        var names = new Queue<string>(question.GetParameters().Select(static parameter => parameter.Name!));
        return Make(question, type =>
        {
            var name = names.Dequeue();
            // A name may be a number in one question and a text in another; the known value is
            // reused only where the type fits. Otherwise a new one is drawn, and TryAdd keeps the
            // first.
            if (_same?.GetValueOrDefault(name) is { } known && known.GetType() == type)
                return known;
            object value = type == typeof(string) ? Text(name) : type == typeof(bool) ? _dice.Next(2) == 0 : Convert.ChangeType(Number(name), type, null);
            _same?.TryAdd(name, value);
            return value;
        });
    }

    static object Plain(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;

    /// <summary>
    /// Through dynamic the cast is resolved at run time from the actual type returned, so a
    /// conversion operator of that type applies. A plain cast from object wouldn't find it.
    /// </summary>
    static GeneralRequest Make(MethodInfo question, Func<Type, object> value) =>
        (GeneralRequest)(dynamic)question.Invoke(null, [.. question.GetParameters().Select(parameter => value(parameter.ParameterType))])!;

    int Number(string name)
    {
        // About one number in twelve is an extreme or unlikely one, whatever the name asks for.
        if (_dice.Next(12) == 0)
            return Any([int.MinValue, -1, 0, 99, 1000, int.MaxValue]);
        if (name == "missionId" && _dice.Next(2) == 0 && Gifts() is [_, ..] gifts)
            return Any(gifts);
        // "npcCollectionId" names a row of NpcCollection.
        if (name.EndsWith("Id", StringComparison.Ordinal) && _rows.GetValueOrDefault(name[..^2].ToLowerInvariant()) is { } rows)
            return Any(rows);
        var bag = _server.Module<BackpackModule>().getBackpack(_player).dtos;
        // Matches both "index" and "Index". Without a bag to draw from, or with an unknown name,
        // the number is from 1 to 7.
        return name.Contains("ndex", StringComparison.Ordinal) && bag.Count > 0 ? Any(bag).index
            : name.StartsWith("item", StringComparison.Ordinal) && bag.Count > 0 ? Any(bag).itemId
            : _dice.Next(1, 8);
    }

    /// <summary>The missions that he can take and that come with something.</summary>
    List<int> Gifts() => [.. _server.Module<MissionModule>().enter(_player).acceptables.Select(static offer => offer.missionId)
        .Where(id => _server.Tables.Find<Mission>(id)!.acceptRewards is not null)];

    string Text(string name)
    {
        var (pets, bag) = (_server.Module<PetModule>().enterCage(_player).pets, _server.Module<BackpackModule>().getBackpack(_player).dtos);
        // Two draws in fourteen ignore the name: one gives odd text, the other three pet ids
        // joined by commas. The rest go by name below.
        switch (_dice.Next(14))
        {
            case 0: return Any(["", ",", "x", "1,2", "99999999999", "é世 \0"]);
            case 1: return string.Join(',', Enumerable.Range(0, 3).Select(_ => Pet()));
        }
        // The order of the arms matters, since exact names must come before the looser parts of
        // names. Half of the "index" texts fail the first guard and get a count as well, such as
        // 3_5. Where the player has nothing fitting, "1" is sent. A name with Player in it means a
        // pet only if it has PlayerPet; otherwise it ends as a player's name or id.
        return name switch
        {
            "strSkills" => "101",
            "strResult" => $"{Any(_rows["pet"])};1",
            "lockPlayerPetId" => Any(["", "", Pet()]),
            "index" when _dice.Next(2) == 0 => $"{Slot()}",
            "index" => $"{Slot()}_{_dice.Next(1, 8)}",
            "itemIds" => string.Join(',', bag.Where(stack => _server.Tables.Find<Gem>(stack.itemId) is not null).Select(static stack => stack.itemId).Distinct().Take(_dice.Next(1, 3))),
            "allocateCase" => "101:1",
            "mailId" or "mailIdSet" => MailModule.Box(_player) is [_, ..] mails ? Any(mails).id : "1",
            "gameId" => _server.Arena.Of(_player)?.Id ?? "1",
            _ when name.Contains("quipment", StringComparison.Ordinal) => pets.SelectMany(static pet => pet.equipmentDtos).Select(static piece => piece.uniqueId)
                .Concat(bag.Select(static stack => stack.uniqueId)).ElementAtOrDefault(_dice.Next(20)) ?? "1",
            _ when name.Contains("PackItem", StringComparison.Ordinal) || name == "uniqueIds" => bag.Count > 0 ? Any(bag).uniqueId : "1",
            _ when name.Contains("Pet", StringComparison.Ordinal) && !name.Contains("Player", StringComparison.Ordinal) || name.Contains("PlayerPet", StringComparison.Ordinal) => Pet(),
            _ when name.Contains("ame", StringComparison.Ordinal) => Any(_server.Players).Record.nickname,
            _ => Any(_server.Players).Id,
        };

        string Pet() => pets.Count > 0 ? Any(pets).id : "1";
        int Slot() => bag.Count > 0 ? Any(bag).index : 0;
    }

    /// <summary>
    /// The list must not be empty, as Next(0) gives 0 and there is no such element. Bag, pets and
    /// mails are therefore checked by the callers.
    /// </summary>
    T Any<T>(IReadOnlyList<T> all) => all[_dice.Next(all.Count)];
}
