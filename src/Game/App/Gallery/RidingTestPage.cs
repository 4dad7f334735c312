/*
 * Sets a hero beside a pet and lets the buttons seat him and switch the pet between standing and
 * running. Fill loads both models and hands them to TestRidingScript on the sheet's root, whose
 * methods the buttons call by name. Either model may be missing, and the script allows for that at
 * each step.
 */
using System.Numerics;
using Game.Assets;
using Game.Fx;
using Game.UI;

namespace Game.App.Gallery;

/// <summary>How a rider sits on a pet while it stands and runs.</summary>
sealed class RidingTestPage() : ModelTestPage("Tests, riding", new Vector3(0, 1, 0), tilt: 12, distance: 6)
{
    protected override string Xml => """
        <node name="RidingTest" component="TestRidingScript">
          <use name="Ride" at="600,100" template="Prefabs/ui/Button" text="Ride" click="OnRide"/>
          <use name="Run" at="600,0" template="Prefabs/ui/PaperButton" text="run" click="OnRun"/>
          <use name="Idle" at="600,-100" template="Prefabs/ui/PaperButton" text="idle" click="OnIdle"/>
        </node>
        """;

    protected override void Fill(SceneObject page, SceneObject world)
    {
        var test = page.Get<TestRidingScript>()!;
        var unit = world.AddChild("Unit");
        unit.LocalAngles = new Vector3(0, 130, 0);
        test.petGO = Resources.Load<SceneObject>(ModelPaths.GetPetPrefabPath("1003"))?.Copy(unit);
        test.petGO?.LocalScale = new Vector3(1.3f);
        test.heroGO = Resources.Load<SceneObject>(ModelPaths.GetHeroPrefabPath(QVPlayerDto.Gender_Male))?.Copy(unit);
        // Position is in the world, unlike the local values around it, so the hero stands 1.6 to
        // the side whatever the turn of the unit above him.
        test.heroGO?.Position = new Vector3(-1.6f, 0, 0);
    }
}

/// <summary>Seats a hero on a pet.</summary>
sealed class TestRidingScript : Component
{
    public SceneObject? heroGO, petGO;

    void OnRide()
    {
        // Mount_Riding is the node in the pet's model that the hero is seated by. Without it, or
        // without either model, the press does nothing.
        if (heroGO is not { } hero || petGO?.FindBelow("Mount_Riding") is not { } petRiding)
            return;
        Play(hero, "zuoqi");
        // A second press sets up the same component again and does not add another one.
        hero.GetOrAdd<PlayerRidingPosControl>().Setup(hero, petRiding);
    }

    /// <summary>
    /// Moves the pet only; a seated hero keeps his riding pose.
    /// </summary>
    void OnRun() => Play(petGO, "run");

    void OnIdle() => Play(petGO, "idle");

    protected override void OnStart()
    {
        Play(heroGO, "idle");
        Play(petGO, "idle");
    }

    /// <summary>
    /// Takes null, so that callers need not ask whether their model has loaded.
    /// </summary>
    static void Play(SceneObject? model, string action)
    {
        if (model is not null)
            AppUtils.PlayAnimation(AppUtils.AnimationOf(model), action, crossFade: true);
    }
}
