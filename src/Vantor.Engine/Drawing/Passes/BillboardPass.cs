/*
 * Builds quads on the CPU for flat spots and for balls, and sends each kind through its own stream
 * and shader. Spots bring their own axes, while balls are turned towards the eye and carry the
 * light direction in the quad's axes. Blend, depth and culling state must be set by the caller.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws billboards, decals and sphere impostors: quads that are built anew in every frame.</summary>
internal sealed class BillboardPass(GL gl)
{
    private readonly ShaderVariants _spotShader = new(gl, "soft");
    private readonly ShaderVariants _ballShader = new(gl, "ball");
    /// <summary>
    /// The elements here and in the next stream must follow the field order of SpotCorner (3, 4, 4
    /// floats) and BallCorner (3, 2, 4, 4, 3).
    /// </summary>
    private readonly QuadStream<SpotCorner> _spots = new(gl, new VertexElement(3), new VertexElement(4), new VertexElement(4));
    private readonly QuadStream<BallCorner> _balls = new(gl, new VertexElement(3), new VertexElement(2), new VertexElement(4), new VertexElement(4), new VertexElement(3));

    public void Draw(List<SpotDraw> spots)
    {
        if (spots.Count == 0) return;
        foreach (ref readonly var spot in CollectionsMarshal.AsSpan(spots))
            _spots.Add(new(spot, -1, -1), new(spot, 1, -1), new(spot, 1, 1), new(spot, -1, 1));
        _spotShader.Plain.Use();
        _spots.Draw();
    }

    public void Draw(List<BallDraw> balls, in CameraView view, Vector3 towardsLight)
    {
        if (balls.Count == 0) return;
        foreach (ref readonly var ball in CollectionsMarshal.AsSpan(balls)) Add(ball, view.Eye, towardsLight);
        _ballShader.Plain.Use();
        _balls.Draw();
    }

    private void Add(in BallDraw ball, Vector3 eye, Vector3 towardsLight)
    {
        // The outline of a sphere is a circle nearer to the eye than its middle, and a little smaller.
        var towardsEye = (eye - ball.Center) / ball.Distance;
        var across = Vector3.Cross(Vector3.UnitY, towardsEye);
        // Straight above or below the eye the cross product shrinks to nothing and can't be
        // normalized, so a fixed axis steps in.
        across = across.LengthSquared() > 1e-6f ? Vector3.Normalize(across) : Vector3.UnitX;
        var up = Vector3.Cross(towardsEye, across);
        var nearness = ball.Radius / ball.Distance;
        // With radius 1 and distance 2, nearness is 0.5: the circle lies 0.5 nearer to the eye and
        // has a radius of 0.866. This holds only while the eye is outside the ball.
        var middle = ball.Center + towardsEye * (ball.Radius * nearness);
        var radius = ball.Radius * MathF.Sqrt(1 - nearness * nearness);
        // The light in the quad's own axes: right, up and towards the eye.
        var light = new Vector3(Vector3.Dot(across, towardsLight), Vector3.Dot(up, towardsLight), Vector3.Dot(towardsEye, towardsLight));
        var (tint, emission) = (ball.Material[MaterialValue.Color], new Vector4(ball.Material.AddedLight, ball.Material[MaterialValue.Dissolve].X));
        _balls.Add(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));

        // The quad is a little larger than the circle, so that its last pixel can fade.
        BallCorner Corner(float x, float y)
        {
            // The enlarged corner is also passed on, so length 1 still marks the circle's rim and
            // the quad's edge lies at 1.06.
            var corner = new Vector2(x, y) * 1.06f;
            return new BallCorner(middle + (across * corner.X + up * corner.Y) * radius, corner, tint, emission, light);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct SpotCorner(in SpotDraw spot, float x, float y)
    {
        private readonly Vector3 _position = spot.Center + spot.Across * x + spot.Up * y;
        /// <summary>
        /// The sign of the third value tells the shape: a core of 0.4 is sent as -0.4 for a round
        /// spot and as 0.4 otherwise.
        /// </summary>
        private readonly Vector4 _place = new(x, y, spot.IsRound ? -spot.Core.X : spot.Core.X, spot.Core.Y);
        private readonly Vector4 _tint = spot.Tint.ToVector();
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct BallCorner(Vector3 Position, Vector2 Corner, Vector4 Tint, Vector4 Emission, Vector3 Light);
}
