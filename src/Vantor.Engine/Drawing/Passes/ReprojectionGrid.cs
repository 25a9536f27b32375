using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>
/// A grid over a cached image that knows the depth of what it shows. When the thing moves a little, each part of the
/// image moves as far as its distance demands: near parts more than far ones.
/// </summary>
internal sealed class ReprojectionGrid
{
    private const int Columns = 16, Rows = 10;
    private const int Margin = 3;

    /// <summary>How far the image goes on beyond the screen, in heights of the screen: what sways shows its other end.</summary>
    private const float Beyond = 0.12f;

    private readonly float[] _nearest = new float[(Columns + 1) * (Rows + 1)];
    private readonly float[] _depths = new float[(Columns + 1) * (Rows + 1)];
    private readonly BlitVertex[] _corners = new BlitVertex[(Columns + 1) * (Rows + 1)];
    private Matrix4x4 _projection;
    private Vector2 _screen;

    /// <summary>The part of the screen that the image covers, in pixels from the bottom left.</summary>
    public Rect Area { get; private set; }

    /// <summary>Size of the texture that holds the image; it may be larger than the area.</summary>
    public Vector2 TextureSize { get; set; }

    public static (int Columns, int Rows) Cells => (Columns, Rows);

    /// <summary>Finds the area that things cover on the screen, and how far away they are in each part of it.</summary>
    /// <remarks>It looks at every vertex in the very frame in which a game begins: it must be quick the first time.</remarks>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Measure(List<ViewModelPart> things, in CameraView view, Vector2 screen)
    {
        (_projection, _screen) = (view.Projection, screen);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var thing in things)
            foreach (var vertex in thing.Mesh.Vertices)
                if (Project(Vector3.Transform(vertex, thing.Place), out var pixel)) (min, max) = (Vector2.Min(min, pixel), Vector2.Max(max, pixel));
        var beyond = new Vector2(MathF.Round(screen.Y * Beyond));
        min = Vector2.Clamp(new Vector2(MathF.Floor(min.X), MathF.Floor(min.Y)) - new Vector2(Margin), -beyond, screen);
        max = Vector2.Clamp(new Vector2(MathF.Ceiling(max.X), MathF.Ceiling(max.Y)) + new Vector2(Margin), min + Vector2.One, screen + beyond);
        Area = new Rect(min, max - min);

        Array.Fill(_nearest, float.MaxValue);
        foreach (var thing in things)
            foreach (var vertex in thing.Mesh.Vertices)
            {
                var place = Vector3.Transform(vertex, thing.Place);
                if (!Project(place, out var pixel)) continue;
                var cell = (pixel - min) / Area.Size * new Vector2(Columns, Rows);
                if (cell.X < 0 || cell.Y < 0 || cell.X > Columns || cell.Y > Rows) continue;
                ref var nearest = ref _nearest[CornerAt((int)MathF.Round(cell.X), (int)MathF.Round(cell.Y))];
                nearest = MathF.Min(nearest, place.Z);
            }
        FitPlane();
    }

    /// <summary>The projection that shows exactly the texture's part of the screen.</summary>
    public Matrix4x4 Crop(in Matrix4x4 projection)
    {
        var scale = _screen / TextureSize;
        var shift = (_screen - 2 * Area.Position) / TextureSize - Vector2.One;
        return projection * new Matrix4x4(scale.X, 0, 0, 0, 0, scale.Y, 0, 0, 0, 0, 1, 0, shift.X, shift.Y, 0, 1);
    }

    /// <summary>The grid's corners after a movement of the thing, row by row from the bottom left.</summary>
    public ReadOnlySpan<BlitVertex> Bend(in Matrix4x4 movement)
    {
        for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                var corner = row * (Columns + 1) + column;
                var inArea = new Vector2(column / (float)Columns, row / (float)Rows) * Area.Size;
                var pixel = Area.Position + inArea;
                if (!movement.IsIdentity)
                {
                    var depth = _depths[corner];
                    var place = new Vector3(
                        (pixel.X / _screen.X * 2 - 1) * depth / _projection.M11, (pixel.Y / _screen.Y * 2 - 1) * depth / _projection.M22, depth);
                    Project(Vector3.Transform(place, movement), out pixel);
                }
                _corners[corner] = new BlitVertex(pixel / _screen * 2 - Vector2.One, inArea / TextureSize);
            }
        return _corners;
    }

    /// <summary>
    /// Lays one plane through all that was seen. Its bend is that of a stiff thing; distances of their own for each part
    /// would make straight edges waver. On a plane the inverse of the distance grows evenly over the image.
    /// </summary>
    private void FitPlane()
    {
        var (count, sum, across, up) = (0, 0f, Vector2.Zero, Vector2.Zero);
        var (sumX, sumY, product) = (0f, 0f, 0f);
        for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                var depth = _nearest[CornerAt(column, row)];
                if (depth == float.MaxValue) continue;
                var (x, y, value) = (column / (float)Columns - 0.5f, row / (float)Rows - 0.5f, 1 / depth);
                count++;
                sum += value;
                (sumX, sumY, product) = (sumX + x, sumY + y, product + x * y);
                across += new Vector2(x * x, x * value);
                up += new Vector2(y * y, y * value);
            }
        if (count == 0) return;
        // Least squares about the middle of what was seen.
        var (middleX, middleY, middle) = (sumX / count, sumY / count, sum / count);
        var (xx, yy, xy) = (across.X - sumX * middleX, up.X - sumY * middleY, product - sumX * middleY);
        var (xv, yv) = (across.Y - sumX * middle, up.Y - sumY * middle);
        var determinant = xx * yy - xy * xy;
        var slope = determinant > 1e-5f ? new Vector2(xv * yy - yv * xy, yv * xx - xv * xy) / determinant : Vector2.Zero;
        for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                var inverse = middle + slope.X * (column / (float)Columns - 0.5f - middleX) + slope.Y * (row / (float)Rows - 0.5f - middleY);
                _depths[CornerAt(column, row)] = 1 / MathF.Max(inverse, middle * 0.25f);
            }
    }

    private static int CornerAt(int column, int row) => row * (Columns + 1) + column;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Project(Vector3 place, out Vector2 pixel)
    {
        var depth = MathF.Max(place.Z, 0.01f);
        pixel = (new Vector2(place.X * _projection.M11, place.Y * _projection.M22) / depth + Vector2.One) / 2 * _screen;
        return place.Z > 0.01f;
    }
}
