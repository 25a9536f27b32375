/*
 * Turns a launcher's JSON into RequestParameters. Json.Read fills the nested classes, then
 * SteamJSONToLegacyParameters checks that the required parts are there and hands the parsed
 * objects on in a new request. The level, the character and the weapons start from defaults.
 */
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Parameters;

/// <summary>A request as the desktop store's launcher lays it out. The field names are its keys.</summary>
public sealed class SteamParameters
{
    public BodyData? data;

    public sealed class BodyData
    {
        public string id = "";
        public Play? play;
        public Configuration? configuration;
    }

    public sealed class Play
    {
        public string id = "";
    }

    public sealed class Configuration
    {
        public GameInfo? game;
        public LevelInfo training_level = new();
        public Loadout? loadout;
    }

    public sealed class Loadout
    {
        public CharacterInfo character = new();
        public List<WeaponInfo> weapons = [new()];
    }
}

public static class LauncherRequests
{
    extension(Utils.JSONHelper)
    {
        /// <summary>Turns the launcher's request into the game's own.</summary>
        public static RequestParameters SteamJSONToLegacyParameters(string json)
        {
            // The nullable fields are the required parts: a null among data, play, configuration,
            // game and loadout fails the pattern. The level, character and weapons aren't checked.
            if (Json.Read<SteamParameters>(json).data is not { play: { } play, configuration: { game: { } game, loadout: { } loadout } configuration })
                throw new FormatException("The launcher's request needs data with a play, and a configuration with a game and a loadout.");

            // The play's id replaces any playID that came with the game.
            game.playID = play.id;
            return new RequestParameters
            {
                gameInfo = game,
                levelInfo = configuration.training_level,
                characterInfo = loadout.character,
                weapons = loadout.weapons,
            };
        }
    }
}
