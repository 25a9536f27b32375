/*
 * Draws each gun of GunShape.All as a flat picture seen from its left, without a depth buffer.
 * Take fits the box around all parts into the image, has AddFace collect the lit triangles that
 * face the viewer, sorts them and paints them in one call. Place drops X and maps Z and Y to
 * pixels.
 */
using System.Numerics;
using SkiaSharp;
using Vantor.Engine;
using static Vantor.Weapons.WeaponUI;

namespace Vantor.Content.Weapons;

/// <summary>Icons of the weapons from their left side, taken from the models themselves.</summary>
internal static class WeaponSprites
{
    private const int Width = 552, Height = 192; // the same for all, so that they can take each other's place
    private const float Sharpness = 6; // pixels in a unit

    private static readonly Vector3 _towardsLight = Vector3.Normalize(new(-0.5f, 0.8f, 0.25f));

    public static readonly Asset<List<WeaponSprite>> All = new(static () =>
        [.. GunShape.All.Select(static gun => new WeaponSprite(gun.Key, Take([.. gun.Value.Parts.Select(static part => part.Mesh.Value)])))]);

    private static ImageSprite Take(Mesh[] parts)
    {
        // Needs at least one part; starting from a real box keeps the origin out of it.
        var box = parts[0].Bounds;
        foreach (var part in parts) box = box.Encapsulate(part.Bounds.Min).Encapsulate(part.Bounds.Max);
        // The tighter side decides: 0.8 long and 0.25 high gives min(690, 768) = 690.
        var scale = MathF.Min(Width / box.Size.Z, Height / box.Size.Y);
        var faces = new List<(float Depth, SKPoint A, SKPoint B, SKPoint C, SKColor Color)>();
        foreach (var part in parts)
            for (var i = 0; i + 2 < part.Indices.Length; i += 3) AddFace(part, i);
        // Farthest first, so that nearer faces cover them; the viewer is at negative X.
        faces.Sort(static (one, other) => other.Depth.CompareTo(one.Depth));

        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles,
            [.. faces.SelectMany(static f => new[] { f.A, f.B, f.C })], [.. faces.SelectMany(static f => new[] { f.Color, f.Color, f.Color })]);
        using var paint = new SKPaint { IsAntialias = true };
        // Dst keeps the colours of the vertices over the paint's.
        surface.Canvas.DrawVertices(vertices, SKBlendMode.Dst, paint);
        return new ImageSprite(surface.Snapshot(), pixelsPerUnit: Sharpness);

        void AddFace(Mesh part, int start)
        {
            var (a, b, c) = (part.Indices[start], part.Indices[start + 1], part.Indices[start + 2]);
            var normal = part.Normals[a] + part.Normals[b] + part.Normals[c];
            // Faces turned to the right are hidden from this side.
            if (normal.X > 0) return;
            var finish = part.Finishes[a];
            // From 0.95 turned away from the light to 2.05 facing it; glowing parts ignore it.
            var light = finish.Glow > 0 ? 1 : 0.95f + 1.1f * MathF.Max(0, Vector3.Dot(Maths.Normalize(normal), _towardsLight));
            var color = Color.Lerp(finish.Color * light, Color.White, 0.12f); // dark grips must show on dark plates
            var depth = part.Vertices[a].X + part.Vertices[b].X + part.Vertices[c].X;
            faces.Add((depth, Place(part.Vertices[a]), Place(part.Vertices[b]), Place(part.Vertices[c]),
                new SKColor(Color.Byte(color.R), Color.Byte(color.G), Color.Byte(color.B))));
        }

        // Seen from the left, the barrel points to the left.
        SKPoint Place(Vector3 point) => new((box.Center.Z - point.Z) * scale + Width / 2f, (box.Center.Y - point.Y) * scale + Height / 2f);
    }
}
