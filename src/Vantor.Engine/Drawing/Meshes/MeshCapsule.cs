using System.Numerics;

namespace Vantor.Engine;

/// <summary>A bar with round ends as part of a mesh. With both ends in one place it is a ball.</summary>
/// <param name="Joint">What moves it, see <see cref="MeshRenderer.Joints"/>.</param>
public readonly record struct MeshCapsule(Vector3 From, Vector3 To, float Radius, float EndRadius, Finish Finish, int Joint = 0)
{
    internal Bounds Bounds => new Bounds(From, new Vector3(Radius * 2)).Encapsulate(new Bounds(To, new Vector3(EndRadius * 2)));

    /// <summary>The same in another place, which must be scaled evenly.</summary>
    internal MeshCapsule Transform(in Matrix4x4 place)
    {
        var scale = new Vector3(place.M11, place.M12, place.M13).Length();
        return new(Vector3.Transform(From, place), Vector3.Transform(To, place), Radius * scale, EndRadius * scale, Finish, Joint);
    }
}
