/*
 * Takes the pictures that need the world itself: villagers talking, battles on each ground and
 * under each sky, chiefs and mounts. Battles are begun on the practice server and pushed to the
 * client, and the code then steps frames until the client's battle controller reaches the state it
 * wants. Meet brings a battle to the choice of commands. It is left either by Part, which breaks
 * it off, or by playing it to its end, and both wait until the controller is gone and the hero is
 * back. The ground is chosen by overwriting the client's scene data, which is put back at the end.
 */
using System.Numerics;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <content>What players see between the screens: talks, mounts and battles.</content>
sealed partial class PicturedTour
{
    /// <summary>
    /// Looked up anew at each use, as the controller comes and goes with its battle; null means
    /// that no battle is on.
    /// </summary>
    static BattleController? Stage => SceneObject.FindAny<BattleController>();

    /// <summary>
    /// Ready alone is not enough: no round may be running and the battle's data must have come.
    /// Without a stage it is false.
    /// </summary>
    static bool IsChoosing => Stage is
    {
        battleState: BattleController.BattleSceneStat.BATTLE_READY, isInBattle: false,
        battleNetworkHandler.instController.gameVideo: not null
    };

    /// <summary>
    /// A missing stage counts as over, so the loops below also end when the battle is gone between
    /// two frames.
    /// </summary>
    static bool IsOver => Stage is null or { battleState: BattleController.BattleSceneStat.GAME_OVER };

    /// <summary>With all who have something to say in the village.</summary>
    void ShowTalks()
    {
        var scene = Play.Server.Player("百灵").Record.sceneId;
        foreach (var person in DataCache.getArrayByCls<Npc>()!.Where(npc => npc is NpcGeneral && npc.sceneId == scene && IsWanted($"talk {npc.id}")))
        {
            // Somebody in the table may have no unit in the scene; he is passed over without
            // complaint.
            if (WorldManager.Instance.GetNpcView()!.GetNpcUnit(person.id) is not { } unit)
                continue;
            unit.Trigger();
            StepUntil(static () => NPCDialogue.IsNpcDialogueMode);
            Play.Step(45);
            Keep($"talk {person.id}");
            NPCDialogue.CloseDialogue();
            // Were the mode still on, the wait after the next Trigger would pass at once and the
            // picture would show the wrong talk.
            StepUntil(static () => !NPCDialogue.IsNpcDialogueMode);
            Clear();
        }
    }

    /// <summary>On each ground against somebody else: before the commands, while they fight, and the report.</summary>
    void ShowBattles()
    {
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        // The first catch is part of the tutorial, which would darken all that follows.
        var monsters = server.Tables.All<NpcMonster>().Where(npc => npc.tollgateId != Known.Tollgate.FirstCatch && server.Tables.Find<Tollgate>(npc.tollgateId) is not null).DistinctBy(static npc => npc.tollgateId).ToList();
        // The scene names the ground on which its people fight.
        var scene = WorldManager.Instance.worldModel!.sceneDto!.sceneMap!;
        // The loops overwrite the scene's ground, so the usual one is remembered here.
        var (usual, next) = (scene.gameMapId, 0);
        List<int> grounds = [.. DataCache.getArrayByCls<SceneMap>()!.Select(static scene => scene.gameMapId).Where(static ground => ground > 0).Distinct().Order()];
        foreach (var ground in grounds)
        {
            var name = $"battle {ground}";
            // The monsters go round: with five of them the seventh ground gets index 6 % 5 = 1.
            // The count rises before the check for wanted names, so a ground has the same opponent
            // whichever pictures are asked for.
            var monster = monsters[next++ % monsters.Count];
            // These two names decide whether the battle is fought to its end; the other rounds and
            // the spoils come along only then.
            var isWhole = IsWanted(name + " round 1") || IsWanted(name + " victory");
            if (!isWhole && !IsWanted(name) && !IsWanted(name + " target"))
                continue;
            scene.gameMapId = ground;
            Meet(monster);
            Keep(name + " night", 2);
            // Day is taken after night, so that the later pictures, which name no hour, have
            // daylight.
            Keep(name, 0);
            if (IsWanted(name + " target"))
                Command(name);
            if (!isWhole)
            {
                Part();
                continue;
            }
            Stage!.SkillButton();
            // Six moments of up to 35 frames, so the number in a name counts time and not turns. A
            // battle that ends early gives fewer pictures.
            for (var moment = 1; moment < 7 && !IsOver; moment++)
            {
                for (var frame = 0; frame < 35 && !IsOver; frame++)
                    Play.Step();
                Keep($"{name} round {moment}");
            }
            // The condition acts as well as asks: it runs before each frame and presses the button
            // whenever commands are awaited again, else the battle would stand still until the
            // time runs out.
            StepUntil(() =>
            {
                if (IsChoosing)
                    Stage!.SkillButton();
                return IsOver;
            }, seconds: 300);
            Play.Step(30);
            Keep(name + " victory");
            Play.Step(60);
            Keep(name + " spoils");
            // The next Meet must not find the old controller, so wait until it is gone.
            StepUntil(static () => Stage is null, seconds: 300);
            AwaitHero();
            Clear();
        }
        // Zip pairs the grounds with the skies in order and stops at the shorter list: the first
        // sky goes with the lowest ground, the second with the next.
        foreach (var (ground, sky) in grounds.Zip(Skies).Where(pair => IsWanted($"battle {pair.First} {pair.Second.Name}")))
        {
            scene.gameMapId = ground;
            server.Module<SceneModule>().ChangeWeather(sky.Id);
            Play.Step(120);
            Meet(monsters[0]);
            Keep($"battle {ground} {sky.Name}", 0);
            Part();
            server.Module<SceneModule>().ChangeWeather(1);
        }
        scene.gameMapId = usual;
    }

    /// <summary>Each who leads others of his species: among them, and where he stands.</summary>
    void ShowChiefs()
    {
        foreach (var chief in Play.Server.Tables.All<NpcMonster>().Where(npc => Chief.Of(DataCache.getDtoByCls<Tollgate>(npc.tollgateId)) is not null && IsWanted($"chief {npc.id}")))
        {
            Meet(chief);
            Keep($"chief {chief.id} fight", 0);
            Part();
            // A chief without a scene has no place in the world, so he is shown only in the fight.
            if (chief.sceneId == 0)
                continue;
            // The hero is set beside the chief and not upon him: for a chief at (10, 10) he stands
            // at (7.5, 8).
            WorldManager.Instance.EnterWithSceneDto(Open(DataCache.getDtoByCls<SceneMap>(chief.sceneId)!, new(chief.x - 2.5f, chief.z - 2)), 0);
            AwaitHero();
            Clear();
            Keep($"chief {chief.id} land", 0);
        }
    }

    /// <summary>Whom one can catch. Then one pet gets its order: first its skills are shown, then whom they can help and whom they can hit.</summary>
    void Command(string name)
    {
        // Where the catch button is always hidden, or there are no commands, this picture is left
        // out. The return at the end brings back the state from which a pet is chosen.
        if (Stage!.Panels.Commands is { AlwaysHideCatchPetButton: false })
        {
            Stage.Catching.OnCatchPet();
            Play.Step(30);
            Keep(name + " catch");
            Stage.Orders.OnReturnButtonClicked();
        }
        var pet = Stage.Units.GetMonsterList(true, MonsterController.MonsterSide.Player, false)[0];
        Stage.Orders.ChoosePet(pet);
        Play.Step(30);
        Keep(name + " skills");
        Stage.Orders.SelectSkill(pet.skillList[^1]);
        Play.Step(30);
        Keep(name + " friends");
        Stage.Orders.OnReturnButtonClicked();
        // Not simply the last skill, as above, but the last one with a tip for selecting a target;
        // Last throws if the pet has none.
        Stage.Orders.SelectSkill(pet.skillList.Last(static skill => skill.clientSelectTip != ""));
        Play.Step(30);
        Keep(name + " target");
        Stage.Orders.ChooseTargetPet(Stage.Units.GetMonsterList(true, MonsterController.MonsterSide.Enemy, false)[0]);
        Play.Step(30);
    }

    /// <summary>
    /// The server begins the battle and its answer is pushed to the client, which opens the stage
    /// by itself. An earlier battle must be gone by now, or its controller could satisfy the wait.
    /// </summary>
    void Meet(NpcMonster monster)
    {
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        server.Push(server.Module<PveModule>().Begin(player, monster), player);
        StepUntil(static () => IsChoosing, seconds: 300);
        Play.Step(60);
    }

    /// <summary>
    /// Ends the battle on both sides: the server's, if it still has one for the player, and then
    /// the client's.
    /// </summary>
    void Part()
    {
        var arena = Play.Server.Arena;
        if (arena.Of(Play.Server.Player("百灵")) is { } battle)
            arena.Break(battle, null);
        BattleManager.Instance.Abandon();
        StepUntil(static () => Stage is null);
        AwaitHero();
    }

    /// <summary>The hero on each of his mounts, standing and on his way.</summary>
    void ShowRides()
    {
        var hero = WorldManager.Instance.GetHeroView()!.Get<PlayerView>()!;
        // On the street to the south, where nobody has his place.
        var home = SceneGround.GetSceneStandPosition(new Vector3(-2.3f, 0, -1.8f));
        hero.StopWalk(home);
        foreach (var mount in DataCache.getArrayByCls<PetMount>()!.Where(mount => IsWanted($"ride {mount.id}")))
        {
            hero.SwitchToRidingState(mount.id);
            Play.Step(60);
            Keep($"ride {mount.id}", 0);
            hero.WalkToPoint(home + new Vector3(0, 0, -5));
            // Few enough frames that he is still under way when the picture is taken; the ninety
            // below give him time to get back before the next mount.
            Play.Step(22);
            Keep($"ride {mount.id} walking", 0);
            hero.WalkToPoint(home);
            Play.Step(90);
        }
        // The battles come next in the tour, and he goes into them on foot.
        hero.SwitchToPlayerState();
    }
}
