using System.Numerics;

namespace Game.Battle;

/// <summary>Shows a share of its picture, clockwise from the top: a picture of a ring makes a ring that fills.</summary>
public sealed class CircleProgressBar : Component
{
    /// <summary>Of a full turn.</summary>
    const int LeastElements = 3;

    public int elements { get; set; } = 8;

    /// <summary>Half the width and height of the picture.</summary>
    public float radius { get; set; } = 50;

    /// <summary>The point of the picture in the middle.</summary>
    public Vector2 uv1 { get; set; } = new(0.5f);

    /// <summary>From 0 to 1; <see cref="RecalculateMesh"/> shows it.</summary>
    public float percent { get; set; }

    public void RecalculateMesh()
    {
        percent = Math.Clamp(percent, 0, 1);
        if (elements < LeastElements)
        {
            Log.Warning("Number of elements can't be < 3");
            elements = LeastElements;
        }
        var mesh = Node.GetOrAdd<MeshRenderer>().OwnMesh;
        mesh.Clear();
        mesh.Add(Vector3.Zero, uv1, Tint.White);
        var (angle, step) = (360 * percent, 360f / elements);
        var count = (int)(angle / step);
        for (var i = 0; i <= count; i++)
            AddEdge(i * step);
        if (angle > count * step)
            AddEdge(angle);
        mesh.RecalculateBounds();

        // The fill reaches to the edge of the square around the circle.
        void AddEdge(float degrees)
        {
            var (sine, cosine) = MathF.SinCos(degrees * MathF.PI / 180);
            var point = Vector2.Clamp(new Vector2(sine, cosine) * 2 * radius, new Vector2(-radius), new Vector2(radius));
            var vertex = mesh.Add(new Vector3(point, 0), point / (2 * radius) + new Vector2(0.5f), Tint.White);
            if (vertex > 1)
                mesh.AddTriangle(0, vertex - 1, vertex);
        }
    }
}
