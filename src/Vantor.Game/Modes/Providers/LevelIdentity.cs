using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Game.Runtime.Components;

internal static class LevelIdentity
{
    /// <summary>Gives a level the code, names and addresses of another, so that it is shown and posted as that one.</summary>
    public static LevelInfo WithIdentityOf(this LevelInfo level, LevelInfo other)
    {
        (level.game_mode, level.game_variant, level.name, level.nameSub) = (other.game_mode, other.game_variant, other.name, other.nameSub);
        (level.scene, level.tutorialURL) = (other.scene, other.tutorialURL);
        return level;
    }
}
