/*
 * Turns a signed field over a square around the origin into polygons, and polygons into triangles.
 * Above samples the field at the corners of a grid, gathers whole rectangles and cut cells row by
 * row, and lets Clipper join them into larger outlines. Triangles takes such outlines and makes
 * its pieces all turn the same way. Nothing is kept from one call to the next.
 */
using System.Numerics;
using Clipper2Lib;

namespace ContentBuilder.Land;

/// <summary>Areas of a square land as polygons, and triangles that fill them.</summary>
static class Contours
{
    const double Cell = 0.5, Tolerance = 0.015;
    const int Decimals = 4;

    /// <summary>Everywhere the field is positive. Whole rows of cells are one rectangle, cells on the edge are cut.</summary>
    public static PathsD Above(float size, Func<Vector2, float> field)
    {
        var cells = (int)(size / Cell);
        var values = new float[(cells + 1) * (cells + 1)];
        // The field is called from several threads at once, so it must bear that. Each row writes
        // a stretch of its own, so the array needs no lock.
        Parallel.For(0, cells + 1, row =>
        {
            for (var column = 0; column <= cells; column++)
                values[row * (cells + 1) + column] = field(Point(column, row));
        });
        var pieces = new PathsD();
        for (var row = 0; row < cells; row++)
        {
            var start = -1;
            // Goes one step past the last cell, where inside counts as 0, so that a run reaching
            // the far edge is closed too.
            for (var column = 0; column <= cells; column++)
            {
                var inside = column < cells ? CornersInside(column, row) : 0;
                if (inside == 4)
                {
                    start = start < 0 ? column : start;
                    continue;
                }
                if (start >= 0)
                    pieces.Add([At(start, row), At(column, row), At(column, row + 1), At(start, row + 1)]);
                start = -1;
                if (inside > 0)
                    pieces.Add(Cut(column, row));
            }
        }
        return Clipper.SimplifyPaths(Clipper.Union(pieces, [], FillRule.NonZero, Decimals), Tolerance);

        Vector2 Point(int column, int row) => new((float)(column * Cell - size / 2), (float)(row * Cell - size / 2));

        PointD At(int column, int row) => new(column * Cell - size / 2, row * Cell - size / 2);

        float Value(int column, int row) => values[row * (cells + 1) + column];

        int CornersInside(int column, int row) =>
            Count(column, row) + Count(column + 1, row) + Count(column + 1, row + 1) + Count(column, row + 1);

        int Count(int column, int row) => Value(column, row) > 0 ? 1 : 0;

        PathD Cut(int column, int row)
        {
            // Where just two opposite corners are positive, the walk gives one six-sided piece
            // that joins them.
            ReadOnlySpan<(int X, int Y)> corners = [(column, row), (column + 1, row), (column + 1, row + 1), (column, row + 1)];
            var piece = new PathD();
            for (var i = 0; i < 4; i++)
            {
                var (from, to) = (corners[i], corners[(i + 1) % 4]);
                float a = Value(from.X, from.Y), b = Value(to.X, to.Y);
                if (a > 0)
                    piece.Add(At(from.X, from.Y));
                // The field changes sign along this side, so a - b can't be 0. With 3 at one end
                // and -1 at the other the share is 3 / 4, three quarters of the way.
                if (a > 0 != b > 0)
                    piece.Add(Between(At(from.X, from.Y), At(to.X, to.Y), a / (a - b)));
            }
            return piece;
        }
    }

    /// <summary>Fills an area; triangles are counter-clockwise when x points right and z up.</summary>
    public static IEnumerable<PathD> Triangles(PathsD area)
    {
        if (area.Count == 0)
            return [];
        var result = Clipper.Triangulate(area, Decimals, out var triangles);
        return result == TriangulateResult.success
            ? triangles.Select(static triangle => Clipper.IsPositive(triangle) ? triangle : Clipper.ReversePath(triangle))
            : throw new InvalidDataException($"the land can't be cut into triangles: {result}");
    }

    static PointD Between(PointD a, PointD b, double share) => new(a.x + (b.x - a.x) * share, a.y + (b.y - a.y) * share);
}
