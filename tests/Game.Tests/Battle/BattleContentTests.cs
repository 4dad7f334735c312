using Game.Battle;
using PracticeServer;

namespace Game.Tests.Battle;

public class BattleContentTests : ScreenTest
{
    const string Cameras = "ArtRes/CameraAnimation/";

    [Fact]
    public void Every_pet_can_use_every_skill()
    {
        var missing = new HashSet<string>();
        foreach (var pet in Tables.Sample.All<Pet>())
        {
            var key = $"{pet.style}_{pet.population}";
            if (Resources.Load<TextAsset>($"ConfigFiles/BattleConfig/{key}.xml") is not { } file)
            {
                missing.Add(key);
                continue;
            }
            var looks = SkillConfigReader.Read(key, file.Text);
            foreach (var skill in Tables.Sample.All<Skill>().Where(static skill => !AppUtils.IsDefendSkill(skill.id)))
                if (looks.GetValueOrDefault(skill.category == 1 ? 1 : -skill.category) is { } look)
                    Check(look, pet.style);
                else
                    missing.Add($"{key}: skill {skill.id}");
        }
        Assert.Empty(missing);

        void Check(SkillConfigInfo look, string style)
        {
            foreach (var step in look.AttackNodes.Concat(look.InjureNodes))
            {
                Need($"ArtResources/Animation/Model/pet_{style}/{step.Name}");
                foreach (var camera in step.Effects.OfType<CameraEffectNode>())
                    Need($"{Cameras}skill/{camera.Name}");
            }
        }

        void Need(string path)
        {
            if (!Resources.Exists(path))
                missing.Add(path);
        }
    }

    [Fact]
    public void Every_pet_has_a_body_and_a_voice_of_its_own()
    {
        AudioManager.Instance.Setup();
        List<Pet> pets = [.. Tables.Sample.All<Pet>()];
        Assert.Equal(pets.Count, pets.DistinctBy(static pet => pet.style).Count());
        foreach (var pet in pets)
            Assert.All(["attack_01", "attack_02", "hit", "die", "win"], clip => Assert.True(AudioManager.Instance.PlayAnimationSound(pet.style, clip), $"{pet.name}: {clip}"));
        Assert.DoesNotContain(Lines, static line => line.Contains("Can not find"));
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
