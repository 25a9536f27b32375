using System.Numerics;
using System.Runtime.Intrinsics;

namespace Vantor.Engine;

/// <summary>
/// The broad phase: the bounding boxes (AABBs) of all colliders, four to a SIMD block. A few hundred are scanned faster than a
/// BVH could be walked, and moving one is a single write.
/// </summary>
internal sealed class BroadPhase
{
    /// <summary>The boxes are grown by this much, so that rounding never loses a touch (1 mm).</summary>
    private const float Margin = 1e-3f;

    private struct Block
    {
        public Vector128<float> X, Y, Z, HalfX, HalfY, HalfZ;
    }

    private Block[] _blocks = new Block[16];
    private int _count;

    public void Set(int slot, Vector3 middle, Vector3 half) => Write(slot, middle, half + new Vector3(Margin));

    /// <summary>Empties a slot: a box turned inside out meets nothing.</summary>
    public void Clear(int slot) => Write(slot, Vector3.Zero, new Vector3(float.NegativeInfinity));

    private void Write(int slot, Vector3 middle, Vector3 half)
    {
        while (slot >= _count * 4)
        {
            if (_count == _blocks.Length)
                Array.Resize(ref _blocks, _count * 2);
            var nothing = Vector128.Create(float.NegativeInfinity);
            _blocks[_count++] = new Block { HalfX = nothing, HalfY = nothing, HalfZ = nothing };
        }
        ref var block = ref _blocks[slot >> 2];
        var lane = slot & 3;
        block.X = block.X.WithElement(lane, middle.X);
        block.Y = block.Y.WithElement(lane, middle.Y);
        block.Z = block.Z.WithElement(lane, middle.Z);
        block.HalfX = block.HalfX.WithElement(lane, half.X);
        block.HalfY = block.HalfY.WithElement(lane, half.Y);
        block.HalfZ = block.HalfZ.WithElement(lane, half.Z);
    }

    public Scan Along(in SweptBox path) => new(this, path);

    /// <summary>Goes through the slots whose boxes a path meets, in order.</summary>
    public ref struct Scan
    {
        private readonly ReadOnlySpan<Block> _blocks;
        private readonly Vector128<float> _x, _y, _z, _inverseX, _inverseY, _inverseZ, _halfX, _halfY, _halfZ;
        private Vector128<float> _reach;
        private int _block;
        private uint _met;

        internal Scan(BroadPhase broadPhase, in SweptBox path)
        {
            _blocks = broadPhase._blocks.AsSpan(0, broadPhase._count);
            _block = -1;
            _x = Vector128.Create(path.Origin.X);
            _y = Vector128.Create(path.Origin.Y);
            _z = Vector128.Create(path.Origin.Z);
            _halfX = Vector128.Create(path.Half.X);
            _halfY = Vector128.Create(path.Half.Y);
            _halfZ = Vector128.Create(path.Half.Z);
            _inverseX = Vector128.Create(path.Inverse.X);
            _inverseY = Vector128.Create(path.Inverse.Y);
            _inverseZ = Vector128.Create(path.Inverse.Z);
            _reach = Vector128.Create(path.Reach);
        }

        /// <summary>Leaves out what lies beyond a hit already found.</summary>
        public void Shorten(float reach) => _reach = Vector128.Create(reach);

        public bool Next(out int slot)
        {
            if (_met == 0 && !FindBlock())
            {
                slot = -1;
                return false;
            }
            slot = _block * 4 + BitOperations.TrailingZeroCount(_met);
            _met &= _met - 1;
            return true;
        }

        private bool FindBlock()
        {
            Vector128<float> x = _x, y = _y, z = _z, halfX = _halfX, halfY = _halfY, halfZ = _halfZ, reach = _reach;
            Vector128<float> inverseX = _inverseX, inverseY = _inverseY, inverseZ = _inverseZ;
            Vector128<float> sizeX = Vector128.Abs(inverseX), sizeY = Vector128.Abs(inverseY), sizeZ = Vector128.Abs(inverseZ);
            for (var i = _block + 1; i < _blocks.Length; i++)
            {
                ref readonly var block = ref _blocks[i];
                var passing = (block.X - x) * inverseX;
                var span = (block.HalfX + halfX) * sizeX;
                var enter = passing - span;
                var leave = passing + span;
                passing = (block.Y - y) * inverseY;
                span = (block.HalfY + halfY) * sizeY;
                enter = Vector128.MaxNative(enter, passing - span);
                leave = Vector128.MinNative(leave, passing + span);
                passing = (block.Z - z) * inverseZ;
                span = (block.HalfZ + halfZ) * sizeZ;
                enter = Vector128.MaxNative(enter, passing - span);
                leave = Vector128.MinNative(leave, passing + span);
                // In this order a path that is no number meets nothing: the processor's own maximum passes on its second operand.
                var met = Vector128.LessThanOrEqual(Vector128.MaxNative(Vector128<float>.Zero, enter), Vector128.MinNative(reach, leave));
                _met = met.ExtractMostSignificantBits();
                if (_met != 0)
                {
                    _block = i;
                    return true;
                }
            }
            _block = _blocks.Length;
            return false;
        }
    }
}
