using Vantor.Engine;

namespace Vantor.Content.Targets;

/// <summary>The six kinds of ball that a level counts, all about as bright.</summary>
internal static class BallColors
{
    public static readonly Color Green = Color.Parse("#38F09A"), Blue = Color.Parse("#4DB5FF"), Yellow = Color.Parse("#FFE14A");
    public static readonly Color Orange = Color.Parse("#FF9A3C"), Red = Color.Parse("#FF4A44"), Magenta = Color.Parse("#F45CFF");
}
