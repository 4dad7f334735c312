using System.Numerics;

namespace Game.App.Gallery;

/// <summary>Ten effects at once on the battle stage: as much as a battle ever shows.</summary>
sealed class BattleEffectsPage() : StagePage("Effects, battle")
{
    /// <summary>How high above the ground the middle of a body is, where blows land.</summary>
    const float Body = 0.75f;

    static readonly (string Path, float Height)[] Shown =
    [
        ("Skill/skill_1001", Body), ("Skill/skill_1002", 0), ("Skill/skill_1003", 0), ("Skill/skill_1004", 0),
        ("Common/Eff_game/eff_game_LevelUp_001", 0), ("Common/Eff_game/eff_game_PetChange_002", 0),
        ("Common/Eff_game/eff_game_PetCatch_01", 0), ("Common/Eff_game/eff_game_PetCatch_03", 0),
        ("Common/Eff_game/eff_game_Die_002", Body), ("Scene/eff_scene_petals", 0),
    ];

    protected override void Build(SceneObject world, Camera camera)
    {
        Resources.Load<SceneObject>("Scenes/BattleScene_11")?.Copy(world);
        LookAt(camera, new Vector3(0, 0.8f, 0), tilt: 17, distance: 8);
        for (var i = 0; i < Shown.Length; i++)
            EffectReplay.Show(Shown[i].Path, world, new Vector3(i % 5 * 2 - 4, Shown[i].Height, i / 5 * 2.4f - 1.2f));
    }
}

/// <summary>Effects among widgets, at the scales of their users.</summary>
sealed class InterfaceEffectsPage : IGalleryPage
{
    public string Name => "Effects, interface";

    public void Build(SceneObject parent)
    {
        Show("Eff_game_Petface4Select", -480, 0.6f);
        Show("eff_UI_IconEffects_018", -160, 7);
        Show("eff_UI_IconEffects_009", 160, 1);
        Show("Eff_game_StarTrail_01", 480, 1);

        void Show(string effect, float x, float scale)
        {
            var slot = parent.AddChild("slot").Add<Sprite>();
            slot.Picture = AtlasSprite.Load("Common/slot");
            slot.Size = new Vector2(120, 120);
            slot.Node.LocalPosition = new Vector3(x, 0, 0);
            EffectReplay.Show("Common/Eff_game/" + effect, parent, new Vector3(x, 0, -5)).LocalScale *= scale;
        }
    }
}

/// <summary>Shows an effect over and over.</summary>
sealed class EffectReplay : Component
{
    const double Pause = 2.5;

    public static SceneObject Show(string path, SceneObject parent, Vector3 place)
    {
        var node = parent.AddChild(path);
        node.LocalPosition = place;
        if (Resources.Load<SceneObject>("ArtResources/Prefabs/Effect/" + path) is { } template)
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
                    effect.Active = false;
                    effect.Active = true;
                }
            }
        }
    }
}
