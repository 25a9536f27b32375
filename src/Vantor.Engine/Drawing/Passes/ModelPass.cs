/*
 * Draws models with a shader variant chosen for each from its material, mesh, joints and the
 * quality. Both public draw methods set the blending, depth and culling state for a whole list,
 * then hand each model to the private Draw, which picks the variant, fills its uniforms and draws
 * one part of the mesh. FeaturesOf serves the warm-up as well, so that it meets the same variants
 * as real drawing. The GPU copy of a mesh is made on first use and hangs on the mesh itself.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>Draws dynamic meshes.</summary>
internal sealed class ModelPass(GL gl, BakeCache cache)
{
    /// <summary>
    /// Each value is the bit at the position of its name in the shader's list below: Ground, 1024,
    /// is bit 10 and GROUND the eleventh name. A new feature goes at the same place in both.
    /// </summary>
    private const int Joints = 1, Smooth = 2, Polished = 4, Target = 8, Dissolve = 16, Points = 32, Flat = 64, Glass = 128, Field = 256, Grid = 512,
        Ground = 1024;

    private readonly ShaderVariants _shader = new(gl, "model", "JOINTS", "SMOOTH", "POLISHED", "TARGET", "DISSOLVE", "POINTS", "FLAT", "GLASS", "FIELD", "GRID", "GROUND");
    /// <summary>
    /// Scratch space refilled for each model; only the first entries, as many as CopyPlaces
    /// returns, belong to the current one.
    /// </summary>
    private readonly Matrix4x4[] _places = new Matrix4x4[MeshRenderer.MaxJoints];

    /// <summary>Draws the models in their order. <paramref name="inView"/> puts them into the camera's own space.</summary>
    public void Draw(List<ModelDraw> models, Quality quality, Matrix4x4? inView = null)
    {
        gl.Enable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthMask(true);
        gl.Enable(EnableCap.CullFace);
        foreach (var model in models) Draw(model, quality, inView);
    }

    /// <summary>Draws transparent meshes, without writing depth.</summary>
    public void DrawPanes(List<ModelDraw> panes, Quality quality, Matrix4x4? inView = null)
    {
        // Depth testing is left as it stands, so panes are hidden by nearer things only if it was
        // enabled before. Culling is off so that both faces of a pane show.
        gl.Enable(EnableCap.Blend);
        gl.DepthMask(false);
        gl.Disable(EnableCap.CullFace);
        foreach (var pane in panes) Draw(pane, quality, inView);
    }

    /// <summary>Draws a speck in each shading model, one with each step.</summary>
    public IEnumerable<Action> WarmUp(Quality quality, ShadingModel[] shadingModels)
    {
        // All three vertices lie at zero, so the triangle has no area and covers no pixel.
        var speck = new Mesh { Vertices = new Vector3[3], Indices = [0, 1, 2] };
        foreach (var shadingModel in shadingModels)
            foreach (var dissolved in new[] { 0, 0.5f })
            {
                var material = new Material(shadingModel);
                material.SetFloat("_Dissolve", dissolved);
                // Without that property the second round would only repeat the variant of the
                // first.
                if (dissolved > 0 && !material.Has("_Dissolve")) continue;
                yield return () => DrawSpeck(material, hasJoints: false);
            }

        if (!shadingModels.Contains(ShadingModel.Body)) yield break;

        // People and their ghosts, who come in the middle of a session.
        yield return () => DrawSpeck(new Material(), hasJoints: true);
        yield return () => DrawSpeck(new Material(color: Color.White.WithAlpha(0.5f)), hasJoints: true);

        // And the platforms that they come on, without and with grid lines.
        foreach (var lines in new[] { 0, 1 })
            yield return () =>
            {
                // Set inside the step, because the speck is shared and the steps run later than
                // they are made. Its lines decide whether the Grid variant is chosen.
                speck.Finishes = [Finish.Plain with { Lines = lines }];
                DrawSpeck(new Material { IsGround = true }, hasJoints: false);
            };

        void DrawSpeck(Material material, bool hasJoints)
        {
            // Drivers make a shader anew for each way of blending and testing, too.
            gl.Enable(EnableCap.Blend);
            // Follows the two ways of drawing above: solid models write depth, transparent ones do
            // not.
            gl.DepthMask(!material.IsTransparent);
            _shader.With(FeaturesOf(material, speck, hasJoints, quality)).Use();
            Sent(speck).Draw(speck, 0);
        }
    }

    private void Draw(in ModelDraw model, Quality quality, Matrix4x4? inView)
    {
        var material = model.Material;
        var features = FeaturesOf(material, model.Mesh, model.Renderer.Joints.Length > 0, quality);
        var program = _shader.With(features);
        program.Use();

        var count = model.Renderer.CopyPlaces(_places);
        // The view is multiplied on the right, so it applies after the joint's own place.
        if (inView is { } view)
            for (var i = 0; i < count; i++) _places[i] *= view;
        program.Set("joints", _places.AsSpan(0, count));

        // Squaring below takes a channel of 0.5 to 0.25, while W keeps its value.
        var tint = material[MaterialValue.Color];
        // Lighting is done in linear space, with a gamma of 2.
        program.Set("tint", (tint * tint) with { W = tint.W });
        program.Set("baked", new Vector4(model.Renderer.BakedLight, MathF.Min(1, model.Occlusion)));
        program.Set("textureScale", material[MaterialValue.MainTexture]);
        program.Set("emission", material.AddedLight);
        if (material is { ShadingModel: ShadingModel.Body, IsGround: false }) program.Set("flash", material[MaterialValue.Flash]);
        if ((features & Glass) != 0) program.Set("shown", material[MaterialValue.Opacity].X);
        // Shares its uniform with Glass. The two cannot clash, as both bits come from one switch
        // on the shading model.
        if ((features & Field) != 0) program.Set("shown", 1 - material[MaterialValue.GradientFactor].X);
        if ((features & Dissolve) != 0) program.Set("dissolve", material[MaterialValue.Dissolve].X);
        if ((features & Points) != 0)
        {
            program.Set("dissolvePoints", material.DissolvePoints);
            program.Set("dissolvePointCount", Math.Min((int)material[MaterialValue.TargetCount].X, Material.MaxDissolvePoints));
        }
        Sent(model.Mesh).Draw(model.Mesh, model.Part);
    }

    private static int FeaturesOf(Material material, Mesh mesh, bool hasJoints, Quality quality)
    {
        // Smooth and Grid depend on the quality too, so the same material can need another variant
        // when the settings change.
        var features = hasJoints ? Joints : 0;
        if (quality.SmoothBodies && !material.IsTransparent && !material.IsGround) features |= Smooth;
        if (quality.GridLines && mesh.HasLines) features |= Grid;
        // Ground comes only from the default case: a ground material with a shading model named
        // here gets that model's bit instead.
        features |= material.ShadingModel switch
        {
            ShadingModel.Polished => Polished,
            ShadingModel.Target => Target,
            ShadingModel.Flat => Flat,
            ShadingModel.Glass => Glass,
            ShadingModel.Field => Field,
            _ => material.IsGround ? Ground : 0,
        };
        // Points always come together with Dissolve, 16 + 32 = 48, and take precedence over the
        // plain amount. A count above zero with an empty list of points falls through to that
        // amount.
        if (material[MaterialValue.TargetCount].X > 0 && !material.DissolvePoints.IsEmpty) features |= Dissolve | Points;
        else if (material[MaterialValue.Dissolve].X > 0) features |= Dissolve;
        return features;
    }

    /// <summary>
    /// Later calls find the copy on the mesh. The cast requires that nothing but a ModelMesh is
    /// stored there for meshes drawn by this pass.
    /// </summary>
    private ModelMesh Sent(Mesh mesh) => (ModelMesh)(mesh.Uploaded ??= GpuResources.Keep(mesh, new ModelMesh(gl, cache)));
}
