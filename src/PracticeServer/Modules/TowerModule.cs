/*
 * Runs the tower from one Climb per player, which ClimbOf makes at first use. A player calls enter
 * to spend an attempt and choose a floor, then either fights it through manual or sends the pets
 * up with autoGame. Such a sweep is only a state and a deadline: the timer set in Start looks each
 * second for players in TowerState_AUTOGAME and lets ClimbOn settle each floor that is due. It
 * ends at the best floor of that difficulty or at a refusal, and showAutoGameReport hands over the
 * list of winnings and resets the state.
 */
using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>The tower: its floors are fought one by one, or climbed by the pets alone as far as the player has been.</summary>
sealed class TowerModule : Module
{
    /// <summary>
    /// The amounts are multiplied by the number of the floor: floor 10 gives 1200 experience, 900
    /// for pets and 1500 in money. Floors 5, 10, 15 and so on also have a prize draw.
    /// </summary>
    const int FloorsToReward = 5, ExpOfFloor = 120, PetExpOfFloor = 90, MoneyOfFloor = 150;

    sealed class Climb
    {
        public required TowerDto Record;

        /// <summary>When the pets have done with the floor on which they are.</summary>
        public DateTimeOffset FloorDone;

        /// <summary>The floors take a second each, for as long as there is gold.</summary>
        public bool IsPaid;

        /// <summary>The player wants all prizes for gold, and for pact power the pets that are met.</summary>
        public bool DrawsAll, CatchesPets;

        /// <summary>What the pets have won since the player looked.</summary>
        public List<ItemDto> Won = [];

        /// <summary>The species that have come along meanwhile.</summary>
        public List<int> Caught = [];
    }

    public TowerDto info(Player player)
    {
        var climb = ClimbOf(player);
        // The remaining time is worked out from FloorDone only here, so the record holds it as it
        // was at the last call.
        climb.Record.autoGameRemainms = GameServer.Seconds(TimeOnFloor(climb));
        return climb.Record;
    }

    public void enter(Player player, int difficultyType, int towerId)
    {
        var record = ClimbOf(player).Record;
        // One may start at 1 or just behind a prize floor, no higher than the best floor: with a
        // best of 18 at 1, 6, 11 or 16, with a best of 5 only at 1. The difficulty is tested first
        // because it becomes an index into historyTop.
        if (difficultyType is not (Tower.DifficultyType_Easy or Tower.DifficultyType_Hard) || Tables.Find<Tower>(towerId) is null
            || towerId % FloorsToReward != 1 || towerId > Math.Max(1, record.historyTop[difficultyType - 1]))
            throw new Refusal("不能从这一层开始");
        if (record.remainCount < 1)
            throw new Refusal("今日挑战次数已用完");
        record.difficultyType = difficultyType;
        record.towerId = towerId;
        // This also ends a running sweep, as the timer passes over any other state. What the pets
        // have won stays in the Climb until the next report.
        record.towerState = TowerDto.TowerState_NONE;
        SetCount(player, record.remainCount - 1);
    }

    public GameVideo manual(Player player)
    {
        var record = ClimbOf(player).Record;
        if (record.towerState == TowerDto.TowerState_AUTOGAME)
            throw new Refusal("正在扫荡");
        // Both are copied before the battle, because the record can change while it lasts and the
        // win must count for the floor that was fought. A defeat changes neither floor nor
        // attempts, so the player can try again without another enter.
        var (floor, difficulty) = (FloorOf(record), record.difficultyType);
        return Server.Module<PveModule>().Open(player, GuardOf(record, floor), new TowerPveGameVideo(), battle =>
        {
            var hasWon = battle.Winner?.Player == player;
            Server.Module<MissionModule>().Challenged(player);
            if (hasWon)
            {
                Server.Module<ActiveModule>().Count(player, ActiveModule.Tower);
                Server.Module<ActiveModule>().Count(player, ActiveModule.Battle);
                // Winning a lower floor again must not reduce the best one.
                record.historyTop[difficulty - 1] = Math.Max(record.historyTop[difficulty - 1], floor.id);
                if (floor.id % FloorsToReward == 0)
                    battle.Prizes = Server.Module<DrawModule>().Offer(player, battle.Id, DrawAction.DrawType_TOWER, floor.fallGroupId[0]);
                // Meanwhile he may have gone elsewhere, or have sent his pets up.
                if ((record.towerId, record.difficultyType) == (floor.id, difficulty))
                    record.towerId = Above(floor.id);
            }
            var report = hasWon ? new Spoils(Server).Share(player, battle, isHard: true) : Spoils.ReportOf(player);
            return new GameReport { reports = [report], allTargetState = [] };
        });
    }

    public void buyChannengeTime(Player player)
    {
        var record = ClimbOf(player).Record;
        if (Tables.Find<Vip>(player.Record.vip!.vipId) is not { } vip || record.boughtChallengeTime >= vip.buyTowerChallengeTime)
            throw new Refusal("今日购买次数已用完");
        // The first purchase of a day costs A + B, the second A + 2B. The count rises only after
        // Pay, so a refusal leaves it as it was.
        var price = Tables.Setting(QVStaticConfigs.VIP_SPECIAL_BUY_TOWER_CHALLENGE_FACTOR_A)
            + Tables.Setting(QVStaticConfigs.VIP_SPECIAL_BUY_TOWER_CHALLENGE_FACTOR_B) * (record.boughtChallengeTime + 1);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, price, Trace.Shop);
        record.boughtChallengeTime++;
        SetCount(player, record.remainCount + 1);
    }

    public TowerRankListDto topRankList(Player player)
    {
        // Players without a beaten floor are left out. The sort is stable, so those with equal
        // floors keep the order of Server.Players and still get different ranks.
        var climbers = Server.Players.Select(other => (Player: other, Top: TopOf(other))).Where(static entry => entry.Top > 0).OrderByDescending(static entry => entry.Top);
        return new TowerRankListDto
        {
            ranks = [.. climbers.Take(Tables.Setting(QVStaticConfigs.TOWER_MAX_RANK)).Select((entry, i) => new TowerRankDto
            {
                playerDto = PlayerModule.Short(entry.Player),
                combatPower = Server.Module<PlayerModule>().PowerOf(entry.Player),
                top = entry.Top,
                rank = i + 1,
            })],
        };
    }

    public void autoGame(Player player, bool goldDraw, bool catchPet)
    {
        var climb = ClimbOf(player);
        var record = climb.Record;
        // A sweep needs a floor chosen by enter and beaten before at this difficulty. With a best
        // of 18 and a start at 16, the pets do 16, 17 and 18.
        if (record.towerId == 0 || record.towerId > record.historyTop[record.difficultyType - 1])
            throw new Refusal("只能扫荡已经通关的楼层");
        // A floor that he wins meanwhile would lead his pets to one that nobody has beaten.
        if (Server.Arena.Of(player) is { Record: TowerPveGameVideo })
            throw new Refusal("您正在战斗中");
        record.towerState = TowerDto.TowerState_AUTOGAME;
        // The first floor takes its full time until the player calls goldExec.
        climb.IsPaid = false;
        climb.DrawsAll = goldDraw;
        climb.CatchesPets = catchPet;
        climb.FloorDone = Server.Time.GetUtcNow().AddSeconds(Tables.Setting(QVStaticConfigs.TOWER_AUTO_GAME_SECONDS));
    }

    public TowerAutoGameDto stopAuto(Player player) => showAutoGameReport(player);

    public void goldExec(Player player)
    {
        var climb = ClimbOf(player);
        if (climb.Record.towerState != TowerDto.TowerState_AUTOGAME)
            throw new Refusal("现在没有扫荡");
        // A second call must not charge the same floor twice.
        if (climb.IsPaid)
            return;
        PayFloor(player, climb);
        climb.FloorDone = Server.Time.GetUtcNow().AddSeconds(1);
    }

    /// <summary>The player has seen what the pets have won, and they rest.</summary>
    public TowerAutoGameDto showAutoGameReport(Player player)
    {
        var climb = ClimbOf(player);
        var record = climb.Record;
        // Items of one kind are added up over the floors: the money of floors 1 and 2, 150 and
        // 300, shows as one entry of 450.
        var report = new TowerAutoGameDto
        {
            rewardPets = climb.Caught,
            rewardItems = [.. climb.Won.GroupBy(static item => item.itemId).Select(static kind => new ItemDto { itemId = kind.Key, itemCount = kind.Sum(static item => item.itemCount) })],
            // The last one that they have done.
            towerId = record.towerId == 0 ? record.historyTop[record.difficultyType - 1] : record.towerId - 1,
        };
        // New lists are needed here: the report holds the list of caught pets itself, and clearing
        // that would empty the report.
        climb.Won = [];
        climb.Caught = [];
        record.towerState = TowerDto.TowerState_NONE;
        return report;
    }

    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(1), () =>
    {
        // Several floors can be settled in one tick when the next deadline has passed too. The
        // loop ends because ClimbOn either sets a new deadline or leaves the sweeping state.
        foreach (var player in Server.Players)
            while (ClimbOf(player) is { Record.towerState: TowerDto.TowerState_AUTOGAME } climb && TimeOnFloor(climb) == TimeSpan.Zero)
                ClimbOn(player, climb);
    });

    protected internal override void NewDay(Player player, DateOnly last)
    {
        ClimbOf(player).Record.boughtChallengeTime = 0;
        // The count is set, not added to, so attempts left over from the day before lapse.
        SetCount(player, Tables.Setting(QVStaticConfigs.TOWER_FREE_PER_DAY));
    }

    /// <summary>Until the pets have done with it.</summary>
    TimeSpan TimeOnFloor(Climb climb) => Server.TimeTo(climb.FloorDone, TimeSpan.FromSeconds(Tables.Setting(QVStaticConfigs.TOWER_AUTO_GAME_SECONDS)));

    void ClimbOn(Player player, Climb climb)
    {
        var (record, price) = (climb.Record, 0);
        List<ItemDto> won =
        [
            .. Spoils.Lesson(Tables, player, ExpOfFloor * record.towerId, PetExpOfFloor * record.towerId),
            new() { itemId = QVVirtualItem.VirtualItemEnum_SLIVER, itemCount = MoneyOfFloor * record.towerId },
        ];
        if (record.towerId % FloorsToReward == 0)
        {
            // Without DrawsAll the draw gets a budget of 0 gold. What it reports as spent is paid
            // below, together with handing out the things.
            var (things, gold) = Server.Module<DrawModule>().All(FloorOf(record).fallGroupId[0], climb.DrawsAll ? player.Record.wealth!.gold : 0);
            won.AddRange(things);
            price = gold;
        }
        try
        {
            Server.Module<BackpackModule>().Give(player, won, Trace.Battle);
            Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, price, Trace.Prize);
        }
        catch (Refusal)
        {
            // The floor number has not moved yet and nothing was added to Won, so the sweep halts
            // on this floor.
            Stop(player, record);
            return;
        }
        Server.Module<PetModule>().TellExp(player);
        climb.Won.AddRange(won);
        // Pets must be caught before the floor moves on, because CatchOn reads the floor from the
        // record.
        if (climb.CatchesPets)
            CatchOn(player, climb);
        // This too is compared before the move. At a best of 18 the pets finish 18, the record
        // goes to 19, and the sweep stops there, as 19 is still unbeaten.
        var isBest = record.towerId >= record.historyTop[record.difficultyType - 1];
        record.towerId = Above(record.towerId);
        if (isBest)
        {
            Stop(player, record);
            return;
        }
        // Only a sweep that was paid for goes on paying. When the gold runs out it falls back to
        // the slow pace, and the player gets the state notice instead of the level notice.
        var wasPaid = climb.IsPaid;
        if (wasPaid)
            climb.IsPaid = TryPayFloor(player, climb);
        // They go on while nobody looks.
        climb.FloorDone = Server.Since(climb.FloorDone).AddSeconds(climb.IsPaid ? 1 : Tables.Setting(QVStaticConfigs.TOWER_AUTO_GAME_SECONDS));
        Server.Push(wasPaid && !climb.IsPaid ? new TowerStateUpdateNotify { towerId = record.towerId } : new TowerLevelUpdateNotify { newLevel = record.towerId }, player);
    }

    /// <summary>Takes along who wants to come from this floor, as long as there are room and power for a pact.</summary>
    void CatchOn(Player player, Climb climb)
    {
        var (pets, guard) = (Server.Module<PetModule>(), GuardOf(climb.Record, FloorOf(climb.Record)));
        foreach (var species in new Spoils(Server).Admirers(Tables.Find<Tollgate>(guard.tollgateId)!.firstMonsterId.Select(id => Tables.Find<Monster>(id)!)).ToList())
        {
            var pact = Tables.Find<Pet>(species)!.pact;
            // Room and power are checked anew for each species. One that costs too much is
            // skipped, and a cheaper one after it can still come: with a power of 50, a pact of 80
            // fails and one of 30 succeeds.
            if (pets.HasRoom(player) && player.Record.wealth!.pact >= pact)
                climb.Caught.Add(pets.Catch(player, species, pact).petId);
        }
    }

    /// <summary>One gold for each floor, when it begins.</summary>
    void PayFloor(Player player, Climb climb)
    {
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, 1, Trace.Shop);
        climb.IsPaid = true;
    }

    bool TryPayFloor(Player player, Climb climb)
    {
        // ClimbOn calls this outside its try block, so a lack of gold is answered with false
        // before Pay is asked.
        if (player.Record.wealth!.gold < 1)
            return false;
        PayFloor(player, climb);
        return true;
    }

    void Stop(Player player, TowerDto record)
    {
        // Unlike NONE, this state marks a sweep that ended by itself. The player may fight on by
        // hand from here, since manual refuses only while the pets are climbing.
        record.towerState = TowerDto.TowerState_STOP;
        Server.Push(new TowerAutoGameStopNotify { currLevel = record.towerId }, player);
    }

    void SetCount(Player player, int count)
    {
        // Later changes of the count go through here, so that the player is told of each.
        ClimbOf(player).Record.remainCount = count;
        Server.Push(new TowerNotify { remainCount = count }, player);
    }

    /// <summary>The best floor of a player, however hard it was.</summary>
    public int TopOf(Player player) => ClimbOf(player).Record.historyTop.Max();

    /// <summary>Somebody has been up there before anybody looked.</summary>
    public void Reach(Player player, int floor)
    {
        // Only the first difficulty is raised, and never lowered.
        var tops = ClimbOf(player).Record.historyTop;
        tops[0] = Math.Max(tops[0], floor);
    }

    /// <summary>The next floor; 0 after the last.</summary>
    int Above(int floor) => Tables.Find<Tower>(floor + 1)?.id ?? 0;

    /// <summary>
    /// After the last floor Above leaves 0 in the record, and the player must choose a floor again.
    /// </summary>
    Tower FloorOf(TowerDto record) => Tables.Find<Tower>(record.towerId) ?? throw new Refusal("请先选择楼层");

    /// <summary>
    /// Each floor lists its guards by difficulty, with the same index as historyTop.
    /// </summary>
    NpcMonster GuardOf(TowerDto record, Tower floor) => Tables.Find<NpcMonster>(floor.npcMonsterId[record.difficultyType - 1])!;

    /// <summary>
    /// The floor starts at 0, so enter has to come before a fight or a sweep. historyTop needs one
    /// entry for each of the two difficulties; the collector begins with 18 and 6.
    /// </summary>
    Climb ClimbOf(Player player) => player.Part(() => new Climb
    {
        Record = new()
        {
            remainCount = Tables.Setting(QVStaticConfigs.TOWER_FREE_PER_DAY),
            historyTop = player.Token == Collector.Account ? [18, 6] : [0, 0],
            difficultyType = Tower.DifficultyType_Easy,
        },
    });
}
