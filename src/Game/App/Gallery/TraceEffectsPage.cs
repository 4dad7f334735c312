/*
 * Builds a stage with two rows of units over a map. Runners cross it from x = -3 to 3 and leave
 * images of themselves, while fighters stand in a row at z = -2, repeat an attack and draw a
 * ribbon between two mounts on their model. Both kinds come from Add, which places the unit,
 * copies the model below it and loops the action; the effect is attached afterwards.
 */
using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.UI;

namespace Game.App.Gallery;

/// <summary>What moving units leave behind: pictures of themselves, and the ribbons of their weapons.</summary>
sealed class TraceEffectsPage() : StagePage("Effects, traces")
{
    const string Characters = "ArtResources/Prefabs/Model/Character/";

    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world);
        LookAt(camera, new Vector3(0, 0.8f, 0), tilt: 17, distance: 8);
        AddRunner(world, "Pet/pet_1001", -0.6f, "29262F", "");
        AddRunner(world, "Pet/pet_1002", 0.6f, "3F9C82", "");
        AddRunner(world, "Pet/pet_1003", 2, "D6A24A", "add");
        AddFighter(world, "NPC/Common/common_17", -2.4f, "29262F");
        AddFighter(world, "Pet/pet_1001", 0, "C8442F");
        AddFighter(world, "Pet/pet_1005", 2.4f, "3F9C82");
    }

    static void AddRunner(SceneObject world, string model, float z, string colour, string blending)
    {
        var unit = Add(world, model, new Vector3(-3, 0, z), "run");
        var way = unit.MoveTo(new Vector3(3, 0, z), 1.6f);
        (way.Easing, way.Repeat) = (Easing.Linear, Repeat.Loop);
        var images = unit.Add<ShadowMotionGenerator>();
        // Child(0) is the figure that Add has copied below the unit, so Add must have run first.
        images.Init(unit.Child(0), 0.9f, 1, colour, 0.7f, blending, 0.1f, float.MaxValue, 90);
        images.Run();
    }

    static void AddFighter(SceneObject world, string model, float x, string colour)
    {
        var unit = Add(world, model, new Vector3(x, 0, -2), "attack_01");
        // The ribbon needs both mounts; a model that lacks either still stands and fights, only
        // without one.
        if (unit.FindBelow("Mount_TrailStart_01") is not { } start || unit.FindBelow("Mount_TrailEnd_01") is not { } end)
            return;
        var trail = start.Add<MeleeWeaponTrail>();
        trail.TrailMaterial = ResourceLoader.Load<Material>("Materials/WeaponTrailMat/weaponTrail01");
        trail.Init(unit);
        var ink = Colour.Parse(colour);
        trail.UpdateInfo(start, end, 0.35f, ink.R, ink.G, ink.B, ink.A);
        trail.EmitTrail();
    }

    static SceneObject Add(SceneObject world, string model, Vector3 place, string action)
    {
        var unit = world.AddChild(model);
        unit.LocalPosition = place;
        // A quarter turn about the upright axis sets the figure along x, the line on which the
        // runners move.
        unit.LocalAngles = new Vector3(0, 90, 0);
        // The unit is returned even where the model can't be loaded or has no animation; then no
        // action plays.
        if (Resources.Load<SceneObject>(Characters + model)?.Copy(unit) is { } figure && AppUtils.AnimationOf(figure) is { } animation)
        {
            AppUtils.PlayAnimation(animation, action);
            animation.SetWrap(action, Wrap.Loop);
        }
        return unit;
    }
}
