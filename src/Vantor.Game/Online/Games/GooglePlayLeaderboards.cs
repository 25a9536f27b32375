/*
 * Lists which modes have a board and finds a board's id by skill, mode and difficulty.
 * GooglePlayManager looks up the current selection here when a score arrives; a null id means that
 * nothing is reported.
 */
namespace Vantor.Online;

/// <summary>The boards that scores are reported to. A board's id is the full code of its mode and difficulty.</summary>
public static class GooglePlayLeaderboards
{
    /// <summary>
    /// Mode names must equal those in the presets, or the lookup finds nothing and scores go
    /// unreported without an error. Zombie has an Easy board only, so its Medium and Hard give
    /// null.
    /// </summary>
    public static IReadOnlyList<TrainingLeaderboard> All { get; } =
    [
        .. Boards("Clicking", "Sphere clash", "a-click-wall"),
        .. Boards("Clicking", "Goalkeeper", "a-click-goalkeeper"),
        .. Boards("Clicking", "Bounceball", "a-click-bounce"),
        .. Boards("Clicking", "Tile Frenzy", "a-click-tiles"),
        .. Boards("Clicking", "Go Figure!", "a-click-figures"),
        new("Survival", "Zombie", "Easy", "mob-zombie-waves-1"),
        .. Boards("Flicking", "Humanoid", "a-flick-single"),
        .. Boards("Flicking", "Fixed Targets", "a-flick-wall"),
        .. Boards("Tracking", "Iron Ball", "qp-track-sphere"),
        .. Boards("Tracking", "Humanoid", "qp-track-strafe"),
        .. Boards("Tracking", "Eagle's Nest: Hor", "mob-track-eagle-h"),
        .. Boards("Tracking", "Eagle's Nest: Vert", "mob-track-eagle-v"),
        .. Boards("AimStrafing", "Skyfall", "mob-sa-sky-m"),
        .. Boards("TargetSwitching", "Bot Switch", "a-ts-rings"),
    ];

    /// <summary>By the names of skill, mode and difficulty, letter for letter.</summary>
    public static string? GetLeaderboardId(string skill, string mode, string difficulty) =>
        All.FirstOrDefault(board => (board.Skill, board.Mode, board.Difficulty) == (skill, mode, difficulty))?.Id;

    /// <summary>
    /// Appends 1, 2 or 3 for the difficulty: "a-click-wall" at Medium becomes "a-click-wall-2".
    /// </summary>
    private static TrainingLeaderboard[] Boards(string skill, string mode, string code) =>
        [new(skill, mode, "Easy", $"{code}-1"), new(skill, mode, "Medium", $"{code}-2"), new(skill, mode, "Hard", $"{code}-3")];

    public sealed record TrainingLeaderboard(string Skill, string Mode, string Difficulty, string Id);
}
