using ImGuiNET;

namespace Vantor.Engine;

/// <summary>One context of Dear ImGui, with the game's typeface in the sizes that have been asked for.</summary>
internal sealed unsafe class GuiContext : IDisposable
{
    private const int FirstFontSize = 18;

    private readonly nint _handle;
    private readonly Dictionary<(int Pixels, bool IsBold), ImFontPtr> _fonts = [];
    private readonly HashSet<(int Pixels, bool IsBold)> _wanted = [(FirstFontSize, false)];

    /// <exception cref="DllNotFoundException">The system can't load the library.</exception>
    public GuiContext()
    {
        _handle = ImGui.CreateContext();
        var io = Enter();
        io.NativePtr->IniFilename = null;
        io.BackendFlags |= ImGuiBackendFlags.RendererHasVtxOffset;
        var style = ImGui.GetStyle();
        (style.WindowRounding, style.FrameRounding) = (6, 4);
        style.Colors[(int)ImGuiCol.TitleBg] = style.Colors[(int)ImGuiCol.TitleBgActive];
    }

    /// <summary>The library has one current context for the whole process: hold this while using any.</summary>
    public static Lock Library { get; } = new();

    /// <summary>The triangles of the last frame.</summary>
    public ImDrawDataPtr DrawData { get; private set; }

    /// <summary>The glyphs as RGBA pixels; another object whenever a font has been added.</summary>
    public FontAtlas Atlas { get; private set; } = new([], 0, 0);

    public ImGuiIOPtr Enter()
    {
        ImGui.SetCurrentContext(_handle);
        return ImGui.GetIO();
    }

    public void BeginFrame()
    {
        if (_wanted.Count > 0) AddWantedFonts(ImGui.GetIO().Fonts);
        ImGui.NewFrame();
    }

    public void EndFrame()
    {
        ImGui.Render();
        DrawData = ImGui.GetDrawData();
    }

    /// <summary>The atlas can't change within a frame, so a new size comes with the next one.</summary>
    public ImFontPtr Font(float pixels, bool isBold)
    {
        var key = (Math.Clamp((int)MathF.Round(pixels), 6, 96), isBold);
        if (_fonts.TryGetValue(key, out var font)) return font;
        _wanted.Add(key);
        return _fonts[(FirstFontSize, false)];
    }

    public void Dispose() => ImGui.DestroyContext(_handle);

    private void AddWantedFonts(ImFontAtlasPtr atlas)
    {
        // The atlas takes a copy of what it does not own.
        var config = new ImFontConfigPtr(ImGuiNative.ImFontConfig_ImFontConfig()) { FontDataOwnedByAtlas = false };
        foreach (var key in _wanted)
        {
            using var stream = Typeface.Open(key.IsBold ? "Roboto-Bold" : "Roboto-Medium");
            var file = new byte[stream.Length];
            stream.ReadExactly(file);
            fixed (byte* bytes = file) _fonts[key] = atlas.AddFontFromMemoryTTF((nint)bytes, file.Length, key.Pixels, config);
        }
        config.Destroy();
        _wanted.Clear();
        atlas.GetTexDataAsRGBA32(out byte* pixels, out var width, out var height);
        Atlas = new FontAtlas(new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray(), width, height);
    }

    internal sealed record FontAtlas(byte[] Pixels, int Width, int Height);
}
