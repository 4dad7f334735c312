using System.IO.Enumeration;
using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.UI;

namespace Game.App.Gallery;

/// <summary>Effects on the battle stage, each on a pet: as many at once as a battle ever shows.</summary>
abstract class BattleEffectPage(string name, float between, params string[] known) : StagePage(name)
{
    const string Skills = "ArtResources/Prefabs/Effect/Skill/";

    /// <summary>How many stand side by side.</summary>
    const int Columns = 5;

    /// <summary>Carries the leader of a row, who stands in the air behind it.</summary>
    protected const string Leader = "Common/Eff_game/Eff_game_Character_001";

    /// <summary>The smallest ones: effects are drawn for them, and shown larger on others.</summary>
    static readonly int[] Pets = [1001, 1004, 1007];

    /// <summary>What else belongs on the page.</summary>
    protected virtual IEnumerable<string> Others => [];

    /// <summary>The effects of skills by the way they are named, such as "skill_*_hit".</summary>
    protected static IEnumerable<string> OfSkills(string pattern) => Resources.Source!.Files.Where(static file => file.StartsWith(Skills, StringComparison.Ordinal))
        .Select(static file => Path.GetFileNameWithoutExtension(file)).Where(name => FileSystemName.MatchesSimpleExpression(pattern, name)).Order(StringComparer.Ordinal).Select(static name => "Skill/" + name);

    /// <summary>It falls on a whole row, or runs along it.</summary>
    protected static bool IsWide(string effect) => Resources.Load<SceneObject>("ArtResources/Prefabs/Effect/" + effect) is { } whole
        && (whole.GetAllBelow<ParticleSystem>().Exists(static part => part.ShapeSize.X > 3) || whole.GetBelow<PositionTween>() is not null);

    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world);
        camera.Node.Name = "MainCamera";
        string[] effects = [.. known, .. Others];
        var columns = Math.Min(Columns, (int)(10 / between));
        var rows = (effects.Length + columns - 1) / columns;
        LookAt(camera, new Vector3(0, 0.8f, 0), tilt: 17, distance: 8 + 2 * Math.Max(0, rows - 2));
        for (var i = 0; i < effects.Length; i++)
        {
            // The second row stands in the gaps of the first one.
            var (row, inRow) = (i / columns, Math.Min(columns, effects.Length - i / columns * columns));
            var place = new Vector3((i % columns - (inRow - 1) / 2f + (rows > 1 ? row % 2 * 0.5f - 0.25f : 0)) * between, 0, ((rows - 1) / 2f - row) * 2.6f);
            for (var x = between > 3 ? -1 : 0; x <= (between > 3 ? 1 : 0); x++)
                AddUnit(world, effects[i] == Leader ? ModelPaths.GetHeroPrefabPath(i) : ModelPaths.GetPetPrefabPath($"{Pets[(i + x + 1) % Pets.Length]}"),
                    place + new Vector3(x * 1.75f, effects[i] == Leader ? 1 : 0, 0));
            EffectReplay.Show(effects[i], world, place with { Y = HeightOf(effects[i]) });
        }
    }

    /// <summary>Most effects stand on the ground, some hang on the body or over the head.</summary>
    static float HeightOf(string effect) => effect switch
    {
        Leader or "Skill/buff_confused" or "Skill/buff_sleep" => 1,
        _ when effect.EndsWith("skill_1001", StringComparison.Ordinal) || effect.Contains("_Die_") => 0.5f,
        _ => 0,
    };

    static void AddUnit(SceneObject world, string model, Vector3 place)
    {
        if (Resources.Load<SceneObject>(model)?.Copy(world) is not { } unit)
            return;
        (unit.LocalPosition, unit.LocalAngles) = (place, new Vector3(0, 160, 0));
        if (AppUtils.AnimationOf(unit) is { } animation)
            AppUtils.PlayAnimation(animation, "idle");
    }
}

/// <summary>What skills do to whom they hit: half of it on each page, so that one can tell them apart.</summary>
/// <param name="isWide">Those that fall on a whole row, and not on one pet.</param>
abstract class SkillEffectsPage(string name, bool isWide, int half, params string[] known) : BattleEffectPage(name, isWide ? 5 : 1.8f, known)
{
    protected override IEnumerable<string> Others
    {
        get
        {
            var effects = OfSkills("skill_*_hit").Where(effect => IsWide(effect) == isWide).ToList();
            return effects.Chunk((effects.Count + 1) / 2).ElementAt(half);
        }
    }
}

sealed class FirstSkillEffectsPage() : SkillEffectsPage("Effects, skills", isWide: false, 0);

sealed class SecondSkillEffectsPage() : SkillEffectsPage("Effects, skills, second page", isWide: false, 1);

sealed class FirstRowEffectsPage() : SkillEffectsPage("Effects, whole rows", isWide: true, 0);

sealed class SecondRowEffectsPage() : SkillEffectsPage("Effects, whole rows, second page", isWide: true, 1, "Scene/eff_scene_petals");

sealed class CastEffectsPage() : BattleEffectPage("Effects, how skills begin", 1.8f, "Skill/skill_1001")
{
    protected override IEnumerable<string> Others => OfSkills("cast_*");
}

sealed class StateEffectsPage() : BattleEffectPage("Effects, states", 1.8f)
{
    protected override IEnumerable<string> Others => OfSkills("buff_*");
}

sealed class BattleEffectsPage() : BattleEffectPage("Effects, battle", 1.8f,
    "Common/Eff_game/eff_game_LevelUp_001", "Common/Eff_game/eff_game_PetChange_001", "Common/Eff_game/eff_game_PetChange_002",
    "Common/Eff_game/eff_game_PetCatch_01", "Common/Eff_game/eff_game_PetCatch_02", "Common/Eff_game/eff_game_PetCatch_03",
    "Common/Eff_game/eff_game_Die_001", "Common/Eff_game/eff_game_Die_002", Leader);

/// <summary>The ink that covers everything when a fight begins.</summary>
sealed class FightChangePage() : StagePage("Effects, a fight begins")
{
    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world);
        LookAt(camera, Vector3.Zero);
        for (var i = 1; i <= 2; i++)
            EffectReplay.Show($"Common/Eff_game/eff_game_FightChange_00{i}", camera.Node, new Vector3(0, 0.12f, 1)).LocalScale = new Vector3(0.2f);
    }
}

/// <summary>The components that make an effect's parts turn, run, blink and fly, as small files to copy from.</summary>
sealed class SampleEffectsPage() : StagePage("Effects, components to use")
{
    protected override void Build(SceneObject world, Camera camera)
    {
        (camera.Node.Name, camera.Background) = ("MainCamera", Colour.Parse("33405c"));
        LookAt(camera, new Vector3(0, 2.2f, 0), tilt: 0, distance: 7);
        EffectReplay.Show("Samples/cards", world, new Vector3(-2.4f, 2.4f, 0));
        EffectReplay.Show("Samples/textures", world, new Vector3(2.4f, 2.4f, 0));
        EffectReplay.Show("Samples/petals", world, new Vector3(-2.4f, 0, 0));
        EffectReplay.Show("Samples/gusts", world, new Vector3(2.4f, 0, 0));
    }
}

/// <summary>Effects among widgets, at the scales of their users.</summary>
sealed class InterfaceEffectsPage : IGalleryPage
{
    public string Name => "Effects, interface";

    public void Build(SceneObject parent)
    {
        Show("Eff_game_Petface4Select", -600, 240, 120, 0.6f);
        Show("eff_UI_IconEffects_018", -300, 240, 120, 7);
        Show("Prefabs/Effect/eff_UI_IconEffects_009", 0, 240, 120, 1);
        Show("Eff_game_StarTrail_01", 300, 240, 120, 1);
        Show("Eff_game_PetBattleSelect", 600, 240, 60, 0.22f);
        Show("Eff_game_Petface1Select", -560, -100, 222, 1);
        Show("Eff_game_Petface2Select", -180, -100, 468, 1);
        Show("Eff_game_Petface3Select", 460, -100, 714, 1);

        void Show(string effect, float x, float y, float width, float scale)
        {
            var slot = parent.AddChild("slot").Add<Sprite>();
            slot.Picture = AtlasSprite.Load("Common/slot");
            slot.Size = new Vector2(width, Math.Min(width, 222));
            slot.Node.LocalPosition = new Vector3(x, y, 0);
            EffectReplay.Show(effect.Contains('/') ? effect : "Common/Eff_game/" + effect, parent, new Vector3(x, y, -5)).LocalScale *= scale;
        }
    }
}

/// <summary>Shows an effect over and over, unless it goes on by itself.</summary>
sealed class EffectReplay : Component
{
    const double Pause = 2.5;

    /// <param name="path">Below the folder of effects, or the whole path of one that belongs to a screen.</param>
    public static SceneObject Show(string path, SceneObject parent, Vector3 place)
    {
        var node = parent.AddChild(path);
        node.LocalPosition = place;
        if (Resources.Load<SceneObject>(path.StartsWith("Prefabs/", StringComparison.Ordinal) ? path : "ArtResources/Prefabs/Effect/" + path) is { } template)
            template.Copy(node).SetLayerBelow(node.Layer);
        node.Add<EffectReplay>();
        return node;
    }

    protected override void OnStart()
    {
        StartRoutine(Repeat());

        IEnumerator<Wait?> Repeat()
        {
            while (true)
            {
                yield return Wait.Seconds(Pause);
                foreach (var effect in Node.Children)
                {
                    if (GoesOn(effect))
                        continue;
                    effect.Active = false;
                    effect.Active = true;
                }
            }
        }
    }

    static bool GoesOn(SceneObject effect) => effect.GetAllBelow<Component>().Exists(static part =>
        part is PetalEmitter or Trail or ParticleSystem { Loops: true } or Stroke { Loops: true } or Tween { Repeat: not Repeat.Once });
}
