using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>
/// Draws the view model: the first-person hands and weapon. Its light turns with the eye, so it is rendered
/// once into a texture with MSAA, and reprojected as the hand sways. While the pose itself changes, as in a reload,
/// everything is drawn anew.
/// </summary>
internal sealed class ViewModelPass(GL gl, ModelPass models, ViewBuffer viewBuffer)
{
    private const int Samples = 4;

    /// <summary>How far the whole may move before the cached image looks wrong: metres, and the sine of its turn.</summary>
    private const float MostShift = 0.05f, MostTurn = 0.10f;

    private readonly BlitPass _blit = new(gl);
    private readonly List<ViewModelPart> _now = [], _last = [], _taken = [];
    private readonly ReprojectionGrid _grid = new();
    private RenderTarget? _cache;
    private ViewUniforms _takenLight;

    public void Draw(Camera camera, DrawList list, Quality quality, SceneLighting? around, FrameBuffer buffer)
    {
        if (camera.Opacity <= 0 || list.Models.Count == 0) return;
        var light = ViewUniforms.ForViewModel(buffer, list.View, around);
        CollectThings(list);
        if (quality.LiveViewModel && camera.Opacity >= 1) DrawAnew(list, quality, light);
        else if (IsCacheValid(light, out var movement)) _blit.Lay(_cache!, _grid.Bend(movement), camera.Opacity);
        else if (IsSteady() || camera.Opacity < 1)
        {
            RenderToCache(list, quality, light, buffer);
            _blit.Lay(_cache!, _grid.Bend(Matrix4x4.Identity), camera.Opacity);
        }
        else DrawAnew(list, quality, light);
        Remember(_now, _last);
    }

    /// <summary>Renders and blits an empty cache, so that the first real one needn't wait for its shaders.</summary>
    public void WarmUp(Quality quality, FrameBuffer buffer)
    {
        using var cache = new RenderTarget(gl, 8, 8, Samples);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, cache.Buffer.Number);
        gl.Viewport(0, 0, 8, 8);
        foreach (var draw in models.WarmUp(quality with { SmoothBodies = false }, [ShadingModel.Polished, ShadingModel.Glass, ShadingModel.Flat])) draw();
        cache.Resolve();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer.Number);
        gl.Viewport(0, 0, (uint)buffer.Width, (uint)buffer.Height);
        _blit.Lay(cache, new BlitVertex[(ReprojectionGrid.Cells.Columns + 1) * (ReprojectionGrid.Cells.Rows + 1)], 1);
    }

    private void DrawAnew(DrawList list, Quality quality, in ViewUniforms light)
    {
        gl.Clear(ClearBufferMask.DepthBufferBit);
        viewBuffer.Send(light);
        models.Draw(list.Models, quality, list.View.View);
        models.DrawPanes(list.Panes, quality, list.View.View);
    }

    private void RenderToCache(DrawList list, Quality quality, in ViewUniforms light, FrameBuffer buffer)
    {
        var screen = new Vector2(buffer.Width, buffer.Height);
        _grid.Measure(_now, list.View, screen);
        var area = _grid.Area;
        var (width, height) = (RoundUp(area.Width), RoundUp(area.Height));
        if (_cache is null || !_cache.Fits(width, height, Samples))
        {
            _cache?.Dispose();
            _cache = new RenderTarget(gl, width, height, Samples);
        }
        _grid.TextureSize = new Vector2(width, height);

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, _cache.Buffer.Number);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        DrawAnew(list, quality with { SmoothBodies = false }, light with { ViewProjection = _grid.Crop(light.ViewProjection) });
        _cache.Resolve();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer.Number);
        gl.Viewport(0, 0, (uint)buffer.Width, (uint)buffer.Height);
        Remember(_now, _taken);
        _takenLight = light;

        static int RoundUp(float size) => ((int)size + 63) / 64 * 64;
    }

    private void CollectThings(DrawList list)
    {
        _now.Clear();
        foreach (ref readonly var model in CollectionsMarshal.AsSpan(list.Models)) _now.Add(new ViewModelPart(model, list.View.View));
        foreach (ref readonly var pane in CollectionsMarshal.AsSpan(list.Panes)) _now.Add(new ViewModelPart(pane, list.View.View));
    }

    /// <summary>Whether the cached image still shows what is held, moved as a whole by no more than a little.</summary>
    private bool IsCacheValid(in ViewUniforms light, out Matrix4x4 movement)
    {
        movement = Matrix4x4.Identity;
        if (_cache is null || _taken.Count != _now.Count || !light.IsSameAs(_takenLight)) return false;
        if (!Matrix4x4.Invert(_taken[0].Place, out var back)) return false;
        movement = back * _now[0].Place;
        var turn = MathF.Max(MathF.Abs(movement.M12), MathF.Max(MathF.Abs(movement.M13), MathF.Abs(movement.M23)));
        var shift = Vector3.Transform(_taken[0].Place.Translation, movement) - _taken[0].Place.Translation;
        if (turn > MostTurn || shift.Length() > MostShift) return false;
        for (var i = 0; i < _now.Count; i++)
            if (!_now[i].LooksLike(_taken[i]) || !IsNear(_taken[i].Place * movement, _now[i].Place)) return false;
        return true;
    }

    private bool IsSteady()
    {
        if (_last.Count != _now.Count) return false;
        for (var i = 0; i < _now.Count; i++)
            if (!_now[i].LooksLike(_last[i]) || !IsNear(_now[i].Place, _last[i].Place)) return false;
        return true;
    }

    private static bool IsNear(in Matrix4x4 a, in Matrix4x4 b)
    {
        var apart = a - b;
        return Vector3.Abs(apart.Translation).Length() < 1e-4f
            && MathF.Abs(apart.M11) + MathF.Abs(apart.M22) + MathF.Abs(apart.M33) + MathF.Abs(apart.M12) + MathF.Abs(apart.M23) < 1e-3f;
    }

    private static void Remember(List<ViewModelPart> from, List<ViewModelPart> into)
    {
        into.Clear();
        into.AddRange(from);
    }
}

/// <summary>One held model at one moment, in the eye's own space.</summary>
internal readonly struct ViewModelPart(in ModelDraw model, in Matrix4x4 view)
{
    private readonly int _meshVersion = model.Mesh.Version;
    private readonly int _materialVersion = model.Material.Version;
    private readonly Material _material = model.Material;
    private readonly float _occlusion = model.Occlusion;

    public Mesh Mesh { get; } = model.Mesh;
    public Matrix4x4 Place { get; } = model.Renderer.Transform.LocalToWorld * view;

    public bool LooksLike(in ViewModelPart other) => Mesh == other.Mesh && _material == other._material
        && _meshVersion == other._meshVersion && _materialVersion == other._materialVersion && _occlusion == other._occlusion;
}
