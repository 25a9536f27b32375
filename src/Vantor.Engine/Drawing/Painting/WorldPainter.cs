/*
 * Draws one camera's view by filling a draw list and handing its parts to the painters in a fixed
 * order. GL state is reset first, because clearing and all later steps rely on it. Scenery, sky
 * and ground spots come next, then models, then glowing spots and balls. A camera that carries its
 * own light takes a shorter way and draws only models.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws what one camera sees into the frame buffer at hand.</summary>
sealed class WorldPainter(GL gl, BakeCache cache)
{
    readonly DrawList _list = new();
    readonly ViewBuffer _viewBuffer = new(gl);
    readonly SceneryPainter _scenery = new(gl, cache);
    readonly SkyPainter _sky = new(gl);
    readonly ModelPainter _models = new(gl, cache);
    readonly SpotPainter _spots = new(gl);

    /// <summary>The order is that of rendering by cost and by what covers what: ground first, bright things last.</summary>
    public void Draw(Camera camera, Quality quality)
    {
        // Where several surroundings are seen, the last one counts; with none it stays null and
        // the fallbacks below apply.
        var around = Seen<Surroundings>.All is [.., var last] ? last : null;
        PrepareState();
        Clear(camera, around);
        var model = FindScenery(camera);
        // Set before Fill, which gathers the list. NaN stands for no mirror, as any height
        // compared with it as less, equal or greater gives false.
        _list.MirrorHeight = model?.MirrorHeight ?? float.NaN;
        _list.Fill(camera, quality);
        if (camera.CarriesLight)
        {
            _viewBuffer.Send(ViewBlock.ForHands(camera, _list.View, around));
            _models.Draw(_list.Models, quality, _list.View.View);
            return;
        }
        _viewBuffer.Send(ViewBlock.For(camera, _list.View, around, model?.CeilingLamps));
        DrawGround(camera, quality, around);
        _models.Draw(_list.Models, quality);
        DrawLights(around);
    }

    void DrawGround(Camera camera, Quality quality, Surroundings? around)
    {
        foreach (var scenery in Seen<Scenery>.All)
            if (Layers.Contains(camera.LayerMask, scenery.Object.Layer)) _scenery.Draw(scenery.Model, _list.View, quality);
        gl.Disable(EnableCap.CullFace);
        if (around.IsAlive() && around._hasSky) _sky.Draw();

        gl.Enable(EnableCap.Blend);
        // The depth test stays on without writing: solid things still hide these layers, but the
        // layers don't hide each other.
        gl.DepthMask(false);
        _spots.Draw(_list.Ribbons);
        _spots.Draw(_list.Ground);
        // What the floor mirrors lies behind it.
        gl.DepthFunc(DepthFunction.Greater);
        // Greater passes only what lies farther than the stored depth, so Lequal must be back
        // before the shadows are drawn.
        _spots.Draw(_list.Mirrored);
        gl.DepthFunc(DepthFunction.Lequal);
        _models.DrawShadows(_list.Shadows, around.IsAlive() ? around._shadowReach : 3);
    }

    void DrawLights(Surroundings? around)
    {
        gl.DepthMask(false);
        gl.Disable(EnableCap.CullFace);
        _spots.Draw(_list.Air);
        _spots.Draw(_list.Balls, _list.View, Vector3.Normalize(around.IsAlive() ? around._keyDirection : Vector3.UnitY));
    }

    /// <summary>
    /// Takes the first scenery on the camera's layers. DrawGround draws each one that matches, but
    /// mirror height and ceiling lamps come from this one alone.
    /// </summary>
    SceneryModel? FindScenery(Camera camera)
    {
        foreach (var scenery in Seen<Scenery>.All)
            if (Layers.Contains(camera.LayerMask, scenery.Object.Layer)) return scenery.Model;
        return null;
    }

    /// <summary>Skia and whoever else drew leave their own state behind.</summary>
    void PrepareState()
    {
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.DepthMask(true);
        gl.Enable(EnableCap.CullFace);
        gl.CullFace(TriangleFace.Back);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.Disable(EnableCap.Blend);
        // Colours count as already multiplied by alpha: (0.5, 0, 0, 0.5) covers half of what is
        // behind, while (0.5, 0, 0, 0) only adds light.
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        // A clear obeys the scissor and the depth, stencil and colour masks, so all of these must
        // be open before Clear runs.
        gl.Disable(EnableCap.StencilTest);
        gl.StencilMask(255);
        gl.Disable(EnableCap.ScissorTest);
        gl.ColorMask(true, true, true, true);
        gl.Enable(EnableCap.Multisample);
    }

    void Clear(Camera camera, Surroundings? around)
    {
        var parts = ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
        // A camera laid over lower ones keeps their colours but starts with fresh depth, so their
        // shapes can't hide its own.
        if (camera.Background != CameraBackground.LowerCameras) parts |= ClearBufferMask.ColorBufferBit;
        if (camera.Background == CameraBackground.Clear || !around.IsAlive()) gl.ClearColor(0, 0, 0, 0);
        else gl.ClearColor(around._haze.R, around._haze.G, around._haze.B, 1);
        gl.Clear(parts);
    }
}
