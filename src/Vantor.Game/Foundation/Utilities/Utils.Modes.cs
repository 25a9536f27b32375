/*
 * Names the training skills and difficulties, types the per-difficulty tables of unlock flags and
 * costs, and identifies one mode by its skill and index. GameModeIndexPair serves as the key: its
 * equality, hash and text read just Skill and ModeIndex, so pairs with different unlock tables
 * still compare equal. A pair can also be packed into a Vector2, which carries those two numbers
 * and drops the rest.
 */
namespace Vantor.Foundation;

public static partial class Utils
{
    public enum TrainingSkills
    {
        Flicking = 0,
        Tracking = 1,
        AimStrafing = 2,
        Clicking = 3,
        Survival = 4,
        TargetSwitching = 5,
    }

    public enum Difficulties
    {
        Easy = 0,
        Medium = 1,
        Hard = 2,
        Custom = 3,
    }

    /// <summary>The name a player reads.</summary>
    public static string GetName(TrainingSkills skill) => skill switch
    {
        TrainingSkills.Flicking => "Flicking",
        TrainingSkills.Tracking => "Tracking",
        TrainingSkills.AimStrafing => "Strafe Aiming",
        TrainingSkills.Clicking => "Clicking",
        TrainingSkills.Survival => "Survival",
        TrainingSkills.TargetSwitching => "Target Switching",
        _ => "Korvex",
    };

    /// <summary>Which difficulties of a mode are unlocked.</summary>
    public sealed class GameModeUnlockedDictionary : SerializedPairDictionary<Difficulties, bool>;

    /// <summary>What each difficulty of a mode costs.</summary>
    public sealed class GameModeCostDictionary : SerializedPairDictionary<Difficulties, int>;

    /// <summary>A training mode, named by its skill and its place in that skill's list; equality leaves the difficulties out.</summary>
    public sealed class GameModeIndexPair : IEquatable<GameModeIndexPair>
    {
        public TrainingSkills Skill = TrainingSkills.Clicking;
        public int ModeIndex;
        /// <summary>
        /// Null while no difficulty is chosen.
        /// </summary>
        [NotStored] public Difficulties? SelectedDifficulty;

        /// <summary>
        /// Each pair gets its own table with all four difficulties present and locked, so a pair
        /// rebuilt from a Vector2 starts locked again.
        /// </summary>
        public GameModeUnlockedDictionary AvailableDifficulties = new()
        {
            [Difficulties.Easy] = false,
            [Difficulties.Medium] = false,
            [Difficulties.Hard] = false,
            [Difficulties.Custom] = false,
        };

        public GameModeIndexPair()
        {
        }

        public GameModeIndexPair(int modeIndex, TrainingSkills skill)
        {
            ModeIndex = modeIndex;
            Skill = skill;
        }

        /// <summary>Mode index and skill packed as x and y.</summary>
        public GameModeIndexPair(Vector2 packed) : this((int)packed.X, (TrainingSkills)(int)packed.Y)
        {
        }

        /// <summary>
        /// Mode 3 of AimStrafing becomes (3, 2). A float holds whole numbers exactly up to
        /// 16,777,216, so indexes below that survive the way there and back.
        /// </summary>
        public static explicit operator Vector2(GameModeIndexPair pair) => new(pair.ModeIndex, (int)pair.Skill);

        /// <summary>
        /// The null test uses "is" because "==" would call this operator again without end.
        /// </summary>
        public static bool operator ==(GameModeIndexPair? a, GameModeIndexPair? b) => a is null ? b is null : a.Equals(b);

        public static bool operator !=(GameModeIndexPair? a, GameModeIndexPair? b) => !(a == b);

        public bool Equals(GameModeIndexPair? other) => other is not null && Skill == other.Skill && ModeIndex == other.ModeIndex;

        public override bool Equals(object? other) => Equals(other as GameModeIndexPair);

        /// <summary>
        /// Skill and ModeIndex must not change while the pair is a key in a hash table, or the
        /// lookup goes to the wrong place.
        /// </summary>
        public override int GetHashCode() => HashCode.Combine(Skill, ModeIndex);

        public override string ToString() => $"{Skill}:{ModeIndex}";
    }
}
