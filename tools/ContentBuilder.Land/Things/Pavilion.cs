/*
 * Makes three separate structures, each in a new Model that stands on y = 0 around the origin.
 * Build turns one side of the pavilion into four, Pillars sets the same pillar left and right, and
 * Well puts its parts together one by one. Build and Well leave their cover to Roof, while Pillars
 * gets its lights from Lantern.AddLotus.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>Open buildings: the pavilion by the water, the roof over a well, and pillars beside a path.</summary>
static class Pavilion
{
    static readonly Vector4 GreenTiles = Colours.Of("7FA093");

    public static Model Build()
    {
        const float half = 1.15f;
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.11f, 0), new Vector3(3, 0.22f, 3), Colours.Stone);
        // Each side is made as if it looked to +z and then turned by quarters. It brings only the
        // post at its right corner, so the four turns give four posts and none twice. Side 0 isn't
        // turned and stays open, which puts the way in at +z, under the lantern.
        for (var side = 0; side < 4; side++)
        {
            var turn = Matrix4x4.CreateRotationY(side * MathF.PI / 2);
            var part = new SolidMesh();
            part.Tube([new(half, 0.2f, half, 0.085f), new(half, 2.1f, half, 0.085f)], 8, Colours.Cinnabar);
            part.Box(new Vector3(0, 1.92f, half), new Vector3(2 * half, 0.16f, 0.08f), Colours.Cinnabar);
            // Benches with rails, but not where one comes in.
            if (side > 0)
            {
                part.Box(new Vector3(0, 0.55f, half), new Vector3(2 * half, 0.06f, 0.3f), Colours.Wood);
                part.Box(new Vector3(0, 0.86f, half + 0.1f), new Vector3(2 * half, 0.06f, 0.05f), Colours.Cinnabar);
                for (var i = -3; i <= 3; i++)
                    part.Box(new Vector3(i * 0.32f, 0.55f, half + 0.1f), new Vector3(0.045f, 0.62f, 0.045f), Colours.Cinnabar);
            }
            plain.Add(part, turn);
        }
        // A ridge of 0 draws the four slopes into a point, and Roof then sets a gold knob there.
        new Roof(3.7f, 3.7f, 2.05f, 3.45f, 0, GreenTiles) { Lanterns = [0] }.AddTo(model);
        model.Lamps.Add(new Vector3(0, 1.5f, 1.2f));
        return model;
    }

    /// <summary>Two stone pillars with a light on top, for paths that the camera sees from the side, where a roof would hide what is below it.</summary>
    public static Model Pillars()
    {
        var model = new Model();
        var plain = model.Plain;
        for (var side = -1; side <= 1; side += 2)
        {
            var foot = new Vector3(side * 1.75f, 0, 0);
            plain.Box(foot + new Vector3(0, 0.15f, 0), new Vector3(0.72f, 0.3f, 0.72f), Colours.DarkStone);
            // Four steps around make a square pillar, and the turn by an eighth brings its flat
            // faces, not its edges, to the axes. The radius runs to the edges, so at 1.05 the face
            // is only 0.197 out; the red boards reach 0.22 and the gold 0.23, and so both stay
            // visible.
            plain.Lathe(foot, [new(0.31f, 0.3f), new(0.25f, 1.7f), new(0.36f, 1.74f), new(0.36f, 1.84f), new(0, 1.84f)], 4, Colours.Stone, crisp: true, turn: MathF.PI / 4);
            // The same sign on each face, as one comes from both sides.
            for (var face = 0; face < 4; face++)
            {
                var (sin, cos) = MathF.SinCos(face * MathF.PI / 2);
                plain.Box(foot + new Vector3(sin * 0.195f, 1.05f, cos * 0.195f), new Vector3(0.2f, 0.86f, 0.05f), Colours.Cinnabar, face * MathF.PI / 2);
                plain.Box(foot + new Vector3(sin * 0.205f, 1.05f, cos * 0.205f), new Vector3(0.07f, 0.62f, 0.05f), Colours.Gold, face * MathF.PI / 2);
            }
            Lantern.AddLotus(model, foot + new Vector3(0, 1.8f, 0), 1.3f);
        }
        model.Lamps.Add(new Vector3(0, 1.9f, 0.3f));
        return model;
    }

    public static Model Well()
    {
        var model = new Model();
        var plain = model.Plain;
        // Goes up the outside, over the rim and down to 0.3, where it ends on the axis and closes
        // the shaft.
        plain.Lathe(Vector3.Zero, [new(0.58f, 0), new(0.56f, 0.46f), new(0.6f, 0.5f), new(0.6f, 0.56f), new(0.42f, 0.56f), new(0.4f, 0.3f), new(0, 0.3f)], 10, Colours.DarkStone, crisp: true);
        for (var side = -1; side <= 1; side += 2)
            plain.Box(new Vector3(side * 0.62f, 0.8f, 0), new Vector3(0.09f, 1.6f, 0.09f), Colours.DarkWood);
        plain.Tube([new(-0.58f, 1.28f, 0, 0.055f), new(0.58f, 1.28f, 0, 0.055f)], 6, Colours.Wood);
        // The rope ends at 0.75, just inside the bucket, whose foot at 0.58 hangs clear of the rim
        // at 0.56.
        plain.Beam(new Vector3(0.1f, 1.25f, 0), new Vector3(0.1f, 0.75f, 0), 0.02f, 0.02f, Colours.Of("C9AE7C"));
        plain.Lathe(new Vector3(0.1f, 0.58f, 0), [new(0, 0), new(0.11f, 0), new(0.14f, 0.2f), new(0, 0.18f)], 8, Colours.Wood);
        new Roof(1.9f, 1.2f, 1.62f, 2.05f, 0.5f, Colours.Roof).AddTo(model);
        return model;
    }
}
