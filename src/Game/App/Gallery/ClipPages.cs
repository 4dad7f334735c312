/*
 * Shows one model several times, once for each clip or shader. ClipPage turns its list of actions
 * into cast members in two rows and leaves loading and playing to CastPage. ShadersPage places its
 * copies itself, as it has to change the material of each.
 */
using System.Numerics;

namespace Game.App.Gallery;

/// <summary>One figure for each thing that a model can do.</summary>
abstract class ClipPage(string name, string model, float apart, params string[] actions) : CastPage(name, [.. actions.Select((action, i) =>
    new CastMember(model, (i % Row(actions) - (Row(actions) - 1) / 2f) * apart, i < Row(actions) ? -0.6f : 1.7f, Action: action))])
{
    /// <summary>
    /// The front row gets half of the actions, rounded up. Ten actions make rows of five, at 1.1
    /// apart from x = -2.2 to 2.2; nine would leave four behind.
    /// </summary>
    static int Row(string[] actions) => (actions.Length + 1) / 2;
}

sealed class PeopleClipsPage() : ClipPage("Clips of people", "Hero/Boy/Skeleton/boy_bip_01", 1.1f,
    "idle", "walk", "run", "talk", "chat", "sit", "hit", "attack_01", "win", "die");

sealed class PetClipsPage() : ClipPage("Clips of pets", "Pet/pet_1001", 1.3f,
    "idle", "walk", "run", "hit", "attack_01", "skill_01", "win", "die");

/// <summary>The shaders that code may give to a figure, on one and the same pet. Those for effects are seen with the effects.</summary>
sealed class ShadersPage() : StagePage("Shaders")
{
    static readonly string[] Names =
    [
        "Paint/Unit", "Paint/Fast Person", "Paint/Fast Pet", "Rim Light", "Ondrix/Light/Cutout/12-Discard", "Transparent/Diffuse",
    ];

    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world);
        LookAt(camera, new Vector3(0, 0.7f, 0.6f), tilt: 14, distance: 8);
        // The 2.5 centres exactly six names, from x = -3.125 to 3.125, so it has to change along
        // with their number. All copies come from one model, so if it fails to load the loop can
        // end at once.
        for (var i = 0; i < Names.Length; i++)
        {
            if (Resources.Load<SceneObject>("ArtResources/Prefabs/Model/Character/Pet/pet_1001")?.Copy(world, Names[i]) is not { } pet)
                return;
            pet.LocalPosition = new Vector3((i - 2.5f) * 1.25f, 0, -0.4f);
            pet.LocalAngles = new Vector3(0, 180, 0);
            if (pet.GetBelow<Renderer>()?.Material is { } material)
                material.Shader = Shader.Find(Names[i])!;
        }
    }
}
