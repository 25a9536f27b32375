/*
 * Draws small scenes into an offscreen window and judges the pixels of the screenshot. A test
 * opens a Window, puts a Display on it, installs Drawing in a TestRun and then adds cameras and
 * renderers; Take runs one frame and returns its pixels. Where no exact colour can be foretold,
 * two ways of drawing the same thing are compared, with a tolerance for edges. The last test needs
 * no window and reads the shaders embedded in the engine's assembly.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantor.Engine.Tests;

[Collection("Window")] // a process has one at a time
public sealed class DisplayTests
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(2, 0.5f)]
    [InlineData(3, 1)]
    [InlineData(3, 0.5f)]
    [InlineData(3, 1, 64)] // more than the driver has
    public void A_frame_shows_what_the_camera_sees_nearest_first(int quality, float resolution, int? samples = null)
    {
        using var window = Window.Open(new WindowOptions(320, 180, IsOffscreen: true));
        using var display = new Display(window) { IsSoftware = false };
        using var run = new TestRun();
        run.Run.Install(new Drawing(display));
        (Screen.QualityLevel, Screen.ResolutionFactor) = (quality, resolution);
        // Changes the samples alone and keeps the rest of the level chosen just before, so the
        // level has to be set first.
        Screen.Quality = Screen.Quality with { MsaaSamples = samples ?? Screen.Quality.MsaaSamples };
        Add<BallRenderer>(new(0, 0, 5), new(1), Color.Red);
        // About 35 pixels in radius on the screen against 16 for the near ball, so 30 pixels above
        // the middle only this one is met.
        Add<BallRenderer>(new(0, 0, 9), new(4), Color.Blue);
        var wall = Add<MeshRenderer>(new(-4, 0, 7), new(2), Color.Green);
        var box = new MeshBuilder();
        box.AddBox(Vector3.Zero, Vector3.One);
        wall.Mesh = box.Build("Box");
        Add<BallRenderer>(new(4, 0, 7), new(2), Color.White).Object.Layer = 5;
        // Leaves out layer 5, and with it the white ball.
        new SceneObject("Eye").Add<Camera>(c => c.LayerMask = ~(1 << 5));
        var file = Path.GetTempFileName();

        run.Frame();
        display.SaveScreenshot(file);

        using var screenshot = SKBitmap.Decode(file);
        File.Delete(file);
        Assert.Equal((320, 180), (screenshot.Width, screenshot.Height));
        AssertMostly(screenshot.GetPixel(160, 90), c => c.Red, "the near ball");
        AssertMostly(screenshot.GetPixel(160, 60), c => c.Blue, "the far ball above it");
        // With a view of 60 degrees, 4 to the side at a depth of 7 is 89 pixels from the middle:
        // 160 - 89 = 71 here, and 160 + 89 = 249 for the ball that must not show.
        AssertMostly(screenshot.GetPixel(71, 90), c => c.Green, "the box on the left");
        Assert.Equal(SKColors.Black, screenshot.GetPixel(249, 90));
    }

    [Fact]
    public void The_view_model_looks_the_same_cached_and_drawn_anew()
    {
        using var window = Window.Open(new WindowOptions(640, 360, IsOffscreen: true));
        using var display = new Display(window);
        using var run = new TestRun();
        run.Run.Install(new Drawing(display));
        new SceneObject("Eye").Add<Camera>(c => c.LayerMask = 1);
        // The second camera sees only layer 9, where the bar is, and draws over the picture of the
        // first, which sees only layer 0.
        new SceneObject("Hands").Add<Camera>(c =>
            (c.LayerMask, c.Order, c.Near, c.Background, c.CarriesLight) = (1 << 9, 1, 0.02f, CameraBackground.LowerCameras, true));
        var held = Add<MeshRenderer>(new(0.10f, -0.06f, 0.5f), new(1), Color.White);
        held.Object.Layer = 9;
        held.Transform.EulerAngles = new(-8, -20, 10);
        var bar = new MeshBuilder();
        bar.AddBox(Vector3.Zero, new(0.04f, 0.06f, 0.22f));
        held.Mesh = bar.Build("Bar");

        Screen.QualityLevel = 2;
        run.Frames(4);
        // Moves the bar only after four frames at rest, so the next picture shows a pose that no
        // earlier frame has drawn.
        held.Transform.Position += new Vector3(-0.012f, 0.008f, 0.004f);
        held.Transform.EulerAngles += new Vector3(2, 2, -1);
        var bent = Take(run, display);
        // The pose stays as it is; only the quality differs between the two pictures.
        Screen.QualityLevel = 3;
        var anew = Take(run, display);

        var (shown, different) = (0, 0);
        for (var i = 0; i < bent.Length; i++)
        {
            if (anew[i].Red > 100) shown++;
            if (Math.Abs(anew[i].Red - bent[i].Red) > 60) different++;
        }
        // Makes sure that the bar is in view without filling it, as the limit below is a share of
        // this count.
        Assert.InRange(shown, 2000, 60000);
        Assert.True(different < shown * 0.12f, $"{different} of {shown} pixels differ");
    }

    [Theory]
    [InlineData(0, 90, 0.2f, 0, 3)] // from the side
    [InlineData(30, 50, 0.1f, 1.6f, 3)] // slanting, and at the edge of the view
    [InlineData(3, 2, 0.1f, 0, 3)] // along the axis, the thick end first
    [InlineData(3, 178, 0.1f, 0, 3)] // the thin end first
    [InlineData(-20, 120, 0.3f, 0, 2.4f)] // as large in the view as a thigh at arm's length
    public void A_capsule_looks_like_one_of_triangles_and_cuts_into_others_at_the_same_place(float pitch, float yaw, float endRadius, float x, float z)
    {
        using var window = Window.Open(new WindowOptions(320, 180, IsOffscreen: true));
        using var display = new Display(window);
        using var run = new TestRun();
        run.Run.Install(new Drawing(display));
        Screen.QualityLevel = 0;
        new SceneObject("Eye").Add<Camera>();
        new SceneObject("Air").Add<SceneLighting>(air => air._fog = Color.Black);
        // The body is drawn at twice its size, so the capsule is 1 long between its centres, with
        // radii of 0.3 and endRadius.
        var capsule = new MeshCapsule(new(0, 0, -0.25f), new(0, 0, 0.25f), 0.15f, endRadius / 2, new Finish(Color.White, Gloss: 0, Tint: 1));
        var body = Add<MeshRenderer>(new(x, 0, z), new(2), Color.Red);
        (body.Material, body.Transform.EulerAngles) = (new Material(ShadingModel.Body, Color.Red), new(pitch, yaw, 0));
        var (pane, round) = (new MeshBuilder(), new MeshBuilder());
        // An upright pane 0.2 before the capsule's middle, with its top edge at the height of that
        // middle. The capsule's lower half is hidden except where it reaches through, which shows
        // whether both versions have the same depth.
        pane.AddBox(new(0, -0.5f, -0.2f), new(3, 1, 0.001f));
        Add<MeshRenderer>(new(x, 0, z), new(1), Color.Blue).Mesh = pane.Build("Pane");
        // Builds the expected shape from 51 balls whose centres and radii run evenly from one end
        // to the other. The limit lies a little above 1 because the summed steps may overshoot it,
        // and the last ball must not be lost.
        for (var share = 0f; share < 1.01f; share += 0.02f)
            round.Of(capsule.Finish).AddSphere(Vector3.Lerp(capsule.From, capsule.To, share), Maths.Lerp(capsule.Radius, capsule.EndRadius, share), 40, 20);

        body.Mesh = round.Build("Balls");
        var expected = Take(run, display);
        // This mesh has no triangles, so whatever is red in the second picture comes from the
        // capsule itself.
        body.Mesh = new Mesh { Capsules = [capsule] };
        var found = Take(run, display);

        // Each pixel may be like any of its neighbours, or between them.
        int[] around = [-321, -320, -319, -1, 0, 1, 319, 320, 321];
        // Leaves out the first and last row and one pixel more at either end, so that a step of
        // 321 stays inside the picture. A pixel is wrong if its red lies more than 20 below the
        // darkest or above the brightest of the nine expected around it.
        var wrong = Enumerable.Range(321, found.Length - 642).Count(i =>
            found[i].Red < around.Min(step => expected[i + step].Red) - 20 || found[i].Red > around.Max(step => expected[i + step].Red) + 20);
        var shown = expected.Count(static pixel => pixel.Red > 60);
        Assert.True(shown > 300 && wrong < shown / 50, $"{wrong} of {shown} pixels differ");
        // Neighbours are forgiven above, so a jagged outline would pass there; here the capsule
        // must have more half-red pixels than the triangles drawn at the lowest quality.
        Assert.True(found.Count(IsFading) > expected.Count(IsFading) + 8, "The outline is hard.");

        // The limit on blue keeps out pixels where the capsule borders on the pane.
        static bool IsFading(SKColor pixel) => pixel.Red is > 15 and < 90 && pixel.Blue < 90;
    }

    [Fact]
    public void What_is_thinner_than_a_pixel_keeps_to_the_colours_of_its_corners()
    {
        using var window = Window.Open(new WindowOptions(320, 180, IsOffscreen: true));
        using var display = new Display(window);
        using var run = new TestRun();
        run.Run.Install(new Drawing(display));
        Screen.QualityLevel = 3;
        new SceneObject("Eye").Add<Camera>();
        var strips = new MeshBuilder();
        // Some 2000 slanting strips, each 0.001 wide. At a depth of 3 a pixel covers about 0.019,
        // so many strips fall within one pixel and hardly any covers a pixel's middle.
        for (var x = -1f; x < 1; x += 0.001f)
        {
            strips.Of(new Color(0.3f, 0, 0));
            var (top, foot) = (strips.AddVertex(new(x, 1, 0), -Vector3.UnitZ), strips.AddVertex(new(x + 0.2f, -1, 0), -Vector3.UnitZ));
            strips.Of(new Color(0, 0.3f, 0));
            strips.AddQuad(top, foot, strips.AddVertex(new(x + 0.201f, -1, 0), -Vector3.UnitZ), strips.AddVertex(new(x + 0.001f, 1, 0), -Vector3.UnitZ));
        }
        Add<MeshRenderer>(new(0, 0, 3), new(1), Color.White).Mesh = strips.Build("Strips");

        var pixels = Take(run, display);

        // 0.3 of 255 is 76.5, so a brighter pixel has a colour reckoned beyond the strip's
        // corners. The lower bound shows that the strips were drawn at all.
        Assert.InRange(pixels.Max(static pixel => pixel.Red), 40, 78);
        Assert.InRange(pixels.Max(static pixel => pixel.Green), 40, 78);
    }

    [Fact]
    public void The_first_frame_of_another_size_is_laid_out_for_it()
    {
        using var window = Window.Open(new WindowOptions(320, 180, IsOffscreen: true));
        using var display = new Display(window);
        using var run = new TestRun(); // 1280 x 720 until it knows better
        run.Run.Install(new Drawing(display));
        new SceneObject("Canvas").Add<Canvas>().Image(Color.White).BottomRight(0, 0).Size(100, 50);

        // The last pixel is the bottom right corner. Laid out for 1280 x 720, the image would lie
        // outside this picture.
        Assert.Equal(SKColors.White, Take(run, display)[^1]);
    }

    /// <summary>Some drivers refuse a shader for any other character, even in a comment.</summary>
    [Fact]
    public void Shaders_are_written_in_ASCII()
    {
        var assembly = typeof(Display).Assembly;
        var shaders = assembly.GetManifestResourceNames().Where(static name => name.StartsWith("Shaders/", StringComparison.Ordinal)).ToArray();
        // The check below would pass on an empty list.
        Assert.NotEmpty(shaders);
        Assert.All(shaders, name =>
        {
            using var text = new StreamReader(assembly.GetManifestResourceStream(name)!);
            // The tilde is the last printable character of ASCII; line breaks and tabs come before
            // it and pass.
            Assert.DoesNotContain(text.ReadToEnd(), static letter => letter > '~');
        });
    }

    /// <summary>
    /// Runs a frame and returns its pixels row by row from the top left, so the one below index i
    /// is i plus the width.
    /// </summary>
    private static SKColor[] Take(TestRun run, Display display)
    {
        run.Frame();
        var file = Path.GetTempFileName();
        display.SaveScreenshot(file);
        using var screenshot = SKBitmap.Decode(file);
        File.Delete(file);
        return screenshot.Pixels;
    }

    private static T Add<T>(Vector3 position, Vector3 scale, Color color) where T : Renderer, new()
    {
        var item = new SceneObject(typeof(T).Name);
        item.Transform.Position = position;
        item.Transform.LocalScale = scale;
        return item.Add<T>(r => r.Material = new Material(ShadingModel.Flat, color));
    }

    /// <summary>
    /// The part must exceed 100 and also outweigh the other two together: (200, 60, 50) is mostly
    /// red, (200, 150, 90) is not.
    /// </summary>
    private static void AssertMostly(SKColor pixel, Func<SKColor, byte> part, string what) =>
        Assert.True(part(pixel) > 100 && part(pixel) * 2 > pixel.Red + pixel.Green + pixel.Blue, $"{what} is {pixel}");
}
