/*
 * Measures figures in the pose in which a gesture leaves them: a figure is built, a Posed takes it
 * to the gesture's end, and heights or distances are held against bounds. What somebody holds is
 * measured on the finished mesh instead, once with many triangles and once with few.
 */
using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Recipes;
using ContentBuilder.Shapes;

namespace ContentBuilder.Tests;

public sealed class FigureTests
{
    public static TheoryData<string> Pets => [.. Cast.Figures.Keys.Where(static path => path.StartsWith("Pet/", StringComparison.Ordinal))];

    [Theory]
    [MemberData(nameof(Pets))]
    public void A_fallen_pet_lies_on_the_ground_with_its_head(string path)
    {
        var figure = Cast.Figures[path]();
        var fallen = new Posed(figure, figure.Gestures.Single(static gesture => gesture.Name == "die"), atEnd: true);

        // These corners belong to the figure at rest, so each has to go through fallen.Move before
        // its height means anything.
        var head = SurfaceNet.Build(figure.Parts.Select(static part => part.Part).First(static part => part.IsHead), 0.05f);

        Assert.InRange(head.Corners.Min(corner => fallen.Move(corner).Position.Y), -0.03f, 0.3f);
    }

    /// <summary>Some hold their hands high from the start, and all lift them by as much when they talk.</summary>
    [Fact]
    public void A_lifted_hand_stays_out_of_the_head()
    {
        var figure = new Person("girl", "FBF0DC", "F6B7A2", "E2604F") { Stance = new(new(0.04f, 0.92f, 0.3f)) }.Build();
        var lifted = new Posed(figure, new Gesture("", 1000, "", new Move("LeftArm", By.TurnX, (0, 0), (1000, -44)), new Move("LeftHand", By.TurnX, (0, 0), (1000, -60))), atEnd: true);

        Assert.InRange(Vector3.Distance(lifted.PlaceOf("LeftHand", PersonBones.Hand), lifted.PlaceOf("Head", PersonBones.HeadCentre)), 0.3f, 0.5f);
    }

    /// <summary>Else lanterns hang in the air, and a bow is a stick.</summary>
    [Theory]
    [InlineData("common_16")]
    [InlineData("common_44")]
    public void What_somebody_holds_stays_whole_with_few_triangles(string name)
    {
        var figure = Cast.Figures["NPC/Common/" + name]();
        var sculptor = new Sculptor(figure, name);
        var (near, far) = (Lengths(14000), Lengths(600));

        Assert.NotEmpty(near);
        // A part that is gone from the far mesh counts as length 0 and fails, as 0 is below 0.75.
        Assert.All(near, part => Assert.InRange(far.GetValueOrDefault(part.Key) / part.Value, 0.75f, 1.1f));

        Dictionary<int, float> Lengths(int triangles)
        {
            var body = sculptor.Still(triangles);
            return body.Indices.Select(index => body.Corners[index]).Where(corner => corner.Bones.First == figure.Skeleton["Held"]).GroupBy(static corner => corner.Part)
                .ToDictionary(static part => part.Key, static part => Vector3.Distance(Reach(part, Vector3.Max), Reach(part, Vector3.Min)));
        }

        // Max and Min treat x, y and z separately, so they give opposite corners of the part's
        // box, and the length compared is its diagonal.
        static Vector3 Reach(IEnumerable<Corner> part, Func<Vector3, Vector3, Vector3> further) => part.Select(static corner => corner.Position).Aggregate(further);
    }
}
