/*
 * Checks that the game's tables agree with its art, sound and battle config. Tests walk rows of
 * `Tables.Sample`, build resource paths or effect names from their fields, and ask `Resources` or
 * `AudioManager` whether these exist; others compare rows with one another to find values used
 * twice. Failures are worded with the path, name or id concerned, so that a failing run tells
 * which content to mend. Tests that play sounds call `AudioManager.Instance.Setup()` first.
 */
using System.Text.Json;
using System.Xml.Linq;
using PracticeServer;

namespace Game.Tests.Battle;

public class BattleContentTests : ScreenTest
{
    const string Cameras = "ArtRes/CameraAnimation/";

    [Fact]
    public void Every_pet_can_use_every_skill()
    {
        // Gathers what is lacking and is asserted on once at the end, so one run lists everything.
        // As a set it names a path only once, however many pets or skills need it.
        var missing = new HashSet<string>();
        foreach (var pet in Tables.Sample.All<Pet>())
        {
            // Style and population together name the config, as in "1001_1" for style 1001 and
            // population 1. Without that file no skill can be looked up, so the pet is skipped
            // after noting the key.
            var key = $"{pet.style}_{pet.population}";
            if (Resources.Load<TextAsset>($"ConfigFiles/BattleConfig/{key}.xml") is not { } file)
            {
                missing.Add(key);
                continue;
            }
            var looks = SkillConfigReader.Read(key, file.Text);
            // Looks are keyed by 1 for category 1 and by the negated category otherwise, so
            // category 3 is looked up under -3. An absent key gives null and is noted with the
            // skill's id. Defend skills are left out.
            foreach (var skill in Tables.Sample.All<Skill>().Where(static skill => !AppUtils.IsDefendSkill(skill.id)))
                if (looks.GetValueOrDefault(skill.category == 1 ? 1 : -skill.category) is { } look)
                    Check(look, pet.style);
                else
                    missing.Add($"{key}: skill {skill.id}");
        }
        Assert.True(missing.Count == 0, string.Join('\n', missing));

        void Check(SkillConfigInfo look, string style)
        {
            // Steps of both the attacking and the injured side must have an animation under this
            // pet's style. Camera files are shared by all styles, so their path leaves the style
            // out.
            foreach (var step in look.AttackNodes.Concat(look.InjureNodes))
            {
                Need($"ArtResources/Animation/Model/pet_{style}/{step.Name}");
                foreach (var camera in step.Effects.OfType<CameraEffectNode>())
                    Need($"{Cameras}skill/{camera.Name}");
            }
        }

        // Notes the path instead of asserting, which lets the walk go on to the remaining steps
        // and pets.
        void Need(string path)
        {
            if (!Resources.Exists(path))
                missing.Add(path);
        }
    }

    /// <summary>Battles pass over what they don't know, such as "delaytime". All pets' files come from one.</summary>
    [Fact]
    public void The_steps_of_skills_say_only_what_has_a_meaning()
    {
        // Takes what lies beneath the direct children of each skill; those children themselves are
        // not checked.
        var steps = XDocument.Parse(BattleConfigManager.Instance.TextOf("1001_1")!).Descendants("skill").Elements().Descendants().ToList();
        // With no steps the query below would be empty too, and the test would pass without having
        // looked at anything.
        Assert.NotEmpty(steps);
        // An attribute passes if it is "type" or if the `BattleConfigNode` built from its step has
        // a field of exactly that name. Each other one is reported along with its step.
        Assert.Empty(
            from step in steps
            from attribute in step.Attributes()
            where attribute.Name != "type" && new BattleConfigNode(step).Fields.All(field => field.Name != attribute.Name.LocalName)
            select $"{attribute} in {step}");
    }

    [Fact]
    public void Who_leads_others_in_the_tower_or_as_a_boss_has_a_portrait_of_his_own()
    {
        Rows([.. Tables.Sample.All<Monster>()]);
        var guards = Tables.Sample.All<Tower>().SelectMany(static floor => floor.npcMonsterId).ToHashSet();
        // A monster counts if a tower floor lists it, or if it is of the common type with a scene
        // above 0. Those whose tollgate yields no chief drop out.
        List<int> chiefs =
        [
            .. from monster in Tables.Sample.All<NpcMonster>()
               where guards.Contains(monster.id) || monster is { variableType: NpcVariable.VariableType_Common, sceneId: > 0 }
               let chief = Chief.Of(Tables.Sample.Find<Tollgate>(monster.tollgateId))
               where chief is not null
               select chief.petId,
        ];
        // `Assert.All` passes on an empty list, so one known chief proves that the query still
        // finds some.
        Assert.Contains(1003, chiefs);
        // Pet 1003, for instance, needs both "PetFigure/figure_1003.chief" and
        // "PetFace1/face1_1003.chief".
        Assert.All(chiefs, static pet => Assert.All(["PetFigure/figure_", "PetFace1/face1_"], face =>
            Assert.True(Resources.Exists($"ArtResources/Images/{face}{pet}.chief"), $"{face}{pet}")));
    }

    [Fact]
    public void Every_pet_has_a_body_a_portrait_a_voice_and_parents_of_its_own()
    {
        AudioManager.Instance.Setup();
        List<Pet> pets = [.. Tables.Sample.All<Pet>()];
        // Animations and voices are found by style, so two pets with one style would share them.
        Assert.Equal(pets.Count, pets.DistinctBy(static pet => pet.style).Count());
        Assert.All(pets, static pet => Assert.True(Resources.Exists($"ArtResources/Images/PetFigure/figure_{pet.id}"), $"{pet.name} has no portrait"));
        Assert.All(pets, static pet => Assert.True(Tables.Sample.Find<PetGenealogy>(pet.id) is not null, $"{pet.name} has no pedigree"));
        foreach (var pet in pets)
            Assert.All(["attack_01", "attack_02", "hit", "die", "win"], clip => Assert.True(AudioManager.Instance.PlayAnimationSound(pet.style, clip), $"{pet.name}: {clip}"));
        // Beyond the returned flags, no line logged may report something that was not found.
        Assert.DoesNotContain(Lines, static line => line.Contains("Can not find"));
    }

    [Fact]
    public void Every_state_that_shows_has_an_effect_of_its_own()
    {
        // The pattern also fails on null, so states without an effect are passed over.
        var shown = Tables.Sample.All<Buffer>().Where(static state => state.effect is { Length: > 0 }).ToList();
        Assert.All(shown, static state => Assert.True(Resources.Exists("ArtResources/Prefabs/Effect/Skill/" + state.effect), $"{state.name}: {state.effect}"));
        // A shared effect makes the distinct count smaller: ten states with nine effects would
        // fail.
        Assert.Equal(shown.Count, shown.DistinctBy(static state => state.effect).Count());
    }

    [Fact]
    public void Every_skill_can_be_seen_and_heard()
    {
        AudioManager.Instance.Setup();
        // An `effectType` of 0 falls back to the skill's own id: skill 12 then needs
        // "skill_12_cast" and "skill_12_hit", while with type 7 it needs "skill_7_cast" and
        // "skill_7_hit". Each must exist both as prefab and as sound.
        Assert.All(
            from skill in Tables.Sample.All<Skill>()
            where !AppUtils.IsDefendSkill(skill.id)
            let look = skill.effectType == 0 ? skill.id : skill.effectType
            from effect in (string[])[$"skill_{look}_cast", $"skill_{look}_hit"]
            select (skill.name, effect),
            static part => Assert.True(Resources.Exists("ArtResources/Prefabs/Effect/Skill/" + part.effect) && AudioManager.Instance.PlayEffectSound(part.effect), $"{part.name}: {part.effect}"));
    }

    /// <summary>Who looks at his own pets hears what has come over the others.</summary>
    [Fact]
    public void No_two_states_sound_alike()
    {
        var sounds = Utility.DeserializeJsonBytes(Resources.Load<TextAsset>("ConfigFiles/SoundConfigFile")?.Bytes).Deserialize<SoundConfigData>()!.effectSounds;
        // Without `Distinct`, two states with the same effect would be grouped as alike here.
        var effects = Tables.Sample.All<Buffer>().Select(static state => state.effect).Where(static effect => !string.IsNullOrEmpty(effect)).Distinct();
        // Clip names are joined in their listed order, so "a, b" and "b, a" count as different
        // sounds.
        Assert.Equal([], from effect in effects
                         group effect by string.Join(", ", sounds[effect].audioInfoList.Select(static sound => sound.audioName)) into alike
                         where alike.Count() > 1
                         select $"{alike.Key}: {string.Join(", ", alike)}");
    }

    [Fact]
    public void No_two_skills_that_pets_learn_share_an_effect()
    {
        // Ids are not made distinct, so a skill listed in two series would be reported as its own
        // twin.
        var skills = Tables.Sample.All<SkillSeries>().SelectMany(static series => series.skillId).Select(static id => Tables.Sample.Find<Skill>(id)!);
        Assert.Empty(skills.GroupBy(static skill => skill.effectType == 0 ? skill.id : skill.effectType, static skill => skill.name)
            .Where(static twins => twins.Count() > 1).Select(static twins => string.Join(" = ", twins)));
    }

    /// <summary>Whatever the sizes of those who fight, the camera finds its way.</summary>
    [Fact]
    public void The_camera_has_a_way_for_all_sizes() => Assert.All(
        from own in Enumerable.Range(1, 3)
        from other in Enumerable.Range(1, 3)
        from name in (string[])[.. Enumerable.Range(1, 3).Select(way => $"ready/c_ready_{own}v{other}_0{way}"), $"win/c_win_{own}_0{other}", $"face/c_face_{own}", $"skill/c_skill_hit_{own}", $"skill/c_row_hit_{own}"]
        select name,
        static name => Assert.True(Resources.Exists(Cameras + name), name));
}
