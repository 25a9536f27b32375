namespace Vantor.Modes;

/// <summary>The round wall of a lesson that builds its place to suit the player's field of view.</summary>
internal static class OuterWall
{
    public const float Thickness = 1;
    public const int Sides = 128;

    private const float GridLines = 0.45f;

    /// <summary>A solid pipe that stands on a point; without a material nobody sees it.</summary>
    public static SceneObject Create(string name, Vector3 foot, float radius, float height, int layer, Material? material = null)
    {
        var mesh = new Pipe(radius, height, Thickness, Sides).WriteTo(new Mesh { Name = name }, GridLines);
        var wall = new SceneObject(name) { Layer = layer };
        wall.Transform.Position = foot + new Vector3(0, height / 2, 0);
        wall.Add<MeshCollider>(collider => collider.Mesh = mesh);
        if (material is not null) wall.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Material) = (mesh, material));
        return wall;
    }
}
