/*
 * Checks that a StillFigure freezes the pose of a skinned figure but follows its own node. Both
 * stand alike at first and must give the same rows; then the arm and the still node move apart,
 * and each figure may follow only its own.
 */
using System.Numerics;

namespace Engine.Tests.Drawing;

public class StillFigureTests : SceneTest
{
    [Fact]
    public void It_keeps_a_pose_and_stands_where_its_own_node_stands()
    {
        var model = new SceneObject("model") { Position = new Vector3(1, 0, 0), LocalAngles = new Vector3(0, 90, 0) };
        var arm = model.AddChild("arm");
        arm.LocalPosition = new Vector3(0, 2, 0);
        var mesh = new Mesh("body");
        mesh.Add(Vector3.Zero, Vector2.Zero, Tint.White);
        var figure = model.Add<SkinnedMeshRenderer>();
        figure.SetMesh(mesh, new Skin([Matrix4x4.Identity]), [arm]);

        var still = new SceneObject("still") { Position = new Vector3(1, 0, 0), LocalAngles = new Vector3(0, 90, 0) }.Add<StillFigure>();
        still.Take(figure, model);
        Assert.Equal(figure.Rows.ToArray(), still.Rows.ToArray(), Near);
        arm.LocalPosition = new Vector3(0, 5, 0);
        still.Node.Position = new Vector3(4, 1, 0);
        still.Node.LocalScale = new Vector3(2);
        Step();
        // The arm was 2 up when the pose was taken: 1 + 2 × 2 = 5 with the node's height and
        // scale. The figure itself follows the arm to 5.
        Assert.Equal(new Vector3(4, 5, 0), Place(still.Rows));
        Assert.Equal(new Vector3(1, 5, 0), Place(figure.Rows));

        static bool Near(Vector4 a, Vector4 b) => Vector4.Distance(a, b) < 1e-5f;
        // Each row keeps its part of the translation in W.
        static Vector3 Place(ReadOnlySpan<Vector4> rows) => new(MathF.Round(rows[0].W, 4), MathF.Round(rows[1].W, 4), MathF.Round(rows[2].W, 4));
    }
}
