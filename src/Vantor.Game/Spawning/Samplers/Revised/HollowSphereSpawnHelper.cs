namespace Vantor.Game.Spawner;

/// <summary>A hollow sphere whose shape is one record. A level weighs three of its bands and leaves the others as they are.</summary>
public sealed class HollowSphereSpawnHelper : Spawning.HollowSphereSpawnHelper, IWeightedIndexDistributionHandler
{
    [Authored] internal ShapeParameters _shapeParameters = new();

    public override int VerticalSegments { get => _shapeParameters.VerticalSegments; set => _shapeParameters.VerticalSegments = value; }
    public override float UpperInnerAngleLimit { get => _shapeParameters.UpperInnerAngleLimit; set => _shapeParameters.UpperInnerAngleLimit = value; }
    public override float LowerInnerAngleLimit { get => _shapeParameters.LowerInnerAngleLimit; set => _shapeParameters.LowerInnerAngleLimit = value; }
    public override float UpperOuterAngleLimit { get => _shapeParameters.UpperOuterAngleLimit; set => _shapeParameters.UpperOuterAngleLimit = value; }
    public override float LowerOuterAngleLimit { get => _shapeParameters.LowerOuterAngleLimit; set => _shapeParameters.LowerOuterAngleLimit = value; }

    /// <summary>It looks for none: until it is given one, it has no place within the view.</summary>
    protected override void FindPlayer() { }

    protected override void PrepareBands() { }

    protected override float MiddleRow(float pixelHeight) => pixelHeight / 2;

    public sealed class ShapeParameters
    {
        public int Slices = 1;
        public int RadialSegments = 1;
        public int VerticalSegments = 1;
        public float UpperInnerAngleLimit = 2;
        public float LowerInnerAngleLimit = 2;
        public float UpperOuterAngleLimit = 2;
        public float LowerOuterAngleLimit = 2;
    }
}
