using Vantor.Parameters;

namespace Vantor.Session;

/// <summary>Level variables that a scene fixes itself, whatever was asked for.</summary>
public abstract class LevelInfoParameterProvider : Component
{
    public abstract void ApplyParameters();

    public abstract void ApplyParameters(ref SingletonParameters.LevelInfo level);

    /// <summary>Puts the scene's own record in the level's place, under the level's code and names.</summary>
    protected static void Replace(ref SingletonParameters.LevelInfo level, SingletonParameters.LevelInfo own)
    {
        (own.game_mode, own.game_variant, own.name, own.nameSub) = (level.game_mode, level.game_variant, level.name, level.nameSub);
        (own.scene, own.tutorialURL) = (level.scene, level.tutorialURL);
        level = own;
    }
}
