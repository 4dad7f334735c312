using System.Numerics;
using System.Text.Json.Nodes;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>
/// What somebody who lives on a land does all day. Every so many seconds he rests for a share of the time, and then moves so many times
/// to his second pose and back.
/// </summary>
record Habit(float Every, float Rest, int Times)
{
    /// <summary>Metres that it gets away from its place, in what share of the time, and how high it hops on its way.</summary>
    public float Reach { get; init; }

    public float Walk { get; init; } = 0.4f;

    public float Hop { get; init; }

    /// <summary>The second pose lies aside and above, not in front and above.</summary>
    public bool HasWings { get; init; }

    /// <param name="still">What of the body stays as it is.</param>
    /// <param name="moving">What moves.</param>
    /// <param name="second">Where it moves to.</param>
    public Model Of(SolidMesh still, SolidMesh moving, Func<Vector3, Vector3> second)
    {
        var model = new Model();
        var body = model[Paint()];
        foreach (var corner in still.Corners)
            // Only people have a face, in softer light.
            body.Add(corner with { Colour = corner.Colour with { W = 0 } });
        foreach (var corner in moving.Corners)
            body.Add(corner with { Colour = corner.Colour with { W = 0 }, Sway = SwayOf(second(corner.Position) - corner.Position) });
        body.Indices.AddRange(still.Indices);
        body.Indices.AddRange(moving.Indices.Select(index => still.Corners.Count + index));
        // Nobody draws them, but they tell how much room it needs.
        if (Reach > 0)
            for (var side = -1; side <= 1; side += 2)
                body.Add(new Vector3(side * Reach, 0, side * Reach), Vector3.UnitY, Vector4.Zero);
        return model;
    }

    public Vector2 SwayOf(Vector3 way) => HasWings ? new(-way.X, way.Y) : new(way.Y, way.Z);

    public Paint Paint(JsonObject? values = null)
    {
        values ??= [];
        var numbers = (JsonObject)(values["numbers"] ??= new JsonObject());
        numbers["every"] = Every;
        numbers["rest"] = Rest;
        numbers["times"] = Times;
        numbers["wings"] = HasWings ? 1 : 0;
        if (Reach > 0)
        {
            numbers["reach"] = Reach;
            numbers["walk"] = Walk;
            numbers["hop"] = Hop;
        }
        return new Paint(Reach > 0 ? "Paint/Roaming" : "Paint/Life", values);
    }
}
