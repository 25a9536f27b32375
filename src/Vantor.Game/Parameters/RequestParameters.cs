namespace Vantor.Parameters;

public sealed partial class SingletonParameters
{
    // The field names and their order are the keys of the JSON form, in all records of this folder.

    /// <summary>What to play: game profile, character, weapons and level.</summary>
    public sealed class RequestParameters
    {
        public string iv = "Default"; // "Default" marks a plain request
        public string build = "editor";
        public GameInfo gameInfo = new();
        public CharacterInfo characterInfo = new();
        public List<WeaponInfo> weapons = [new()];
        public LevelInfo levelInfo = new();

        public string IV
        {
            get => iv;
            set => iv = value;
        }

        public string BuildCode => build;

        /// <summary>A copy that shares nothing with this record.</summary>
        public RequestParameters DeepCopy() => Json.Read<RequestParameters>(Json.Write(this));
    }

    /// <summary>The outside game whose feel is imitated, and the view.</summary>
    public sealed class GameInfo
    {
        public string playID = "Default"; // new for every session
        public string name = "Apex Legends";
        public string code = "apexlegends2";
        public float fov = 60; // vertical degrees
        public float HipfireSensitivity = 1.3f;
        public string pov = "first"; // "first" or "third"
        public string userId = "Default";
    }

    public sealed class CharacterInfo
    {
        public string code = "player";
        public string name = "Player";
    }
}
