/*
 * Builds a house of a given length and depth, centred on the origin, standing on y = 0. Build
 * makes a new Model, lets AddWalls fill its plain mesh, lets AddFront set openings, lamp and sign
 * against those walls, and lays a Roof over both. The steps share Eave, Plinth and DoorBay, so the
 * door, its posts and the lanterns above them stay in line when one of these changes.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>A house under a bent roof with tiles, its front with door and windows towards +z.</summary>
class House(float length, float depth, Cell? sign = null)
{
    const float Eave = 1.95f, Top = 3.55f, Overhang = 0.73f, RidgeShare = 0.66f, Plinth = 0.22f;

    /// <summary>Half of what lies between the posts beside the door.</summary>
    const float DoorBay = 0.92f;

    static readonly Cell Window = new(0.375f, 0, 0.625f, 0.5f);

    public static readonly Cell Door = new(0, 0, 0.375f, 0.5f), RoundWindow = new(649 / 1024f, 9 / 512f, 887 / 1024f, 247 / 512f);

    public static readonly Cell Inn = new(0, 0.5f, 0.375f, 0.6875f), Tea = new(0.375f, 0.5f, 0.75f, 0.6875f);

    public Model Build()
    {
        var model = new Model();
        AddWalls(model.Plain);
        AddFront(model);
        new Roof(length + 2 * Overhang, depth + 2 * Overhang, Eave, Top, length * RidgeShare / 2, Colours.Roof) { Lanterns = [-DoorBay, DoorBay] }.AddTo(model);
        return model;
    }

    /// <summary>
    /// The walls reach from 0.22 to 2.12 and so end above Eave, hidden by the roof. Over the front
    /// wall the roof sinks as the house gets deeper: at a depth of 3 its middle is at 2.27 there,
    /// at 5 only just over 2.13. Much deeper walls would come through unless Top rises, too.
    /// </summary>
    void AddWalls(SolidMesh plain)
    {
        plain.Box(new Vector3(0, Plinth / 2, 0), new Vector3(length + 0.3f, Plinth, depth + 0.3f), Colours.Stone);
        plain.Box(new Vector3(0, Plinth + 0.95f, 0), new Vector3(length, 1.9f, depth), Colours.Wall);
        plain.Box(new Vector3(0, Plinth + 0.13f, 0), new Vector3(length + 0.03f, 0.26f, depth + 0.03f), Colours.Of("B9B4C0"));
        plain.Box(new Vector3(0, 0.08f, depth / 2 + 0.42f), new Vector3(1.7f, 0.16f, 0.55f), Colours.Stone);
        for (var x = -1; x <= 1; x += 2)
        {
            for (var z = -1; z <= 1; z += 2)
                plain.Box(new Vector3(x * length / 2, Plinth + 0.95f, z * depth / 2), new Vector3(0.13f, 1.9f, 0.13f), Colours.Wood);
            // Comes out at the back, too.
            plain.Box(new Vector3(x * DoorBay, Plinth + 0.95f, 0), new Vector3(0.13f, 1.9f, depth + 0.13f), Colours.Wood);
        }
        plain.Box(new Vector3(0, Eave - 0.06f, 0), new Vector3(length + 0.08f, 0.14f, depth + 0.08f), Colours.Wood);
    }

    void AddFront(Model model)
    {
        var front = depth / 2;
        AddOpening(model, Door, new Vector3(0, Plinth, front), 1.74f, 1.44f);
        // Halfway between the post beside the door and the one at the corner: 1.71 for a length of
        // 5.
        var aside = (length / 2 + DoorBay) / 2;
        AddOpening(model, Window, new Vector3(-aside, Plinth + 0.42f, front), 1.04f, 0.9f);
        if (length > 4.6f)
            AddOpening(model, Window, new Vector3(aside, Plinth + 0.42f, front), 1.04f, 0.9f);
        else
            AddOpening(model, RoundWindow, new Vector3(aside, Plinth + 0.38f, front), 1, 1);
        model.Lamps.Add(new Vector3(0, 1.3f, depth / 2 + 1));
        // Without a sign neither board nor hangers are made. The sign's cell is read from
        // Paints.Signs but those of openings from Paints.Windows, so one kind can't stand in for
        // the other.
        if (sign is { } board)
        {
            // Hung under the eaves, where the door's upper edge is.
            var middle = new Vector3(0, 1.57f, depth / 2 + 0.46f);
            model.Plain.Box(middle, new Vector3(1.32f, 0.42f, 0.05f), Colours.DarkWood);
            for (var side = -1; side <= 1; side += 2)
                model.Plain.Beam(middle + new Vector3(side * 0.5f, 0.2f, 0), new Vector3(side * 0.5f, Eave + 0.05f, middle.Z), 0.03f, 0.03f, Colours.DarkWood);
            model[Paints.Signs].Card(middle + new Vector3(-0.62f, -0.18f, 0.028f), new Vector3(1.24f, 0, 0), new Vector3(0, 0.36f, 0), board, Colours.White);
        }
    }

    /// <summary>A door or a window in a wall that looks to +z.</summary>
    /// <param name="foot">The middle of its lower edge.</param>
    public static void AddOpening(Model model, Cell cell, Vector3 foot, float width, float height)
    {
        // The 0.025 keeps the picture in front of the wall and of the band at its foot, which
        // stands out by 0.015; in the same plane they would flicker.
        var corner = foot + new Vector3(-width / 2, 0, 0.025f);
        Vector3 across = new(width, 0, 0), up = new(0, height, 0);
        // On a card the wall around it would shine, too.
        if (cell == RoundWindow)
            model[Paints.Windows].Disc(corner, across, up, cell, Colours.White);
        else
            model[Paints.Windows].Card(corner, across, up, cell, Colours.White);
    }
}
