using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>What all shaders know of the camera and the scene's light; the uniform block View of Shaders/view.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct ViewUniforms
{
    public Matrix4x4 ViewProjection;
    public Vector4 Eye, Pixels, Fog, FogBelow, Zenith, Sky, Horizon, SunGlow, SunDirection;
    public Vector4 KeyDirection, KeyLight, LightAbove, LightBelow, RimLight, Sheen;
    public Vector4 Lines, Lamps, LampColor, LampMirrored, Spot;

    public static ViewUniforms For(FrameBuffer buffer, in CameraView view, SceneLighting? around, CeilingLamps? lamps)
    {
        var block = new ViewUniforms
        {
            ViewProjection = view.ViewProjection,
            Eye = new Vector4(view.Eye, 0),
            Pixels = new Vector4(buffer.Width / 2f, buffer.Height / 2f, view.Zoom, 0),
            Zenith = new Vector4(0, 0, 0, 1),
        };
        if (around.IsAlive()) block.Take(around);
        if (Light.InForce is { } light) block.Take(light);
        if (lamps is { } known)
        {
            block.Lamps = new Vector4(known.Height, known.FromMiddle, known.HalfWidth, 0);
            block.LampColor = known.Color.ToVector();
            block.LampMirrored = known.Mirrored.ToVector();
        }
        return block;
    }

    /// <summary>
    /// For the view model everything is reckoned from the eye, as if the camera stood still at the
    /// middle of the world: so their light doesn't change as the player looks round.
    /// </summary>
    public static ViewUniforms ForViewModel(FrameBuffer buffer, in CameraView view, SceneLighting? around)
    {
        var block = For(buffer, view, around, null);
        block.ViewProjection = view.Projection;
        block.Eye = default;
        block.Fog.W = block.Spot.W = 0;
        if (!around.IsAlive()) return block;
        block.KeyDirection = new Vector4(Vector3.Normalize(around._heldKeyDirection), 0);
        block.KeyLight = new Vector4(around._heldKeyLight, 0);
        block.RimLight *= 0.25f;
        return block;
    }

    public readonly bool IsSameAs(in ViewUniforms other) =>
        MemoryMarshal.AsBytes(new ReadOnlySpan<ViewUniforms>(in this)).SequenceEqual(MemoryMarshal.AsBytes(new ReadOnlySpan<ViewUniforms>(in other)));

    private void Take(Light light)
    {
        KeyDirection = new Vector4(-light.Transform.Forward, MathF.Cos(float.DegreesToRadians(light.SpotAngle / 2)));
        KeyLight = new Vector4(light.Strength, 0);
        Spot = new Vector4(light.Transform.Position, light.Type == LightType.Spot ? light.Range : 0);
        (LightAbove, LightBelow) = (LightAbove * light.BounceIntensity, LightBelow * light.BounceIntensity);
    }

    private void Take(SceneLighting around)
    {
        Fog = around._fog.ToVector() with { W = around._fogDensity };
        FogBelow = around._fogBelow.ToVector() with { W = around._fogBelowSoon };
        Zenith = around._zenith.ToVector() with { W = around._maxFog };
        Sky = around._sky.ToVector();
        Horizon = around._horizon.ToVector();
        SunGlow = around._sunGlow.ToVector();
        SunDirection = new Vector4(Maths.Normalize(around._sunDirection), 0);
        KeyDirection = new Vector4(Maths.Normalize(around._keyDirection), 0);
        KeyLight = new Vector4(around._keyLight, 0);
        LightAbove = new Vector4(around._lightAbove, 0);
        LightBelow = new Vector4(around._lightBelow, 0);
        RimLight = new Vector4(around._rimLight, 0);
        Sheen = new Vector4(around._sheen, 0);
        Lines = around._lines.ToVector() with { W = around._lineHalfWidth };
    }
}

/// <summary>The uniform buffer that holds the block.</summary>
internal sealed class ViewBuffer
{
    private readonly GL _gl;
    private readonly uint _buffer;

    public ViewBuffer(GL gl)
    {
        _gl = gl;
        _buffer = gl.GenBuffer();
    }

    public void Send(in ViewUniforms block)
    {
        _gl.BindBuffer(BufferTargetARB.UniformBuffer, _buffer);
        _gl.BufferData(BufferTargetARB.UniformBuffer, new ReadOnlySpan<ViewUniforms>(in block), BufferUsageARB.StreamDraw);
        _gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, _buffer);
    }
}
