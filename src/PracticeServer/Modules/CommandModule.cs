using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>What a player decides between two rounds.</summary>
sealed class CommandModule : Module
{
    const int Alarmed = 10000;

    /// <summary>Orders for some or all pets, "pet:skill:target:target,pet:skill:".</summary>
    public void skillTarget(Player player, string gameId, int round, string commands)
    {
        var battle = BattleOf(player, gameId, round);
        foreach (var command in commands.Split(',').Select(static command => command.Split(':')))
        {
            var fighter = battle.TeamOf(player)!.Standing.Find(pet => pet.Id == command[0]);
            var skill = command.Length > 1 && int.TryParse(command[1], out var id) ? fighter?.Skills.Find(known => known.id == id) : null;
            if (fighter is null || skill is null)
                throw new Refusal("指令无效");
            fighter.Order = new Order(skill, [.. command.Skip(2)]);
        }
    }

    /// <summary>A pet follows another nature for the rest of this battle.</summary>
    public void ai(Player player, string gameId, int round, string id, int aiId)
    {
        var fighter = BattleOf(player, gameId, round).TeamOf(player)!.Find(id);
        if (fighter is null || Tables.Find<GameAi>(aiId) is not { petAiable: true })
            throw new Refusal("没有这种战术");
        fighter.Record.gameAiId = aiId;
    }

    public void replacePet(Player player, string gameId, int round, string commands) => BattleOf(player, gameId, round).TeamOf(player)!.Exchange(commands);

    /// <summary>Throws a pact at a monster. When it breaks free, the round goes on.</summary>
    public GeneralResponse catchPet(Player player, string gameId, int round, string id)
    {
        var (battle, pets) = (BattleOf(player, gameId, round), Server.Module<PetModule>());
        if (PlaceOf(battle) is not { catchable: true } place || battle.Other.Standing.Find(enemy => enemy.Id == id) is not { } target)
            throw new Refusal("不能捕捉它");
        if (battle.Alarm >= Alarmed)
            throw new Refusal("怪物发生了警惕，无法捕捉");
        if (!pets.HasRoom(player))
            throw new Refusal("妖笼已满");
        var price = Tables.Setting(QVStaticConfigs.CATCH_PET_FACTOR_PACT);
        if (!Server.Dice.Happens(ChanceOf(player, target)))
        {
            pets.SpendPact(player, price);
            battle.Alarm += place.alertRate;
            // His pets hold back, or they would strike down whom he wants.
            foreach (var fighter in battle.TeamOf(player)!.Standing)
                fighter.Order ??= new Order(Tables.Find<Skill>(Known.Skill.Defend)!, []);
            return Server.Arena.Fight(battle);
        }
        var pet = pets.Catch(player, target.Record.petId, price);
        Server.Arena.Break(battle, battle.TeamOf(player), new GameVideoCatchPetAction { petId = id, allTargetState = [] });
        Server.Module<PveModule>().Win(player, MonsterOf(battle)!);
        Server.Module<TreasureModule>().Won(player, battle.Id, Trace.Treasure);
        return new CatchPetResult { success = true, petId = pet.petId, id = pet.id };
    }

    /// <summary>Whoever runs and doesn't get away has no time to tell his pets anything.</summary>
    public FleeDto flee(Player player, string gameId)
    {
        var battle = Server.Arena.Of(player, gameId);
        if (battle.Record is CrossPvpGameVideo && battle.Count >= Tables.Setting(QVStaticConfigs.CROSS_FLEE_ROUND))
        {
            Server.Module<PvpModule>().GiveUp(player, battle);
            return new FleeDto { gameId = gameId, success = true };
        }
        // Nobody keeps who only tries his pets.
        var rate = battle.Record is DemoGameVideo ? (int)Fighter.Whole : PlaceOf(battle)?.fleeRate ?? 0;
        if (rate == 0)
            throw new Refusal("这场战斗不能逃跑");
        var escapes = Server.Dice.Happens(rate);
        if (escapes)
            Server.Arena.Break(battle, battle.Other);
        else
            battle.One.Front.ForEach(static pet => pet.Order = null);
        return new FleeDto { gameId = gameId, success = escapes };
    }

    /// <summary>In ten-thousandths. The weaker it is the better, and the more of its kind the player has the worse.</summary>
    int ChanceOf(Player player, Fighter target)
    {
        var (habit, weakness, most) = (Tables.Setting(QVStaticConfigs.CATCH_PET_FACTOR_1), Tables.Setting(QVStaticConfigs.CATCH_PET_FACTOR_2), Tables.Setting(QVStaticConfigs.CATCH_PET_FACTOR_3));
        var left = Math.Max(0, most - Server.Module<PetModule>().CountOf(player, target.Record.petId) * habit / (int)Fighter.Whole);
        var rate = (Tables.Find<Monster>(target.Record.monsterId)?.catchRate ?? 0) * left / Math.Max(1, most);
        return (int)(rate * (1 + (1 - target.Health) * weakness / Fighter.Whole)) + (Tables.Find<Vip>(player.Record.vip!.vipId)?.catchPetRate ?? 0);
    }

    Battle BattleOf(Player player, string gameId, int round) =>
        Server.Arena.Of(player, gameId) is { } battle && battle.Count + 1 == round ? battle : throw new Refusal("回合已经开始");

    /// <summary>Where monsters are fought; null for other battles.</summary>
    Tollgate? PlaceOf(Battle battle) => MonsterOf(battle) is { } monster ? Tables.Find<Tollgate>(monster.tollgateId) : null;

    NpcMonster? MonsterOf(Battle battle) => battle.Record is PveGameVideo monsters ? Tables.Find<NpcMonster>(monsters.npcMonsterId) : null;
}
