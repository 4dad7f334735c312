/*
 * Plays rounds in a running battle and checks what the units, cameras and windows look like during
 * and after them. Begin starts the battle and puts each pet in the field with 50 of 200 health, so
 * the expected numbers are counted from there. Most tests then hand a round to the network handler
 * through Push and step until the state is BATTLE_READY again, which means that the round has been
 * played to its end. Others call the states, lineups or units directly, where a single step of the
 * work is in question. OwnPets has to be set before Begin, which builds the lineups from it.
 */
using System.Numerics;
using PracticeServer;
using Phase = Game.Battle.BattleController.BattleSceneStat;

namespace Game.Tests.Battle;

/// <summary>Rounds that don't go as they should, and still come to their end.</summary>
public class BattlePlaybackTests : BattleInterfaceTest
{
    const string TacticsWindow = "Prefabs/Module/BattleAIPrefab/BattleAIContainer";

    string Me => PlayerModel.Instance.GetPlayerId();

    /// <summary>What a claw leaves in the air.</summary>
    static SceneObject? Stroke => SceneObject.Find("Trail");

    [Fact]
    public void A_protector_takes_the_blow_without_a_pause()
    {
        Begin(new PveGameVideo());
        // The blow is aimed at the target, but the loss stands in the protector's record: the
        // target keeps 50 and the protector falls to 40. The limit of five seconds is part of the
        // check, as nothing may hold up the round.
        var (target, protector) = (Enemy(0), Enemy(1));
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = Own(0).GetSoldierID() },
            skillId = 1,
            originalTargetIdSet = [target.GetSoldierID()],
            allTargetState = [new ProtectState { id = protector.GetSoldierID(), protectId = target.GetSoldierID() }, new ActionState { id = protector.GetSoldierID(), hp = -10 }],
        });
        StepUntil(() => Battle.battleState == Phase.BATTLE_READY, seconds: 5);
        Assert.Equal((50, 40), (target.GetHP(), protector.GetHP()));
    }

    [Fact]
    public void A_protector_may_step_in_for_one_hit_of_several_and_dodge_it()
    {
        Begin(new PveGameVideo());
        var (target, protector, clips, looks) = (Enemy(0).GetSoldierID(), Enemy(1).GetSoldierID(), new HashSet<string?>(), new HashSet<string>());
        // The protector's trick comes before his ProtectState, so the stepping in must be found
        // wherever it stands among the records of a hit. Each BatterActionState is one hit: the
        // first costs the target 10, the second is dodged by the protector and costs nobody
        // anything.
        List<GameVideoTargetState> covered = [new TrickState { id = protector, trickId = 5, trickEffectorIdSet = [], allTargetState = [] }, new ProtectState { id = protector, protectId = target }, new DodgeState { id = protector }];
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = Own(0).GetSoldierID() },
            skillId = 1017,
            originalTargetIdSet = [target],
            allTargetState = [new BatterActionState { allTargetState = [new ActionState { id = target, hp = -10 }] }, new BatterActionState { allTargetState = covered }],
        });
        StepUntil(() =>
        {
            clips.Add(Enemy(1).petModelObject!.Get<AnimationPlayer>()!.Current);
            // The near skill camera is forced in every pass and the protector's shader is read
            // right after it, so he is shown to stay solid under that camera for the whole action.
            Battle.Cameras.SwitchCamera("skill/c_skill_near_2");
            looks.Add(Enemy(1).petModelObject!.GetBelow<SkinnedMeshRenderer>()!.Material!.Shader.Name);
            return Battle.battleState == Phase.BATTLE_READY;
        }, seconds: 5);
        // The set holds every clip seen, so a flinch of the protector would show up as a third
        // one.
        Assert.Equal(["idle", "dodge"], clips);
        Assert.DoesNotContain("Transparent/Diffuse", looks);
        Assert.Equal((40, 50), (Enemy(0).GetHP(), Enemy(1).GetHP()));
    }

    [Fact]
    public void A_protector_falls_once_with_the_hit_that_fells_him()
    {
        Begin(new PveGameVideo());
        var (target, protector, clips) = (Enemy(0).GetSoldierID(), Enemy(1), new List<string?> { "idle" });
        // The first of three hits takes all 50 of the protector's health. The two that follow
        // strike the target only and must not make him fall again.
        List<GameVideoTargetState> covered = [new ProtectState { id = protector.GetSoldierID(), protectId = target }, new ActionState { id = protector.GetSoldierID(), hp = -50, dead = true }];
        var blow = new BatterActionState { allTargetState = [new ActionState { id = target, hp = -10 }] };
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = Own(0).GetSoldierID() },
            skillId = 1017,
            originalTargetIdSet = [target],
            allTargetState = [new BatterActionState { allTargetState = covered }, blow, blow],
        });
        StepUntil(() =>
        {
            // A clip is noted only when it differs from the last one. Getting up and falling once
            // more would therefore give "idle, die, idle, die" and fail the check.
            if (protector.petModelObject!.Get<AnimationPlayer>()!.Current is { } clip && clip != clips[^1])
                clips.Add(clip);
            return Battle.battleState == Phase.BATTLE_READY;
        }, seconds: 8);
        Assert.Equal(["idle", "die"], clips);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_strikes_looks_at_him_whom_he_strikes(bool isConfused)
    {
        Begin(new PveGameVideo());
        // A confused pet strikes one of its own side, so the direction must come from the target
        // and not from the side on which the striker stands.
        var (striker, target) = (Own(0), isConfused ? Own(2) : Enemy(0));
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = striker.GetSoldierID() },
            skillId = 1,
            originalTargetIdSet = [target.GetSoldierID()],
            allTargetState = [new ActionState { id = target.GetSoldierID(), hp = -10 }],
        });
        // The look is measured as soon as the health drops, before the striker has gone back to
        // his place.
        StepUntil(() => target.GetHP() < 50);
        // The product is 1 when he looks straight at the target. The lower bound of 0.9 allows
        // about 26 degrees, and the upper one leaves room for rounding.
        var looks = Vector3.Dot(striker.Node.Forward, Vector3.Normalize(target.Node.Position - striker.Node.Position));
        Assert.InRange(looks, 0.9f, 1.01f);
    }

    /// <summary>The life that he has drunk is told first, and lost with the rest.</summary>
    [Fact]
    public void Who_drinks_life_may_be_struck_down_for_it()
    {
        Begin(new PveGameVideo());
        var (drinker, target) = (Own(0), Enemy(0).GetSoldierID());
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = drinker.GetSoldierID() },
            skillId = 1014,
            originalTargetIdSet = [target],
            allTargetState =
            [
                new ActionState { id = target, hp = -20 },
                new AbsorbState { id = drinker.GetSoldierID(), hp = 10 },
                new SquelchState { id = drinker.GetSoldierID(), squelchId = target, hp = -60, dead = true },
            ],
        });
        // Both numbers belong to the same unit, so the order matters: the gain of 10 has to be
        // visible while the loss of 60 is not. In the end 50 + 10 - 60 gives 0.
        StepUntil(static () => Rises("+10"));
        Assert.False(Rises("60"));
        StepUntil(static () => Rises("60"));
        StepUntil(() => Battle.battleState == Phase.BATTLE_READY, seconds: 8);
        Assert.Equal((0, true), (drinker.GetHP(), drinker.IsDead()));

        // Only active labels count, because a floating text carries several of them. A loss is
        // written without a sign, hence "60" and not "-60".
        static bool Rises(string number) => SceneObject.FindAll<FloatingText>().Exists(text => text.Node.GetAllBelow<Label>().Exists(label => label.Text == number && label.Node.ActiveInHierarchy));
    }

    [Fact]
    public void Who_comes_out_for_the_fallen_has_all_rounds_of_his_buffs_left()
    {
        OwnPets = [1005, 1001];
        Begin(new PveGameVideo());
        var (fallen, next) = (Own(0), Own(1));
        // Begin puts both pets in the field, so the second is moved behind it by hand to have
        // somebody who can come out.
        next.isStriker = false;
        // With 0 rounds the buff has none to spare: it would be gone if the round in which its
        // owner comes out were counted against it.
        next.AddBuffState(new RoundBuffState { buffId = Known.Buffer.Guarded, round = 0 }, tip: false);
        Push(new GameVideoBuffAction { allTargetState = [new ActionState { id = fallen.GetSoldierID(), hp = -50, dead = true }] });
        StepUntil(() => Battle.battleState == Phase.BATTLE_READY);
        Assert.Equal((true, true), (next.isStriker, next.buffStateMaps.ContainsKey(Known.Buffer.Guarded)));
    }

    [Fact]
    public void A_blow_that_does_not_end_is_given_up_and_counts()
    {
        Begin(new PveGameVideo());
        var (attacker, target) = (Own(0), Enemy(0));
        Push(Blow(), Blow());
        // The blow must be under way before it is broken, or there would be no attacker to bring
        // back to his place.
        StepUntil(() => attacker.Node.Position != attacker.originPosition, seconds: 5);
        // Without its player the action can no longer reach its end by itself.
        Battle.Node.Get<BattleActionPlayer>()!.Enabled = false;
        // A second for each frame.
        Play.Slowness = GameLoop.FramesPerSecond;
        // These frames make up some 32 seconds, enough for the waiting battle to give up the stuck
        // blow.
        Play.Step(32);
        Play.Slowness = 1;
        StepUntil(() => Battle.battleState == Phase.BATTLE_READY, seconds: 10);
        // One error stands for the one blow given up. Its loss still counts, as does that of the
        // second blow, so 50 - 10 - 10 leaves 30, and the attacker is back where he began.
        Assert.Single(TakeErrors());
        Assert.Equal((30, attacker.originPosition), (target.GetHP(), attacker.Node.Position));

        GameVideoGeneralAction Blow() => new()
        {
            trigger = new() { id = attacker.GetSoldierID() },
            skillId = 1,
            originalTargetIdSet = [target.GetSoldierID()],
            allTargetState = [new ActionState { id = target.GetSoldierID(), hp = -10 }],
        };
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_claw_leaves_its_marks_only_on_whom_it_hits(bool isHit)
    {
        Begin(new PveGameVideo());
        var (target, isMarked) = (Enemy(0).GetSoldierID(), false);
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = Own(0).GetSoldierID() },
            skillId = 1,
            originalTargetIdSet = [target],
            allTargetState = [isHit ? new ActionState { id = target, hp = -10 } : new DodgeState { id = target }],
        });
        StepUntil(() =>
        {
            // The mark may be gone again before the round ends, so it is looked for in every pass
            // and remembered once seen.
            isMarked |= SceneObject.FindAll<ParticleScaler>().Any(static effect => effect.Node.Name.StartsWith("skill_1_hit", StringComparison.Ordinal));
            return Battle.battleState == Phase.BATTLE_READY;
        }, seconds: 5);
        Assert.Equal(isHit, isMarked);
    }

    [Fact]
    public void Who_falls_under_several_hits_stands_until_the_last()
    {
        Begin(new PveGameVideo());
        // The states are driven by hand here, Begin with the whole action first and then
        // HandleBattleState once for each hit, so that the health can be read between the hits.
        var (unit, states) = (Own(0), Battle.battleNetworkHandler!.instController!.States);
        var blow = new ActionState { id = unit.GetSoldierID(), hp = -50, dead = true };
        states.Begin(new GameVideoStateAction { allTargetState = [blow] });
        foreach (var left in (int[])[25, 0])
        {
            // The loss of 50 is split over two hits into 25 and 25. The record says dead from the
            // start, but the unit is marked so only when the last share is taken.
            states.HandleBattleState([blow.id], [blow], hits: 2);
            Assert.Equal((left, left == 0), (unit.monsterData.hp, unit.monsterData.dead));
        }
    }

    [Fact]
    public void Who_is_called_back_gets_all_shares_of_his_life_and_each_is_told()
    {
        Begin(new PveGameVideo());
        var (unit, states) = (Own(0), Battle.battleNetworkHandler!.instController!.States);
        (unit.monsterData.hp, unit.monsterData.dead) = (0, true);
        // The 90 come in two shares of 45, and the unit counts as alive from the first one on.
        var call = new ActionState { id = unit.GetSoldierID(), hp = 90 };
        states.Begin(new GameVideoStateAction { allTargetState = [call] });
        foreach (var life in (int[])[45, 90])
        {
            states.HandleBattleState([call.id], [call], hits: 2);
            Assert.Equal((life, false), (unit.monsterData.hp, unit.monsterData.dead));
            // No frame passes between the two calls, so the first number is still up when the
            // second appears: 45 / 45 = 1 text, then 90 / 45 = 2.
            Assert.Equal(life / 45, SceneObject.FindAll<FloatingText>().Count(static number => number.Healing is { Text: "+45", Node.ActiveInHierarchy: true }));
        }
    }

    [Fact]
    public void An_action_that_fails_counts_and_the_next_one_follows()
    {
        Begin(new PveGameVideo());
        var hurt = Enemy(0);
        // The null record makes the first action fail after the loss of 10 is already listed. That
        // loss must still arrive, and the stop action after it must still be played for the battle
        // to become ready.
        Push(new GameVideoStateAction { allTargetState = [new ActionState { id = hurt.GetSoldierID(), hp = -10 }, null!] }, new GameVideoStopAction { allTargetState = [] });
        StepUntil(() => Battle.battleState == Phase.BATTLE_READY, seconds: 5);
        Assert.NotEmpty(TakeErrors());
        Assert.Equal(40, hurt.GetHP());
    }

    [Fact]
    public void A_decided_battle_ends_though_its_last_action_does_not()
    {
        Begin(new PveGameVideo());
        List<string> told = [];
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        // The report is set before the battle is decided, so that it is there to be told at the
        // end: the loot, and one line for each of the two stores that are full.
        Battle.Ending.SetGameReport(new() { reports = [new() { playerDto = new() { id = Me }, petIds = [], items = [new() { itemId = 20003, itemCount = 3 }], backupFull = true, petcageFull = true }] });
        // While this pause is held the last action can't finish. It is released only after
        // GAME_OVER, which shows that the end doesn't depend on it.
        var pause = GamePauseController.Instance.Pause("test");
        Battle.battleNetworkHandler!.ExcuteDto(new GameVideoRound { count = 1, over = true, winId = Me, actions = [new GameVideoStopAction { allTargetState = [] }] });
        StepUntil(() => Battle.battleState == Phase.GAME_OVER, seconds: 40);
        pause.Dispose();
        // The only error names the action that was given up, and the victory from winId stands all
        // the same.
        Assert.Contains(nameof(GameVideoStopAction), Assert.Single(TakeErrors()));
        Assert.Equal(Outcome.Won, Battle.Ending.Outcome);
        StepUntil(() => Battle.IsDestroyed && !BattleManager.IsBattlePlaying());
        Assert.Equal(["获得物品:玉露葫芦x3 ", "背包已满，有些战利品没能带走", "妖笼已满，想跟来的妖灵走了"], told);
    }

    [Fact]
    public void Who_skips_a_blow_sees_the_whole_stage_and_everybody_at_his_place()
    {
        Begin(new PveGameVideo());
        var (attacker, target) = (Own(0), Enemy(0));
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = attacker.GetSoldierID() },
            skillId = 1,
            originalTargetIdSet = [target.GetSoldierID()],
            allTargetState = [new ActionState { id = target.GetSoldierID(), hp = -50, dead = true }],
        });
        // Waiting for both the step forward and the stroke makes sure that the skip has something
        // to clear away.
        StepUntil(() => IsAway(attacker) && Stroke is not null, seconds: 5);
        // A near camera tied to the attacker is the view that the skip has to leave again.
        Battle.Cameras.SwitchCamera("skill/c_skill_near_1", attacker.Node);
        Battle.BattleEnd();
        Assert.Null(Stroke);
        Assert.StartsWith("c_ready", Battle.Cameras.CurrentCameraName, StringComparison.Ordinal);
        // The places are checked for 20 frames, since a movement left running would carry a unit
        // off again only after the skip.
        for (var frame = 0; frame < 20; frame++, Play.Step())
            Assert.DoesNotContain(Battle.Units.GetMonsterList(MonsterController.MonsterSide.None, true), IsAway);
        // What the blow did is kept although its showing was cut short: the target lies fallen and
        // the attacker is at rest.
        Assert.Equal(("idle", "die"), (ActionOf(attacker), ActionOf(target)));

        // The small tolerance keeps rounding in the position from counting as a step.
        static bool IsAway(MonsterController unit) => (unit.Node.Position - unit.originPosition).Length() > 0.01f;
        static string? ActionOf(MonsterController unit) => unit.petModelObject!.Get<AnimationPlayer>()!.Current;
    }

    [Fact]
    public void A_rider_goes_with_his_great_pet()
    {
        OwnPets = [1003];
        Begin(new PveGameVideo());
        var (pet, hero) = (Own(0), Battle.Units.GetHero(MonsterController.MonsterSide.Player)!);
        Assert.True(hero.Rides);
        // The first list holds those who enter and the second those who leave, so the pet goes and
        // nobody takes its place. The hero who rides it has to go with it.
        Battle.Lineups.SwitchPet(MonsterController.MonsterSide.Player, [], [pet.GetSoldierID()]);
        StepUntil(() => pet.petModelObject is null);
        Assert.True(hero.IsDestroyed);
    }

    [Fact]
    public void Numbers_rise_evenly_for_a_second_however_fast_the_battle_is()
    {
        Begin(new PveGameVideo());
        // A number that followed the battle's clock would be gone after about 10 frames at this
        // speed. It has to last for 28 frames and be gone by the 31st.
        Loop.Clock.Scale = 3;
        BattleStatusEffectManager.PlayFloatText("7", Enemy(0).FloatPoint, FloatingText.Kind.Damage, 1);
        var number = SceneObject.FindAny<FloatingText>()!;
        Play.Step(15);
        Assert.InRange(number.Body.LocalPosition.Y, 57, 63);
        Assert.InRange(number.Damage.Alpha, 0.83f, 0.87f);
        Play.Step(13);
        Assert.False(number.IsDestroyed);
        Play.Step(3);
        Assert.True(number.IsDestroyed);
    }

    [Fact]
    public void A_round_closes_the_windows_of_its_commands()
    {
        Begin(new PvpGameVideo { commandTime = 40 });
        Battle.OnTacticsButtonClicked();
        Assert.NotNull(ModuleManager.Instance.GetModule(TacticsWindow));
        Push(new GameVideoStopAction { allTargetState = [] });
        // Nothing is stepped after Push, so the window has to close as soon as the round is taken
        // in, not when it is played.
        Assert.Null(ModuleManager.Instance.GetModule(TacticsWindow));
    }

    [Fact]
    public void Who_flees_from_a_battle_that_is_gone_is_out()
    {
        Begin(new PveGameVideo());
        // The server refuses the flight because the battle is over. The player must get out even
        // so, instead of being kept in a battle that no longer exists.
        Play.Server.Script("/command/flee", Answers.Error("战斗已经结束", 1063));
        ClickOn("EscapeButton");
        StepUntil(() => Battle.IsDestroyed && !BattleManager.IsBattlePlaying());
    }

    [Fact]
    public void A_duel_that_was_just_decided_ends_as_it_was_though_what_he_still_asks_for_is_refused()
    {
        Begin(new PvpGameVideo { commandTime = 40 });
        // The deciding round is pushed and delivered before the refusal, so the client has both at
        // hand when it handles the error. The outcome has to come from winId in the round.
        Play.Server.Script("/pvp/start", (client, request) =>
        {
            Play.Server.Push(new GameVideoRound { count = 1, over = true, winId = Me, actions = [new GameVideoStopAction { allTargetState = [] }] });
            Play.Server.PushNow();
            Answers.Error("战斗已经结束", 1063)(client, request);
        });
        BattleEnd? end = null;
        // The handler is in place before the click, so that an end reported during the click isn't
        // missed.
        BattleManager.Instance.ReportDue += told => end = told;
        ClickOn("BattleButton");
        StepUntil(() => end is not null);
        Assert.Equal(Outcome.Won, end!.Outcome);
    }

    [Fact]
    public void A_maximum_is_as_high_as_the_buffs_that_are_still_on_make_it()
    {
        Begin(new PveGameVideo());
        var unit = Enemy(0);
        // The effects are in ten-thousandths and multiply: 200 x 1.2 x 1.1 = 264, where adding
        // them would give 260. Taking off the first leaves 200 x 1.1 = 220, so the maximum is
        // worked out from the buffs still on.
        unit.AddBuffState(new RoundBuffState { buffId = Known.Buffer.Sturdy, effect = 2000, round = 3 }, tip: false);
        unit.AddBuffState(new RoundBuffState { buffId = Known.Buffer.Vital, effect = 1000, round = 3 }, tip: false);
        Assert.Equal(264, unit.GetMaxHP());
        unit.RemoveBuff(Known.Buffer.Sturdy);
        Assert.Equal(220, unit.GetMaxHP());
        unit.RemoveBuff(Known.Buffer.Vital);
        Assert.Equal(200, unit.GetMaxHP());
    }

    [Fact]
    public void The_signs_of_states_go_while_the_player_sees_through_a_unit()
    {
        Begin(new PveGameVideo());
        var unit = Enemy(0);
        unit.AddBuffState(new RoundBuffState { buffId = Known.Buffer.Guarded, round = 3 }, tip: false);
        Step();
        Assert.True(HasSign());
        // The buff stays on throughout. Only its sign is hidden and shown again, and at once, as
        // no frame passes before the checks.
        unit.TransparentEffectShader(0.4f);
        Assert.False(HasSign());
        unit.ResetorePetRenderStat();
        Assert.True(HasSign());

        bool HasSign() => unit.Node.GetAllBelow<NoRotation>().Exists(static sign => sign.Node.ActiveInHierarchy);
    }

    [Fact]
    public void A_state_is_heard_each_time_it_is_laid()
    {
        const string Sound = "sound_effect/shield";
        AudioManager.Instance.Setup();
        Begin(new PveGameVideo());
        for (var time = 0; time < 2; time++)
        {
            // In the second pass the buff is already on the unit, and laying it again must still
            // be heard.
            Enemy(0).AddBuffState(new RoundBuffState { buffId = Known.Buffer.Guarded, round = 3 }, tip: true);
            Assert.True(IsHeard());
            // Without this the sound of the first pass could be taken for that of the second, or
            // for one made by the silent call after the loop.
            AudioManager.Instance.StopSound(Sound);
        }
        Enemy(0).AddBuffState(new RoundBuffState { buffId = Known.Buffer.Guarded, round = 3 }, tip: false);
        Assert.False(IsHeard());

        static bool IsHeard() => SceneObject.FindAll<PlayingSound>().Exists(static sound => sound.Item.Name == Sound);
    }

    [Fact]
    public void Steps_beyond_a_combos_last_hit_share_it()
    {
        Begin(new PveGameVideo());
        var (unit, target) = (Own(0), Enemy(0));
        // Four steps show an injury, but the server sends only three hits. The first two steps
        // take 10 and 20, and the last two share the 30 as 15 each: 100, 90, 70, 55, 40.
        var hit = """<action type="normal" name="hit" delayTime="0.2"><effect type="showInjure"/></action>""";
        BattleConfigManager.Instance.Take(BattleConfigManager.KeyOf(unit.monsterData.pet!), $"""
            <career><skill id="1" type="0"><attack><action type="normal" name="idle" delayTime="0.1"/></attack><injure>{hit}{hit}{hit}{hit}</injure></skill></career>
            """);
        // The hits take 60 in all, more than the 50 with which Begin sets up the target.
        target.monsterData.hp = 100;
        Push(new GameVideoGeneralAction
        {
            trigger = new() { id = unit.GetSoldierID() },
            skillId = 1,
            originalTargetIdSet = [target.GetSoldierID()],
            allTargetState = [.. new[] { 10, 20, 30 }.Select(hp => new BatterActionState { allTargetState = [new ActionState { id = target.GetSoldierID(), hp = -hp }] })],
        });
        List<long> health = [100];
        StepUntil(() =>
        {
            // Only changes are noted, so each entry is one loss as the player sees it.
            if (target.GetHP() != health[^1])
                health.Add(target.GetHP());
            return Battle.battleState == Phase.BATTLE_READY;
        });
        Assert.Equal([100, 90, 70, 55, 40], health);
    }

    /// <summary>An opponent's, and that of the player on whom one looks.</summary>
    [Theory]
    [InlineData("8", MonsterController.MonsterSide.Enemy, MonsterController.MonsterSide.Player)]
    [InlineData("7", MonsterController.MonsterSide.Player, MonsterController.MonsterSide.Enemy)]
    public void Another_players_exchange_changes_his_own_row(string player, MonsterController.MonsterSide changed, MonsterController.MonsterSide other)
    {
        Begin(new PvpGameVideo());
        // The player's own side gets a foreign id, so neither side belongs to the one who is
        // looking on, and the exchange has to find its row by the playerId it carries.
        Battle.gameVideo.AContingent!.playerId = "7";
        var ids = Battle.Units.GetMonsterList(changed, true).ConvertAll(static unit => new ShortSoldierDto { id = unit.GetSoldierID() });
        // The first of the three ids stays in the field and the other two go to the bench. That
        // leaves one unit on the changed side, while the other side keeps all three with their
        // models.
        var exchange = new GameVideoLineupAction
        {
            shortContingent = new() { playerId = player, first = new() { soldiers = ids[..1] }, benchs = [new() { soldiers = ids[1..] }] },
            allTargetState = [],
        };
        Battle.battleNetworkHandler!.ExcuteDto(new GameVideoRound { count = 1, winId = "", actions = [exchange] });
        StepUntil(() => Battle.battleState == Phase.BATTLE_READY);
        Assert.Equal((1, 3), (Battle.Units.GetMonsterList(true, changed, true).Count, Battle.Units.GetMonsterList(true, other, true).Count(static unit => unit.petModelObject is not null)));
    }

    [Fact]
    public void Two_pets_change_places_where_both_rows_have_room()
    {
        // Their sizes are 3, 2 and 1 in the field, 3 and 1 behind it.
        OwnPets = [1003, 1006, 1001, 1008, 1005];
        Begin(new PveGameVideo());
        var (large, middle, small, largeBehind, smallBehind) = (Own(0), Own(1), Own(2), Own(3), Own(4));
        // Begin puts all five in the field, so the last two are moved behind it here. The field
        // then holds 3 + 2 + 1 = 6.
        largeBehind.isStriker = smallBehind.isStriker = false;
        // None of these makes a row larger than 6, and the order of the two doesn't matter: the
        // large one for the small one behind gives 1 + 2 + 1 = 4 in the field and 3 + 3 = 6
        // behind.
        Assert.All([(small, smallBehind), (smallBehind, large), (large, largeBehind)], pair => Assert.True(Battle.Lineups.CanSwitchPet(pair.Item1, pair.Item2)));
        // The first two would need 3 + 2 + 3 = 8 and 3 + 3 + 1 = 7 in the field. The others fail
        // because both stand in the same row, one is missing, or they are of different sides.
        Assert.All([(small, largeBehind), (largeBehind, middle), (large, small), (largeBehind, smallBehind), (small, null), (Enemy(0), smallBehind)],
            pair => Assert.False(Battle.Lineups.CanSwitchPet(pair.Item1, pair.Item2)));
    }

    [Fact]
    public void An_actions_records_are_listed_with_the_hits_of_a_combo()
    {
        // The combo itself isn't named; its hits stand between braces in its place, and everything
        // is written as one message.
        BattleInfoOutput.OutputGameVideoTargetStates([new DodgeState(), new BatterActionState { allTargetState = [new ActionState()] }]);
        Assert.Equal(
        [
            "OutputGameVideoTargetStates-----------------", typeof(DodgeState).FullName!, "-----{", typeof(ActionState).FullName!, "-----}",
            "-----------------OutputGameVideoTargetStates",
        ], Lines[^1].Split('\n'));
    }

    /// <summary>
    /// The smallest long has no positive counterpart in its type, so the sign can't be dropped by
    /// simply negating the number.
    /// </summary>
    [Theory]
    [InlineData(5, "+5")]
    [InlineData(-5, "5")]
    [InlineData(long.MinValue, "9223372036854775808")]
    public void Only_what_comes_back_has_a_sign(long change, string text) => Assert.Equal(text, MonsterController.TextOf(change));

    [Fact]
    public void Pets_change_places_though_the_change_takes_too_long()
    {
        Begin(new PveGameVideo());
        var (leaves, enters) = (Own(0), Own(1));
        enters.isStriker = false;
        enters.ShowObject(false);
        // The pet that enters has no model yet, so the change has to wait until one is loaded.
        enters.DestroyPetModel();
        Battle.Lineups.SwitchPet(MonsterController.MonsterSide.Player, [enters.GetSoldierID()], [leaves.GetSoldierID()]);
        // The pause holds the loading up, yet the change must stop waiting within ten seconds.
        // Once the pause is lifted the model still arrives, and the pet that left has lost its
        // own.
        using (GamePauseController.Instance.Pause("a load that takes long"))
            StepUntil(() => !Battle.Lineups.AreChanging, seconds: 10);
        Play.Step(30);
        Assert.Equal((true, null), (enters.petModelObject is not null, leaves.petModelObject));
    }

    [Fact]
    public void Who_has_fallen_does_not_show_up_again_when_others_change_places()
    {
        Begin(new PveGameVideo());
        var (fallen, leaves, enters) = (Own(0), Own(1), Own(2));
        enters.isStriker = false;
        fallen.monsterData.dead = true;
        fallen.Rest();
        StepUntil(() => !IsSeen(fallen));
        // The fallen one is named among those who enter, next to a living pet, and only the living
        // one may become visible.
        Battle.Lineups.SwitchPet(MonsterController.MonsterSide.Player, [fallen.GetSoldierID(), enters.GetSoldierID()], [leaves.GetSoldierID()]);
        StepUntil(() => !Battle.Lineups.AreChanging, seconds: 10);
        Assert.Equal((false, true), (IsSeen(fallen), IsSeen(enters)));

        static bool IsSeen(MonsterController unit) => unit.petModelObject!.GetBelow<SkinnedMeshRenderer>()!.Enabled;
    }

    [Fact]
    public void Whoever_gets_the_model_of_a_fallen_one_can_be_tapped()
    {
        Begin(new PveGameVideo());
        var unit = Enemy(0);
        unit.monsterData.dead = true;
        // The unit is shown while it counts as dead, which must not carry over to the next model:
        // the collider that comes with it has to be enabled.
        unit.ShowObject(true);
        unit.DestroyPetModel();
        unit.monsterData.dead = false;
        unit.InitPetModel();
        // The collider isn't there right after InitPetModel, so the test waits for it before
        // looking at its state.
        StepUntil(() => unit.petCollider is not null);
        Assert.True(unit.petCollider!.Enabled);
    }

    [Fact]
    public void Developers_read_a_fighters_health_and_try_a_skill_of_each_kind()
    {
        (DeveloperSwitches.DebugMode, DeveloperSwitches.SkillConfigMode) = (true, true);
        Begin(new PveGameVideo());
        // The numbers are those that Begin gives to each pet, written behind the name only while
        // the switches are on.
        Assert.Equal("参娃 HP:50/200 MP:30/100", Own(0).GetPetName());
        Assert.Equal([1, 2, 3, 6, 7, 8, 9, 10], Own(0).skillList.Skip(2).Select(static skill => skill.category));
    }

    /// <summary>
    /// Hands over a round without a winner, directly and not by way of the server. The actions are
    /// played one after another in the order given.
    /// </summary>
    void Push(params List<GameVideoAction> actions) =>
        Battle.battleNetworkHandler!.ExcuteDto(new GameVideoRound { count = 1, winId = "", actions = actions });
}
