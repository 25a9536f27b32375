using Vantor.Engine;

namespace Vantor.Content.Models;

/// <summary>What all weapons and the hands that hold them are made of: dark metal, lavender-grey panels, a soft glove.</summary>
internal static class GunFinishes
{
    public static readonly Finish Steel = new(Color.Parse("#3A3E56"), Gloss: 0.62f);
    public static readonly Finish BrightSteel = Steel with { Gloss = 0.85f };
    public static readonly Finish Dark = new(Color.Parse("#1B1D2A"), Gloss: 0.5f);
    public static readonly Finish DullDark = Dark with { Gloss = 0.25f };
    public static readonly Finish Polymer = new(Color.Parse("#4E5370"), Gloss: 0.42f);
    public static readonly Finish Panel = new(Color.Parse("#969CBA"), Gloss: 0.38f);
    public static readonly Finish Slide = new(Color.Parse("#6F7599"), Gloss: 0.45f);
    public static readonly Finish Bolt = Panel with { Gloss = 0.9f };
    public static readonly Finish Light = new(Color.Parse("#96A2CD"), Gloss: 0.2f, Glow: 0.4f);

    /// <summary>The front sight: what the eye looks for.</summary>
    public static readonly Finish SightDot = new(Color.Parse("#2BE8C0"), Gloss: 0.2f, Glow: 0.9f);

    public static readonly Finish Glove = new(Color.Parse("#383D5C"), Gloss: 0.28f);
    public static readonly Finish Cuff = new(Color.Parse("#1E2132"), Gloss: 0.35f);
}
