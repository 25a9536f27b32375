using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws the capsules of meshes as impostors: a quad for each, on which the shader works out the round surface.</summary>
internal sealed class CapsulePass(GL gl)
{
    private const int Hit = 1;

    /// <summary>The radius in pixels at which the shader has let a thin one fade away.</summary>
    private const float Unseen = 0.6f;

    /// <summary>Up to so many pixels, those that one large triangle wastes cost less than a second triangle.</summary>
    private const float Small = 40;

    /// <summary>A hit lights the capsules whose middles are no more than so many metres farther or nearer.</summary>
    private const float FlashReach = 0.6f;

    private readonly ShaderVariants _shader = new(gl, "capsule", "HIT");
    private readonly QuadStream<Corner> _quads = new(gl,
        new VertexElement(3), new VertexElement(4), new VertexElement(4), new VertexElement(3), new VertexElement(3), new VertexElement(3), new VertexElement(3));
    private readonly Matrix4x4[] _places = new Matrix4x4[MeshRenderer.MaxJoints];
    private readonly List<(MeshCapsule Capsule, float Distance, int Model)> _placed = [];
    private readonly List<long> _order = [];

    /// <summary>From far to near: soft outlines need what is behind them to be there.</summary>
    public void Draw(DrawList list, FrameBuffer buffer)
    {
        if (list.Capsules.Count == 0) return;
        var pixel = 2 / (buffer.Height * list.View.Zoom);
        Place(list, pixel);
        if (_order.Count == 0) return;
        _order.Sort();
        PrepareState();
        (Vector4 Flash, Vector3 Emission) light = default;
        for (var i = _order.Count - 1; i >= 0; i--)
        {
            ref readonly var placed = ref CollectionsMarshal.AsSpan(_placed)[(int)_order[i]];
            var renderer = list.Capsules[placed.Model];
            var material = renderer.Material;
            // A flash is kept for the capsules of others between, since every change of shader is dear.
            var flash = IsLit(placed.Distance, light.Flash, list.View.Eye) ? light.Flash : default;
            if (IsLit(placed.Distance, material[MaterialValue.Flash], list.View.Eye)) flash = material[MaterialValue.Flash];
            var own = (flash, material.AddedLight);
            if (own != light && i < _order.Count - 1) Flush(light.Flash, light.Emission);
            light = own;

            // Lighting is done in linear space, with a gamma of 2.
            var (color, tint) = (placed.Capsule.Finish.Color.ToVector().AsVector3(), material[MaterialValue.Color].AsVector3());
            Add(placed.Capsule, color * color * Vector3.Lerp(Vector3.One, tint * tint, placed.Capsule.Finish.Tint) * renderer.BakedLight, list, pixel);
        }
        Flush(light.Flash, light.Emission);
    }

    /// <summary>Draws a quad that covers nothing with each shader, one with each step.</summary>
    public IEnumerable<Action> WarmUp()
    {
        foreach (var emission in new[] { Vector3.Zero, Vector3.One })
            yield return () =>
            {
                PrepareState();
                _quads.Add(default, default, default, default);
                Flush(default, emission);
            };
    }

    private static bool IsLit(float distance, Vector4 flash, Vector3 eye) =>
        flash.W > 0 && MathF.Abs(Vector3.Distance(flash.AsVector3(), eye) - distance) < FlashReach;

    private void PrepareState()
    {
        gl.Enable(EnableCap.Blend);
        gl.DepthMask(true);
        gl.Disable(EnableCap.CullFace);
    }

    private void Flush(Vector4 flash, Vector3 emission)
    {
        var program = _shader.With(flash == default && emission == default ? 0 : Hit);
        program.Use();
        program.Set("flash", flash);
        program.Set("emission", emission);
        _quads.Draw();
    }

    /// <summary>Reckons their places from the eye, and leaves out those that are too thin or out of view.</summary>
    /// <param name="pixel">Metres that a pixel covers at a distance of 1.</param>
    private void Place(DrawList list, float pixel)
    {
        _placed.Clear();
        _order.Clear();
        for (var model = 0; model < list.Capsules.Count; model++)
        {
            var renderer = list.Capsules[model];
            var joints = renderer.CopyPlaces(_places);
            for (var i = 0; i < joints; i++) _places[i].Translation -= list.View.Eye;
            foreach (ref readonly var capsule in renderer.Mesh!.Capsules.AsSpan())
            {
                var placed = capsule.Transform(_places[capsule.Joint]);
                var middle = (placed.From + placed.To) / 2;
                var (distance, thickness) = (middle.Length(), MathF.Max(placed.Radius, placed.EndRadius));
                if (thickness <= Unseen * pixel * distance || distance == 0) continue;
                if (!list.View.Sees(list.View.Eye + middle, Vector3.Distance(middle, placed.To) + thickness)) continue;
                // Positive numbers have the order of their bits.
                _order.Add((long)BitConverter.SingleToInt32Bits(distance) << 32 | (uint)_placed.Count);
                _placed.Add((placed, distance, model));
            }
        }
    }

    /// <summary>The quad stands in the capsule's middle and faces the eye; Shaders/capsule.vert tells what it carries.</summary>
    private void Add(in MeshCapsule capsule, Vector3 surface, DrawList list, float pixel)
    {
        var middle = (capsule.From + capsule.To) / 2;
        var distance = middle.Length();
        var ahead = middle / distance;
        var (thick, thin) = (new BallImage(capsule.From, capsule.Radius, ahead), new BallImage(capsule.To, capsule.EndRadius, ahead));
        if (thick.Radius < thin.Radius) (thick, thin) = (thin, thick);
        var way = (thin.Center - thick.Center) / thick.Radius;
        var (length, growth) = (way.Length(), thin.Radius / thick.Radius - 1);
        var along = length > 1e-3f ? way / length : Vector3.Normalize(Vector3.Cross(ahead, MathF.Abs(ahead.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var aside = Vector3.Cross(ahead, along);

        // Looked at along its axis, the thick end hides all that is behind it, or lies round what is before it.
        const float least = 1e-4f;
        var (spread, away) = (length * length - growth * growth, 2 * (thick.Nearness - thin.Nearness) / ((thick.Nearness + thin.Nearness) * thick.Radius));
        var cone = spread < least && away > -least
            ? default
            : new Vector4(length, growth, 1 / (MathF.Abs(spread) < least ? least : spread), away / MathF.Sqrt(MathF.Max(spread + away * away, least)));

        var pixels = thick.Radius / pixel;
        var corner = new Corner(
            default, default, cone, new(thick.Nearness * distance, (thin.Nearness - thick.Nearness) * distance, thick.Radius),
            surface, OnQuad(list.TowardsLight), OnQuad(Vector3.UnitY));
        var (origin, unit, glow) = (list.View.Eye + thick.Center * distance, thick.Radius * distance, capsule.Finish.Glow);
        var margin = 0.5f / pixels;
        var (back, front) = (-1 - margin, MathF.Max(1, cone.X + 1 + cone.Y) + margin);
        // The sides of a long one follow its taper.
        var slope = cone.X > 1.5f ? cone.Y / MathF.Sqrt(spread) : 0;
        var side = MathF.Sqrt(1 + slope * slope) * (1 + margin);
        var (backSide, frontSide) = (side + slope * back, side + slope * front);
        if ((front - back) * (backSide + frontSide) * pixels * pixels > Small)
        {
            _quads.Add(At(back, backSide), At(front, frontSide), At(front, -frontSide), At(back, -backSide));
            return;
        }
        var tip = At(front + (front - back) * frontSide / backSide, 0);
        _quads.Add(At(back, backSide + frontSide), tip, tip, At(back, -backSide - frontSide));

        Vector3 OnQuad(Vector3 direction) => new(Vector3.Dot(direction, along), Vector3.Dot(direction, aside), -Vector3.Dot(direction, ahead));

        Corner At(float x, float y) => corner with { Position = origin + (along * x + aside * y) * unit, OnQuad = new(x, y, pixels, glow) };
    }

    /// <summary>A ball as it shows on a plane one metre ahead of the eye. Off the middle that is an ellipse, but hardly so for a limb's end.</summary>
    private readonly struct BallImage
    {
        /// <summary>A ball that comes nearer to the eye than this is kept there.</summary>
        private const float Nearest = 0.05f;

        public BallImage(Vector3 center, float radius, Vector3 ahead)
        {
            var depth = Vector3.Dot(center, ahead);
            var aside = center - ahead * depth;
            depth = MathF.Max(depth, radius + Nearest);
            var tangent = depth * depth - radius * radius;
            Nearness = depth / tangent;
            Center = ahead + aside * Nearness;
            Radius = radius / MathF.Sqrt(tangent);
        }

        public Vector3 Center { get; }
        public float Radius { get; }

        /// <summary>One over the depth of its outline.</summary>
        public float Nearness { get; }
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Corner(Vector3 Position, Vector4 OnQuad, Vector4 Cone, Vector3 Nearness, Vector3 Color, Vector3 Key, Vector3 Up);
}
