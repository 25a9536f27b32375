using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>Hands out pooled humanoids at a place. One that is to strafe needs <see cref="InitBlackboard"/> as well.</summary>
public class ERIHumanoidFactory : AgentFactory<Humanoid>
{
    public override Humanoid CreateAgent(SingletonParameters.TargetInfo info) => throw new NotImplementedException("A humanoid needs a position.");

    /// <summary>Size and indicator are left to the template.</summary>
    public Humanoid CreateAgent(
        SingletonParameters.TargetInfo info, Vector3 position, HumanoidSizeParameters size, TargetIndicatorParameters indicator, Vector3? direction = null)
    {
        var humanoid = Pool.Get(position);
        humanoid.Transform.Rotation = Rotation.LookRotation(direction ?? Vector3.UnitZ);
        humanoid.Init(info);
        humanoid.ResetValues();
        return humanoid;
    }

    public void InitBlackboard(Humanoid humanoid, SingletonParameters.TargetInfo info) => humanoid.Require<Blackboard>().SetStrafing(info);
}

/// <summary>The same for humanoids that strafe round a centre, which need <see cref="InitRadiusERIBlackboard"/> too.</summary>
public sealed class RadiusEriHumanoidFactory : ERIHumanoidFactory
{
    public Humanoid CreateAgent(SingletonParameters.TargetInfo info, Vector3 position, Transform radiusCenter, Vector2 minMaxDist,
        HumanoidSizeParameters size, TargetIndicatorParameters indicator, Vector3? direction = null) =>
        CreateAgent(info, position, size, indicator, direction);

    public void InitRadiusERIBlackboard(
        Humanoid humanoid, SingletonParameters.TargetInfo info, Vector3 spawnPosition, Transform radiusCenter, Vector2 minMaxDist) =>
        humanoid.Require<Blackboard>().SetRadius(info, spawnPosition, radiusCenter, minMaxDist.X, minMaxDist.Y);
}
