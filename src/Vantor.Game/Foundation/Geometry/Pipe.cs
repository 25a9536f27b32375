namespace Vantor.Foundation;

/// <summary>An upright hollow cylinder about the origin, whose wall lies inside its outer radius.</summary>
public readonly record struct Pipe(float OuterRadius, float Height, float Wall, int Sides)
{
    private const int Faces = 4;

    /// <summary>About so many metres lie between the grid lines, along and across.</summary>
    private const float GridStep = 2;

    /// <summary>
    /// Gives a mesh this shape, in the arrays it has if they fit: one that is reshaped in play keeps its memory and its buffers.
    /// </summary>
    /// <param name="gridLines">Strength of the grid on its top and inside. It holds from the first time that the mesh is written.</param>
    public Mesh WriteTo(Mesh mesh, float gridLines = 0)
    {
        var row = Sides + 1;
        if (mesh.Vertices.Length != 2 * Faces * row) Prepare(mesh, row, gridLines);

        var (inner, half) = (MathF.Max(0, OuterRadius - Wall), Height / 2);
        ReadOnlySpan<Vector2> corners = [new(OuterRadius, half), new(inner, half), new(inner, -half), new(OuterRadius, -half)];
        ReadOnlySpan<Vector2> facings = [Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY, Vector2.UnitX];
        var (vertices, normals, texture) = (mesh.Vertices, mesh.Normals, mesh.Texture);
        // Only lines that run along the seams of its sides are straight.
        var cells = Sides / MathF.Pow(2, MathF.Round(MathF.Log2(MathF.Max(1, Sides * GridStep / (MathF.PI * (OuterRadius + inner))))));
        for (var side = 0; side < row; side++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (side % Sides) / Sides);
            for (var edge = 0; edge < 2 * Faces; edge++)
            {
                var (corner, facing, index) = (corners[(edge + 1) / 2 % Faces], facings[edge / 2], edge * row + side);
                vertices[index] = new(sine * corner.X, corner.Y, cosine * corner.X);
                normals[index] = new(sine * facing.X, facing.Y, cosine * facing.X);
                texture[index] = new(cells * side / Sides, (corner.X - inner + corner.Y - half) / GridStep);
            }
        }
        mesh.Changed();
        return mesh;
    }

    private void Prepare(Mesh mesh, int row, float gridLines)
    {
        var count = 2 * Faces * row;
        var indices = new int[Faces * Sides * 6];
        for (var quad = 0; quad < Faces * Sides; quad++)
        {
            var first = quad / Sides * 2 * row + quad % Sides;
            ReadOnlySpan<int> triangles = [first, first + 1, first + row + 1, first, first + row + 1, first + row];
            triangles.CopyTo(indices.AsSpan(quad * 6));
        }
        (mesh.Vertices, mesh.Normals, mesh.Texture, mesh.Indices) = (new Vector3[count], new Vector3[count], new Vector2[count], indices);
        if (gridLines <= 0) return;

        var finishes = new Finish[count];
        for (var i = 0; i < count; i++) finishes[i] = Finish.Plain with { Gloss = 0, Lines = i < 4 * row ? gridLines : 0 };
        mesh.Finishes = finishes;
    }
}
