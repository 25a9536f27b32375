using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class OccluderTests
{
    // The wall is 8 m wide and 3 m high, 10 m ahead. At twice that distance it hides 16 m, from 1 m under the ground to 5 m above it.
    [Theory]
    [InlineData(0, 1, 20, true)]
    [InlineData(7, 4, 20, true)]
    [InlineData(7.6f, 1, 20, false)]
    [InlineData(-7.6f, 1, 20, false)]
    [InlineData(0, 4.6f, 20, false)]
    [InlineData(0, -0.6f, 20, false)]
    [InlineData(0, 1, 10.4f, false)]
    [InlineData(0, 1, 5, false)]
    [InlineData(0, 1, -20, false)]
    public void A_wall_hides_only_what_is_wholly_behind_it(float x, float y, float z, bool isHidden)
    {
        var (left, right, box) = (new Vector3(-4, 0, 10), new Vector3(4, 0, 10), new Bounds(new(x, y, z), Vector3.One));

        Assert.Equal(isHidden, new Occluder(left, right, 3).Behind(Vector3.UnitY).Contains(box));
        Assert.Equal(isHidden, new Occluder(right, left, 3).Behind(Vector3.UnitY).Contains(box));
        Assert.False(new Occluder(left, right, 3).Behind(new(-9, 1, 10)).Contains(box), "seen edge on");
    }
}
