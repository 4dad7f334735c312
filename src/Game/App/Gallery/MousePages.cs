/*
 * Holds pages that are worked with the mouse in a world of models. ArrangedPetsPage gives each pet
 * a box to be grabbed by and a component that drags it, and lets the camera circle the middle.
 * TappedWayPages offers the same village page twice, with another hero and another way of walking.
 * What differs is passed in as a function that makes the walking component.
 */
using System.Numerics;
using Game.World;

namespace Game.App.Gallery;

/// <summary>Pets that the mouse moves to other places; the wheel and the right button lead the camera around them.</summary>
sealed class ArrangedPetsPage() : CastPage("Pets to move and to walk around")
{
    static readonly CastMember[] Pets =
    [
        new("Pet/pet_1001", -2.2f, 0.2f, -20),
        new("Pet/pet_1004", -0.9f, -0.8f),
        new("Pet/pet_1006", 0.1f, 1.1f),
        new("Pet/pet_1002", 1.1f, -0.7f),
        new("Pet/pet_1007", 2.3f, 0.3f, 20),
    ];

    protected override void Build(SceneObject world, Camera camera)
    {
        base.Build(world, camera);
        // A pet that does not load is left out, and the others keep their places.
        foreach (var member in Pets)
            if (Add(world, member, ".near") is { } pet)
            {
                var size = SizeOf(pet);
                // The box is lifted by half its height so that it stands on the pet's origin: for
                // a size of 1.2 it reaches from 0 to 1.2, not from -0.6 to 0.6.
                pet.Add(new BoxCollider { Centre = new Vector3(0, size.Y / 2, 0), Size = size });
                pet.Add(new DragTransform { cam = camera });
            }
        camera.Node.Add(new CameraOrbit { pivot = world, pivotOffset = new Vector3(0, 0.6f, 0), distance = 7 });
    }
}

/// <summary>Somebody in the village who goes where one clicks.</summary>
sealed class TappedWayPages : IGalleryChapter
{
    public IEnumerable<IGalleryPage> Pages =>
    [
        new TappedWayPage("Walking by clicks, around things", "Hero/Boy/Skeleton/boy_bip_01", static camera => new WorldController { cam = camera }),
        new TappedWayPage("Walking by clicks, straight", "Hero/Girl/Skeleton/girl_bip_01", static camera => new HeroController { cam = camera, speed = 0.12f }),
    ];
}

/// <summary>
/// The component is made by a function because it needs the camera, which exists only once the page
/// is built.
/// </summary>
sealed class TappedWayPage(string name, string model, Func<Camera, Component> walk) : CastPage(name), IGalleryPage
{
    /// <summary>By then the tips of the page before are gone.</summary>
    public int FramesUnseen => 3 * GameLoop.FramesPerSecond;

    protected override void Build(SceneObject world, Camera camera)
    {
        AddMap(world, "1340");
        // The map has to be in the world before this, as the loop marks the mesh colliders found
        // there.
        foreach (var ground in world.GetAllBelow<MeshCollider>())
            ground.Node.Layer = Layers.Of("Terrain");
        Add(world, new CastMember(model, -1), "")?.Add(walk(camera));
        LookAt(camera, new Vector3(1, 0, 0));
    }
}
