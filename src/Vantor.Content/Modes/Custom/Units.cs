namespace Vantor.Content.Modes;

/// <summary>What stands beside the numbers of custom play.</summary>
internal static class Units
{
    public static readonly Translation Seconds = new("s", "ثانية"), Milliseconds = new("ms", "م.ث"), Percent = new("%", "%");
    public static readonly Translation Metres = new("m", "متر"), Speed = new("m/s", "م/ث"), Acceleration = new("m/s²", "م/ث²");
    public static readonly Translation Health = new("HP", "نقطة صحة"), Points = new("points", "نقطة"), Times = new("times", "مرة");
    public static readonly Translation Targets = new("targets", "هدف"), Balls = new("balls", "كرة"), Figures = new("shapes", "شكل");
    public static readonly Translation Groups = new("groups", "مجموعة"), Rounds = new("rounds", "جولة");
    public static readonly Translation Shots = new("shots", "طلقة"), ShotsAMinute = new("per minute", "في الدقيقة");
}
