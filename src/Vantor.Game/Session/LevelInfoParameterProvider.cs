using Vantor.Parameters;

namespace Vantor.Session;

/// <summary>Level variables that a scene fixes itself, whatever was asked for.</summary>
public abstract class LevelInfoParameterProvider : Component
{
    public abstract void ApplyParameters();

    public abstract void ApplyParameters(ref SingletonParameters.LevelInfo level);
}
