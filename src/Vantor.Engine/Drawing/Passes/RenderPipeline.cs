/*
 * Renders the cameras of one target in ascending order, each through a fixed sequence of passes
 * that share one draw list and one view buffer. For each camera the list is filled and the GL
 * state reset before anything is drawn; cameras that carry their own light take a short path
 * through the view model pass instead. The passes rely on state left by the ones before them, so
 * their order matters beyond what covers what. Shader warm-up runs as a series of small steps,
 * either one at a time from outside or all that remain after a camera's drawing.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>The forward renderer: runs the passes for each camera.</summary>
internal sealed class RenderPipeline
{
    private readonly GL _gl;
    private readonly DrawList _list = new();
    private readonly List<Camera> _cameras = [];
    private readonly ViewBuffer _viewBuffer;
    private readonly SceneryPass _scenery;
    private readonly SkyPass _sky;
    private readonly ModelPass _models;
    private readonly CapsulePass _capsules;
    private readonly BillboardPass _spots;
    private readonly RibbonPass _ribbons;
    private readonly ViewModelPass _hands;
    private GizmoPass? _gizmos;
    /// <summary>
    /// The quality for which warm-up was last begun. It stays set when the steps run out and the
    /// enumerator becomes null, which keeps them from starting over.
    /// </summary>
    private Quality? _warmedUp;
    private IEnumerator<Action>? _warmUp;

    public RenderPipeline(GL gl, BakeCache cache)
    {
        _gl = gl;
        _viewBuffer = new ViewBuffer(gl);
        _ribbons = new RibbonPass(gl);
        _scenery = new SceneryPass(gl, cache, _ribbons);
        _sky = new SkyPass(gl);
        _models = new ModelPass(gl, cache);
        _capsules = new CapsulePass(gl);
        _spots = new BillboardPass(gl);
        _hands = new ViewModelPass(gl, _models, _viewBuffer);
    }

    /// <summary>Draws what the cameras of one target see, or those of the screen.</summary>
    public void DrawCameras(CameraTexture? target, FrameBuffer buffer, Quality quality)
    {
        _cameras.Clear();
        foreach (var camera in EnabledComponents<Camera>.All)
            if (camera.Target == target) _cameras.Add(camera);
        // The sort is not stable, so cameras with equal order may be drawn in either sequence.
        _cameras.Sort(static (a, b) => a.Order.CompareTo(b.Order));

        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer.Number);
        _gl.Viewport(0, 0, (uint)buffer.Width, (uint)buffer.Height);
        // No camera will clear the buffer in this case, so it is made opaque black here rather
        // than keeping old content.
        if (_cameras.Count == 0)
        {
            _gl.ClearColor(0, 0, 0, 1);
            _gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        foreach (var camera in _cameras) Draw(camera, quality, buffer);
    }

    /// <summary>The order is that of what covers what: ground first, bright things last.</summary>
    private void Draw(Camera camera, Quality quality, FrameBuffer buffer)
    {
        var around = SceneLighting.InForce;
        var model = FindScenery(camera);
        _list.Fill(camera, quality, model);
        // This must precede the clear, which obeys the depth, stencil and colour masks and the
        // scissor test. The last pass of an earlier camera leaves depth writes off, and the depth
        // buffer would then stay uncleared.
        PrepareState();
        if (camera.CarriesLight)
        {
            _hands.Draw(camera, _list, quality, around, buffer);
            DrawFire(camera, around, buffer);
            return;
        }
        Clear(camera, around);
        // The passes below read the view from here. It is sent for each camera anew, also because
        // warm-up leaves an empty view behind.
        _viewBuffer.Send(ViewUniforms.For(buffer, _list.View, around, model?.CeilingLamps));
        DrawGround(camera, quality, around);
        if (_list.Capsules.Count > 0) StartRasterizing();
        _capsules.Draw(_list, buffer);
        _models.Draw(_list.Models, quality);
        _models.DrawPanes(_list.Panes, quality);
        DrawLights();
        if (Run.Current.Gizmos is { } overlay && camera == Camera.Main) (_gizmos ??= new GizmoPass(_gl, _ribbons)).Draw(overlay);
        // Comes last because the steps replace the view and alter the state. Once nothing is left,
        // this is a single call that returns false, until the quality changes.
        while (WarmUpNext(quality, buffer)) { }
    }

    private void DrawGround(Camera camera, Quality quality, SceneLighting? around)
    {
        foreach (var scenery in EnabledComponents<Scenery>.All)
            if (Layers.Contains(camera.LayerMask, scenery.Object.Layer)) _scenery.Draw(scenery.Model, _list.View, quality);
        _models.Draw(_list.Floors, quality);
        _gl.Disable(EnableCap.Blend);
        _gl.Disable(EnableCap.CullFace);
        // The sky follows the solid ground and precedes the lines and spots, which blend over what
        // is already there.
        if (around.IsAlive() && around._hasSky) _sky.Draw();
        StartRasterizing();

        _gl.Enable(EnableCap.Blend);
        // Blended things are still tested against depth but do not write it, so they cannot cut
        // holes into one another.
        _gl.DepthMask(false);
        foreach (var scenery in EnabledComponents<Scenery>.All)
            if (Layers.Contains(camera.LayerMask, scenery.Object.Layer)) _scenery.DrawLines(scenery.Model, _list.View, quality);
        _spots.Draw(_list.Ground);
        DrawMirrored();
    }

    /// <summary>A software driver's threads rest until they are handed a batch. So they fill its pixels while this one prepares the next.</summary>
    private void StartRasterizing()
    {
        if (!Screen.HasGraphicsCard) _gl.Flush();
    }

    /// <summary>What the floor mirrors lies behind it, and shows only in the floor itself.</summary>
    private void DrawMirrored()
    {
        if (_list.Mirrored.Count == 0) return;
        _gl.Enable(EnableCap.StencilTest);
        // Only pixels whose stencil holds the mirror mark pass; the second use of the mark is the
        // mask, so other bits are ignored.
        _gl.StencilFunc(StencilFunction.Equal, SceneryPass.MirrorMark, SceneryPass.MirrorMark);
        _gl.StencilOp(StencilOp.Keep, StencilOp.Keep, StencilOp.Keep);
        // Reversed so that only what lies behind the stored depth of the floor is drawn. The usual
        // comparison is restored below, since the later passes count on it.
        _gl.DepthFunc(DepthFunction.Greater);
        _spots.Draw(_list.Mirrored);
        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.Disable(EnableCap.StencilTest);
    }

    private void DrawLights()
    {
        _gl.DepthMask(false);
        _gl.Disable(EnableCap.CullFace);
        _ribbons.Draw(_list.Ribbons);
        _spots.Draw(_list.Air);
        _spots.Draw(_list.Balls, _list.View, _list.TowardsLight);
    }

    /// <summary>The light at the muzzle lies over the weapon, which may be a cached texture without depth.</summary>
    private void DrawFire(Camera camera, SceneLighting? around, FrameBuffer buffer)
    {
        if (_list.Air.Count == 0 || camera.Opacity <= 0) return;
        // Replaces the view that the weapon was drawn with: no fog and no ceiling lamps.
        _viewBuffer.Send(ViewUniforms.For(buffer, _list.View, around, null) with { Fog = default });
        _gl.Enable(EnableCap.Blend);
        _gl.Disable(EnableCap.DepthTest);
        _gl.DepthMask(false);
        _gl.Disable(EnableCap.CullFace);
        _spots.Draw(_list.Air);
    }

    /// <summary>
    /// Shader warm-up: draws one unseen thing of a kind that will be needed: the driver takes its time when it first meets a
    /// shader. While pages cover the world there is time for it; the first frame of a level does what is left.
    /// </summary>
    /// <returns>Whether there was anything left to do.</returns>
    public bool WarmUpNext(Quality quality, FrameBuffer buffer)
    {
        // A new quality drops any unfinished steps and begins again, as it can call for other
        // shader variants.
        if (_warmedUp != quality) (_warmedUp, _warmUp) = (quality, WarmUp(quality, buffer).GetEnumerator());
        if (_warmUp is null) return false;
        if (!_warmUp.MoveNext())
        {
            _warmUp = null;
            return false;
        }
        // Repeated for every step, since a step may leave depth testing or culling off for the
        // next.
        PrepareState();
        // Through an empty view everything shrinks to nothing.
        _viewBuffer.Send(default);
        _warmUp.Current();
        return true;
    }

    private IEnumerable<Action> WarmUp(Quality quality, FrameBuffer buffer)
    {
        // Runs lazily: each action is made when the step before it is done, and it draws only when
        // WarmUpNext invokes it.
        foreach (var draw in _scenery.WarmUp(quality)) yield return draw;
        foreach (var draw in _models.WarmUp(quality, Enum.GetValues<ShadingModel>())) yield return draw;
        foreach (var draw in _capsules.WarmUp()) yield return draw;
        yield return () =>
        {
            _gl.Disable(EnableCap.CullFace);
            _sky.Draw();
        };
        yield return () => DrawOver(() => _spots.Draw([new SpotDraw()]));
        yield return () => DrawOver(() => _spots.Draw([new BallDraw(default, 0.1f, new Material(), 1)], _list.View, Vector3.UnitY));
        yield return () => DrawOver(() => _ribbons.Draw([new RibbonDraw()]));
        yield return () =>
        {
            // The same spots once more without depth testing, the state in which DrawFire draws
            // them.
            _gl.Disable(EnableCap.DepthTest);
            DrawOver(() => _spots.Draw([new SpotDraw()]));
        };
        yield return () => _hands.WarmUp(quality, buffer);
    }

    private void DrawOver(Action draw)
    {
        // Matches the state in which DrawLights draws spots and ribbons.
        _gl.Enable(EnableCap.Blend);
        _gl.DepthMask(false);
        _gl.Disable(EnableCap.CullFace);
        draw();
    }

    private SceneryModel? FindScenery(Camera camera)
    {
        // If several sceneries share a layer with the camera, the first one supplies the ceiling
        // lamps and the model for the draw list, though DrawGround draws them all.
        foreach (var scenery in EnabledComponents<Scenery>.All)
            if (Layers.Contains(camera.LayerMask, scenery.Object.Layer)) return scenery.Model;
        return null;
    }

    /// <summary>Skia and whoever else drew leave their own state behind.</summary>
    private void PrepareState()
    {
        _gl.Enable(EnableCap.DepthTest);
        _gl.DepthFunc(DepthFunction.Lequal);
        _gl.DepthMask(true);
        _gl.Enable(EnableCap.CullFace);
        _gl.CullFace(TriangleFace.Back);
        _gl.FrontFace(FrontFaceDirection.CW);
        _gl.Disable(EnableCap.Blend);
        // Colours are expected to be multiplied by their alpha already. A source of 0.3 with alpha
        // 0 over 0.5 gives 0.8, pure added light; with alpha 1 it replaces what was there.
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        _gl.Disable(EnableCap.StencilTest);
        _gl.StencilMask(255);
        _gl.Disable(EnableCap.ScissorTest);
        _gl.ColorMask(true, true, true, true);
        _gl.Enable(EnableCap.Multisample);
    }

    private void Clear(Camera camera, SceneLighting? around)
    {
        // Depth and stencil start afresh for every camera that comes here, even one that keeps the
        // colours of those below it, so earlier cameras cannot hide its things.
        var parts = ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
        if (camera.Background != CameraBackground.LowerCameras) parts |= ClearBufferMask.ColorBufferBit;
        // Alpha 0 leaves the background transparent; the fog colour is opaque.
        if (camera.Background == CameraBackground.Clear || !around.IsAlive()) _gl.ClearColor(0, 0, 0, 0);
        else _gl.ClearColor(around._fog.R, around._fog.G, around._fog.B, 1);
        _gl.Clear(parts);
    }
}
