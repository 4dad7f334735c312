/*
 * Checks how the player model takes in what the server pushes: wealth, experience, levels, titles,
 * clothes, buffs and the clock. A test usually prepares table rows and the player's record, pushes
 * notifications, then compares the record, the events raised and the tips shown to the player.
 * Several tests also enter a scene, because the figure there has a record of its own that must
 * follow the player's. A recurring rule is that news about somebody else changes that person's
 * record in the scene and leaves the player's alone.
 */
namespace Game.Tests.Model;

public class PlayerModelTests : ModelTest
{
    /// <summary>
    /// Looked up at each use, so it follows the current instance.
    /// </summary>
    static PlayerModel Model => PlayerModel.Instance;

    [Fact]
    public void Changes_of_wealth_are_told_and_kept()
    {
        Rows(new TraceType { id = 1, tip = true }, new TraceType { id = 2 }, new TraceType { id = 4101, tip = true });
        var heard = 0;
        Model.OnWealthChanged += _ => heard++;
        // The numbers are new totals, not changes. Coming from zero, they are told in full.
        Push(new WealthNotify { traceTypeId = 1, gold = 50, silver = 20, point = 3, pact = 1, copper = 2 });
        // Gold falls from 50 to 10, told as 40 spent, and silver rises from 20 to 30. The fields
        // left out count as 0, so the points drop from 3 to 0 without a word.
        Push(new WealthNotify { traceTypeId = 1, gold = 10, silver = 30 });
        // Row 2 has no tip, which silences the gain in gold, but the step from 0 to 1 in points is
        // told all the same.
        Push(new WealthNotify { traceTypeId = 2, gold = 99, silver = 30, point = 1 });
        // Copper rises from 0 to 7 and stays untold, although row 4101 has a tip.
        Push(new WealthNotify { traceTypeId = 4101, gold = 99, silver = 30, copper = 7 });
        Push(new WealthNotify { traceTypeId = Known.TraceType.Rested, gold = 99, silver = 30, copper = 7, point = 9, pact = 9 });
        Assert.Equal(
        [
            "获得元宝:50", "获得铜贝:20", "获得体力:3", "获得契印力:1", "获得凌云签:2",
            "red: 花费元宝:40", "获得铜贝:10",
            "获得体力:1",
        ], Told);
        // The event is raised for the silent changes too, and the record holds the last totals.
        Assert.Equal((5, 7, 9), (heard, Model.GetWealth().copper, Model.GetWealth().point));
    }

    [Fact]
    public void Money_whose_row_names_no_picture_has_that_of_the_games_own_row()
    {
        // The sample tables have to be packed before the player enters, because the missing icon
        // is taken from there.
        PracticeServer.Tables.Sample.Pack(Path.Combine(Folders.Packaged!, Protocol.Data.TablePackage.PackageRelativePath));
        Rows(new QVVirtualItem { id = 1, icon = "own" }, new QVVirtualItem { id = 2, icon = "" }, new Props { id = 3, icon = "" });
        new PlayerFeature().PlayerEnters();
        // Row 2 of QVVirtualItem gets its icon from the packed row, row 1 keeps its own, and the
        // Props row stays empty since the replacement is not meant for its type.
        Assert.Equal(["own", "6001", ""], DataCache.getArrayByCls<GeneralItem>()!.Select(static row => row.icon));
    }

    /// <summary>
    /// The gain is counted from the record, 80 of 100 at level 9, and not from oldGrade. Reaching
    /// level 11 with 30 gives 20 + 150 + 30 = 200, and the row that names 10 as the old level still
    /// gives 20 + 30 = 50. Nothing is told when exp shows the same 80 as before, for trace types
    /// 100 and 2303, or when the player is already at the last open level.
    /// </summary>
    [Theory]
    [InlineData(9, 11, 30, 107, "获得角色经验：200")]
    [InlineData(9, 10, 80, 107, null)]
    [InlineData(9, 9, 95, 502, "获得角色经验：15")]
    [InlineData(10, 10, 30, 107, "获得角色经验：50")]
    [InlineData(9, 9, 95, 100, null)]
    [InlineData(9, 9, 95, 2303, null)]
    [InlineData(9, 9, 95, 107, null, 9)]
    public void Experience_from_battles_and_missions_is_told(int oldGrade, int grade, long exp, int trace, string? tip, int lastGrade = 60)
    {
        Rows(
            new StaticConfig { id = QVStaticConfigs.PLAYER_OPEN_MAX_GRADE, value = $"{lastGrade}" },
            new ExpGrade { id = 9, needExp = 100 }, new ExpGrade { id = 10, needExp = 150 }, new ExpGrade { id = 11, needExp = 200 },
            new TraceType { id = 107 }, new TraceType { id = 502 }, new TraceType { id = 100 }, new TraceType { id = 2303, opt = 1 });
        Me.grade = 9;
        Me.exp = 80;
        // Cleared so that the row of the level has to be looked up anew; the last assertion checks
        // that it matches the new level.
        Me.expGrade = null;
        Push(new PlayerExpNotify { playerId = MyId, oldGrade = oldGrade, grade = grade, exp = exp, traceTypeId = trace });
        Assert.Equal(tip is null ? [] : [tip], Told);
        // The record is brought up to date even where no tip appears.
        Assert.Equal((grade, exp, grade), (Me.grade, Me.exp, Me.expGrade!.id));
    }

    [Fact]
    public void Levels_beyond_the_last_one_cost_no_time()
    {
        Rows(new ExpGrade { id = 9, needExp = 100 }, new ExpGrade { id = 10, needExp = 150 }, new TraceType { id = 107 });
        Me.grade = 9;
        Me.exp = 80;
        Me.expGrade = null;
        // A sum that went through each level up to int.MaxValue would hang here. Levels without a
        // row add nothing, so the result is 20 + 150 + 30 = 200.
        Push(new PlayerExpNotify { playerId = MyId, oldGrade = int.MinValue, grade = int.MaxValue, exp = 30, traceTypeId = 107 });
        Assert.Equal(["获得角色经验：200"], Told);
    }

    [Fact]
    public void A_new_level_opens_pets_and_is_announced_after_the_record_has_it()
    {
        // Level 31 opens the first pet alone: the second needs 32, and the third names no level
        // and is not counted as newly received.
        Rows(new Pet { id = 1, raceId = 2, unlockGrade = 31 }, new Pet { id = 2, unlockGrade = 32 }, new Pet { id = 3 });
        var heard = new List<string>();
        Model.OnPlayerDtoInit += player => heard.Add("record " + player.grade);
        Model.OnPlayerUpgrade += (player, before) => heard.Add($"level {player.grade} after {before}");
        Push(new PlayerExpNotify { playerId = MyId, oldGrade = 30, grade = 30 });
        // Some servers name the old level only with a new one, and some tell of that again.
        foreach (var old in new[] { 30, 0, 30 })
            Push(new PlayerExpNotify { playerId = MyId, oldGrade = old, grade = 31 });
        // A rise is judged against the level in the record, so the repeats raise no second
        // announcement, whatever old level they name. The record event comes first, which lets a
        // listener to the upgrade read the new level.
        Assert.Equal(["record 30", "record 31", "level 31 after 30", "record 31", "record 31"], heard);
        Assert.Equal((1, 1), (IllustrationModel.Instance.ReceivedPetCount, IllustrationModel.Instance.NewPetCountInRace(2)));
    }

    [Fact]
    public void Somebody_elses_record_makes_nobody_of_the_player()
    {
        Push(new QVPlayerDto { id = "2", nickname = "阿宁", buffs = [], playerPlots = [] });
        Assert.Equal((MyId, Me), (Model.GetPlayerId(), Model.GetPlayer()));
    }

    [Fact]
    public void What_happens_to_others_in_the_scene_stays_with_them()
    {
        Rows(new Title { id = 5, name = "侠客" }, new Title { id = 6, name = "妖灵之友" }, Clothes(8, 1));
        var other = Passer("2");
        // The other person has to be in the scene, since that is where pushes about him find his
        // record.
        Enter(new SceneDto(), Passer(MyId), other);
        var heard = new List<string>();
        Model.OnPlayerDtoInit += _ => heard.Add("own");
        Model.OnVipChanged += _ => heard.Add("own");
        Model.OnOtherPlayerVipChanged += vip => heard.Add("vip " + vip.vipId);
        Model.OnPlayerChangeName += (id, name) => heard.Add($"{id} is {name}");
        Push(new PlayerExpNotify { playerId = "2", oldGrade = 3, grade = 4 });
        Push(new VipDto { playerId = "2", vipId = 3 });
        // Somebody who is not in the scene is ignored, with no event and no exception.
        Push(new VipDto { playerId = "not here", vipId = 3 });
        Push(new PlayerUpdateNicknameNotify { playerId = "2", newNickname = "阿宁" });
        Push(new TitleNotify { playerId = "2", titleId = 5, otType = TitleNotify.TitleNotifyOpType_Add });
        Push(new DressUpdateNotify { playerId = "2", opType = DressUpdateNotify.OP_ON, dress = new DressDto { part = 1, dressPropId = 8, expireAt = long.MaxValue } });
        Assert.Equal(["vip 3", "2 is 阿宁"], heard);
        Assert.Equal((4, 3, "阿宁", 5), (other.grade, other.vip!.vipId, other.nickname, other.titleId));
        Assert.Equal([8], FigureOf("2").Worn);
        // What he shows is all that others know of his titles.
        foreach (var (type, title, shown) in new[] { (TitleNotify.TitleNotifyOpType_Add, 6, 5), (TitleNotify.TitleNotifyOpType_Update, 6, 6), (TitleNotify.TitleNotifyOpType_Remove, 99, 0) })
        {
            // With 5 on show, gaining 6 changes nothing; an update puts 6 on show. A removal
            // clears the title even though it names 99, which he does not wear.
            Push(new TitleNotify { playerId = "2", titleId = title, otType = type });
            Assert.Equal((shown, shown), (other.titleId, other.title?.id ?? 0));
        }
        Push(new DressUpdateNotify { playerId = "2", opType = DressUpdateNotify.OP_OFF, dress = new DressDto { part = 1 } });
        Assert.Empty(FigureOf("2").Worn);
        // The player's own level, vip and title must not have picked up the values pushed for the
        // other.
        Assert.Equal((30, 0, 0), (Me.grade, Me.vip!.vipId, Me.titleId));
        Assert.Empty(Told);
    }

    [Fact]
    public void A_vip_can_sign_in_for_more()
    {
        new WelfareFeature().PlayerEnters();
        Step();
        // Reading takes out the requests made so far, so the later check sees just the one caused
        // by the vip.
        _ = Asked;
        Push(new VipDto { playerId = MyId, vipId = 2 });
        Assert.Equal(["/checkIn/myCheckIn"], Asked);
        Assert.Equal(2, Me.vip!.vipId);
    }

    [Fact]
    public void The_first_title_is_worn_and_those_of_the_guild_go_with_it()
    {
        Rows(new Title { id = 5, name = "侠客" }, new Title { id = 6, name = "堂主", titleType = Title.TitleType_GUILD });
        // This is the scene's record of the player, separate from Me; both have to change
        // together.
        var shown = Passer(MyId);
        Enter(new SceneDto(), shown);
        // Nothing is worn yet, so this title is put on at once. The next one is added to the list
        // and leaves it in place.
        Push(new TitleNotify { playerId = MyId, titleId = 6, otType = TitleNotify.TitleNotifyOpType_Add });
        Push(new TitleNotify { playerId = MyId, titleId = 5, otType = TitleNotify.TitleNotifyOpType_Add });
        Assert.Equal(["获得新称号：【堂主】", "获得新称号：【侠客】"], Told);
        Assert.Equal((6, 6), (Me.titleId, shown.titleId));
        Assert.Equal([6, 5], Me.titleIds);
        // Takes the guild's title out of the list and off the player. Title 5 remains owned but is
        // not put on in its stead.
        Model.DelteGuildTitle();
        Assert.Equal((0, 0, null), (Me.titleId, shown.titleId, Me.title));
        Assert.Equal([5], Me.titleIds);
        Assert.Equal([5], shown.titleIds);
        Push(new TitleNotify { playerId = MyId, titleId = 5, otType = TitleNotify.TitleNotifyOpType_Update });
        Assert.Equal((5, 5), (Me.titleId, shown.titleId));
        Push(new TitleNotify { playerId = MyId, titleId = 5, otType = TitleNotify.TitleNotifyOpType_Remove });
        Assert.Equal((0, 0, 0), (Me.titleId, shown.titleId, Me.titleIds.Count));
    }

    [Fact]
    public void Clothes_take_the_place_of_those_on_the_same_part()
    {
        Rows(Clothes(10, 1, "003"), Clothes(11, 1), Clothes(20, 2));
        Enter(new SceneDto(), Passer(MyId));
        // Piece 11 replaces 10 because both are for part 1; the piece for part 2 between them
        // stays.
        foreach (var (part, id) in new[] { (1, 10), (2, 20), (1, 11) })
            Model.UpdatePlayerDressDtoWhenDressOn(new DressDto { part = part, dressPropId = id, expireAt = long.MaxValue });
        // The calls above change the record, and this makes the figure wear what the record now
        // says.
        WorldManager.Instance.worldView!.ResetPlayerDress();
        Assert.Equal([11, 20], FigureOf(MyId).Worn);
        // The part alone decides what comes off; no dressPropId is given.
        Model.UpdatePlayerDressDtoWhenDressOff(new DressDto { part = 1 });
        Assert.Equal([20], Me.dress!.dress.Select(worn => worn.dressPropId));
    }

    [Fact]
    public void An_escort_makes_the_hero_faster_until_it_ends()
    {
        // The figure learns of a changed buff through this handler, so it is attached before the
        // first push.
        Model.BuffChanged += HeroView.FollowBuff;
        Enter(new SceneDto(), Passer(MyId));
        var before = FigureOf(MyId).Speed;
        // The effect is in ten-thousandths and divides the speed: 8000 means speed / 0.8, a
        // quarter faster.
        Push(new PlayerBuffNotify { buffId = 1001, effect = 8000, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate });
        Push(new PlayerBuffNotify { buffId = 7, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate });
        // The same id again updates the entry instead of adding a second one.
        Push(new PlayerBuffNotify { buffId = 7, remainTime = 9, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate });
        // Without an opType the notification is ignored, so buff 8 never reaches the list.
        Push(new PlayerBuffNotify { buffId = 8 });
        Assert.Equal([(1001, 0L), (7, 9L)], Me.buffs.Select(buff => (buff.buffId, buff.remainTime)));
        Assert.Equal((before / 0.8f, true), (FigureOf(MyId).Speed, Model.InEscort));
        Enter(new SceneDto(), Passer(MyId));
        // A figure made anew on entering a scene must get the running buff as well, and only once.
        Assert.Equal(before / 0.8f, FigureOf(MyId).Speed);
        Push(new PlayerBuffNotify { buffId = 1001, effect = 8000, opType = PlayerBuffNotify.PlayerBuffOpType_Remove });
        // Compared to four places, because the way there and back in floating point need not be
        // exact.
        Assert.Equal(before, FigureOf(MyId).Speed, 4);
        Assert.Equal((1, false), (Me.buffs.Count, Model.InEscort));
    }

    [Theory]
    [InlineData(6, 59, 2)]
    [InlineData(7, 0, 0)]
    [InlineData(17, 59, 0)]
    [InlineData(18, 0, 1)]
    [InlineData(19, 59, 1)]
    [InlineData(20, 0, 2)]
    public void The_server_s_clock_sets_the_light(int hour, int minute, int index)
    {
        // An index that stands for no time of day makes the first push count as a change, whatever
        // ran before.
        Model.UpdateDayNightIndex(-1);
        var heard = new List<int>();
        Model.OnDayNightIndexChanged += heard.Add;
        // Built as local time, since the light follows the local hour: 0 from 7 to 18, 1 from 18
        // to 20, 2 through the night until 7.
        var time = new DateTimeOffset(new DateTime(2090, 5, 1, hour, minute, 0, DateTimeKind.Local)).ToUnixTimeMilliseconds();
        Push(new ServerTimeDto { time = time });
        Push(new ServerTimeDto { time = time });
        // As after a lost link.
        Push(Me);
        // One event for three pushes: the same hour again, or the player's record anew, is no
        // change.
        Assert.Equal([index], heard);
    }

    [Fact]
    public void A_new_day_gives_new_battles()
    {
        (Me.gameOverTimes, Me.gameOnHookDto!.lastAutoGameTimes) = (3, 4);
        // A server time on a later day sets both counts of battles back to zero in the record.
        Push(new ServerTimeDto { time = new DateTimeOffset(2091, 1, 1, 12, 0, 0, default).ToUnixTimeMilliseconds() });
        Assert.Equal((0, 0), (Me.gameOverTimes, Me.gameOnHookDto.lastAutoGameTimes));
    }

    static DressProp Clothes(int id, int part, string texture = "002") => new() { id = id, dress = new() { part = part, texture = texture } };
}
