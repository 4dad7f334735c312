using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Land;
using ContentBuilder.Land.Things;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>Somebody who is part of a land, so that nobody can talk to him. He moves from the beginning of his gesture to its end and back.</summary>
/// <param name="Dresses">The robe's colours that he is seen in.</param>
record Bystander(Person Person, Habit Habit, string[] Dresses, params Move[] Moves)
{
    /// <summary>Few enough for several in a view.</summary>
    const int Triangles = 600;

    /// <summary>What runs from his right hand from point to point, such as a rod and its line.</summary>
    public Strand[] Holds { get; init; } = [];

    /// <summary>What hangs at its end, as points around it with a radius each, and how flat it is.</summary>
    public (string Colour, float Flat, Vector4[] Points)[] Thing { get; init; } = [];

    /// <summary>
    /// What he wears on his head, ring by ring from below, as radius and height of its edges. Seen from above it is most of him, and as a
    /// part of his body it would have too few corners.
    /// </summary>
    public (string Colour, Vector2[] Profile)[] Hat { get; init; } = [];

    /// <summary>White lines on the ground before him, as x and z.</summary>
    public Vector2[][] Drawing { get; init; } = [];

    /// <summary>Carries him.</summary>
    public Beast? Mount { get; init; }

    readonly Lazy<SolidMesh> _body = new(() => new Sculptor(Person.Build(), "a bystander").Still(Triangles));

    public string Fingerprint()
    {
        var figure = Person.Build();
        return ContentBuilder.Fingerprint.Of(figure.Skeleton.Bones, figure.Skeleton.Moving.Select(figure.Stretch), figure.Parts, figure.Face, figure.Stance,
            Habit, Dresses, Moves, Holds, Thing.Select(static piece => (object)new object[] { piece.Colour, piece.Flat, piece.Points }),
            Hat.Select(static ring => (object)new object[] { ring.Colour, ring.Profile }), Drawing, Mount);
    }

    public Model Build(Random dice, string[] faces)
    {
        var figure = Person.Build();
        var gesture = new Gesture("", 1000, "", Moves);
        var (start, end) = (new Posed(figure, gesture, atEnd: false), new Posed(figure, gesture, atEnd: true));
        var model = new Model();
        var surface = model[Habit.Paint(faces.Length > 0 ? FaceCells.Values(faces, Person.Face) : null)];
        var (robe, dress) = (Tone.Of(Person.Robe), Tone.Of(Dresses[dice.Next(Dresses.Length)]));
        foreach (var corner in _body.Value.Corners)
            Pose(corner with { Colour = figure.Parts[corner.Part].Part.Colour == robe ? new Vector4(corner.Colour.AsVector3() * dress / robe, corner.Colour.W) : corner.Colour });
        surface.Indices.AddRange(_body.Value.Indices);

        var hat = new SolidMesh();
        foreach (var (colour, profile) in Hat)
            hat.Lathe(Vector3.Zero, profile, 12, Colours.Of(colour) with { W = 0 });
        var (first, head) = (surface.Corners.Count, new Bones().With(figure.Skeleton["Head"], 1));
        foreach (var corner in hat.Corners)
            Pose(corner with { Position = Vector3.Transform(corner.Position, figure.Stretch("Head")), Bones = head });
        surface.Indices.AddRange(hat.Indices.Select(index => first + index));

        var hand = Vector3.Transform(Belongings.Grip, figure.Stretch("Held"));
        Vector3 from = start.PlaceOf("Held", hand), way = end.PlaceOf("Held", hand) - from;
        foreach (var strand in Holds)
        {
            if (strand.Radius > 0)
            {
                var piece = new SolidMesh();
                piece.Tube([new(from, strand.Radius), new(strand.At, strand.Radius * 0.7f)], 3, Colours.Of(strand.Colour));
                var (near, nearWay) = (from, way);
                Add(piece, at => Vector3.DistanceSquared(at, near) < Vector3.DistanceSquared(at, strand.At) ? nearWay : strand.Way, strand.IsThread);
            }
            (from, way) = (strand.At, strand.Way);
        }
        foreach (var (colour, flat, points) in Thing)
        {
            var piece = new SolidMesh();
            piece.Tube([.. points.Select(point => point + new Vector4(from, 0))], 4, Colours.Of(colour), flat);
            Add(piece, _ => way);
        }
        if (Mount is not null)
        {
            var beast = new SolidMesh();
            Mount.Build(beast, beast);
            Add(beast, static _ => Vector3.Zero);
        }
        foreach (var line in Drawing)
            for (var i = 1; i < line.Length; i++)
                Scratch(line[i - 1], line[i]);
        return model;

        void Pose(in Corner corner)
        {
            var posed = start.Move(corner);
            surface.Add(posed with { Sway = Habit.SwayOf(end.Move(corner).Position - posed.Position) });
        }

        void Add(SolidMesh piece, Func<Vector3, Vector3> wayOf, bool isThread = false)
        {
            var part = isThread ? model[new Paint("Paint/Thread", Habit.Paint().Values)] : surface;
            var before = part.Corners.Count;
            foreach (var corner in piece.Corners)
                part.Add(corner with { Colour = corner.Colour with { W = 0 }, Sway = Habit.SwayOf(wayOf(corner.Position)) });
            part.Indices.AddRange(piece.Indices.Select(index => before + index));
        }

        void Scratch(Vector2 from, Vector2 to)
        {
            var ground = model[Paints.Litter];
            var along = 0.02f * Vector2.Normalize(to - from);
            Vector2 side = new(-along.Y, along.X);
            ground.Quad(Corner(from - along + side), Corner(from - along - side), Corner(to + along - side), Corner(to + along + side));

            int Corner(Vector2 at) => ground.Add(new(at.X, 0.012f, at.Y), Vector3.UnitY, Colours.Of("FBF7EA"));
        }
    }
}

/// <summary>A line to a place, and how far that place moves while the gesture lasts. Without a radius nothing is seen of the line.</summary>
record Strand(string Colour, float Radius, Vector3 At, Vector3 Way)
{
    public bool IsThread { get; init; }
}
