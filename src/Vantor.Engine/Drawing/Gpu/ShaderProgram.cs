/*
 * Builds shader programs from embedded text and sets their uniforms. ShaderVariants picks a
 * program by a bit mask and makes it on first use; the constructor of ShaderProgram compiles both
 * stages with the chosen names defined, links them and binds the uniform block View to point 0.
 * Callers must call Use before Set, because uniforms go to the program in use. A failed compile or
 * link throws with the driver's log.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Vantor.Engine;

/// <summary>
/// A shader from the folder Shaders in all its variants. Features are names that the shader's text asks for with
/// #ifdef; each combination is compiled when it is first used.
/// </summary>
internal sealed class ShaderVariants(GL gl, string name, params string[] features)
{
    /// <summary>
    /// One slot per combination: three features make 8, and With then takes 0 to 7.
    /// </summary>
    private readonly ShaderProgram?[] _programs = new ShaderProgram?[1 << features.Length];

    /// <summary>The variant with the features whose bits are set.</summary>
    public ShaderProgram With(int bits) => _programs[bits] ??= new ShaderProgram(gl, name, Chosen(bits));

    public ShaderProgram Plain => With(0);

    /// <summary>
    /// Bit i stands for the feature at i: 5 is binary 101 and picks the first and third.
    /// </summary>
    private IEnumerable<string> Chosen(int bits) => features.Where((_, i) => (bits & 1 << i) != 0);
}

/// <summary>A compiled shader.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly GL _gl;
    private readonly uint _program;
    /// <summary>
    /// Keeps -1 for names that the program lacks, too; OpenGL ignores values set there.
    /// </summary>
    private readonly Dictionary<string, int> _places = [];

    public ShaderProgram(GL gl, string name, IEnumerable<string> features)
    {
        _gl = gl;
        _program = gl.CreateProgram();
        var defines = string.Concat(features.Select(f => $"#define {f}\n"));
        Span<uint> parts =
        [
            Compile(ShaderType.VertexShader, name + ".vert", defines),
            Compile(ShaderType.FragmentShader, name + ".frag", defines + "#define PIXELS\n"),
        ];
        gl.LinkProgram(_program);
        if (gl.GetProgram(_program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"The shader {name} does not link: {gl.GetProgramInfoLog(_program)}");
        // Only marks them: OpenGL keeps a shader for as long as it is attached to a program.
        foreach (var part in parts) gl.DeleteShader(part);
        var view = gl.GetUniformBlockIndex(_program, "View");
        // MaxValue is OpenGL's answer for a block that the program doesn't use.
        if (view != uint.MaxValue) gl.UniformBlockBinding(_program, view, 0);
    }

    public void Use() => _gl.UseProgram(_program);

    public void Set(string name, float value) => _gl.Uniform1(Place(name), value);

    public void Set(string name, int value) => _gl.Uniform1(Place(name), value);

    public void Set(string name, Vector2 value) => _gl.Uniform2(Place(name), value.X, value.Y);

    public void Set(string name, Vector3 value) => _gl.Uniform3(Place(name), value.X, value.Y, value.Z);

    public void Set(string name, Vector4 value) => _gl.Uniform4(Place(name), value.X, value.Y, value.Z, value.W);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) _gl.Uniform4(Place(name), (uint)values.Length, (float*)first);
    }

    public void Set(string name, ReadOnlySpan<Matrix4x4> values)
    {
        // Sent without transposing: the rows of Matrix4x4 become GLSL's columns, so matrix *
        // vector there equals Vector4.Transform here.
        fixed (Matrix4x4* first = values) _gl.UniformMatrix4(Place(name), (uint)values.Length, false, (float*)first);
    }

    private int Place(string name)
    {
        if (!_places.TryGetValue(name, out var place)) _places[name] = place = _gl.GetUniformLocation(_program, name);
        return place;
    }

    private uint Compile(ShaderType type, string file, string defines)
    {
        var shader = _gl.CreateShader(type);
        // The version must come first. The defines precede view.glsl, so that it can use them too,
        // and #line makes the log count lines from the start of the file itself.
        _gl.ShaderSource(shader, $"#version 330 core\n{defines}{ReadText("view.glsl")}#line 1\n{ReadText(file)}");
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"The shader {file} does not compile: {_gl.GetShaderInfoLog(shader)}");
        _gl.AttachShader(_program, shader);
        return shader;
    }

    private static string ReadText(string file)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream("Shaders/" + file)
            ?? throw new FileNotFoundException($"There is no shader {file}.");
        return new StreamReader(stream).ReadToEnd();
    }
}
