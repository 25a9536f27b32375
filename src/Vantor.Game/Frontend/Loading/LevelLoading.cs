using Vantor.Menus;
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Frontend;

/// <summary>The way into a level, which menus and the pause page share.</summary>
public static class LevelLoading
{
    /// <summary>What the player is told.</summary>
    internal const string DownloadFailed = "The download was interrupted. Check your connection and try again.";

    /// <summary>Makes a mode's preset the request. View and aim stay the player's; a mode without presets changes nothing.</summary>
    public static void Request(TrainingModeData mode, Utils.Difficulties difficulty)
    {
        const int custom = (int)Utils.Difficulties.Custom;
        if (difficulty == Utils.Difficulties.Custom && mode.ParametersPreset.Length > custom && ICustomPlayEditor.Current is { } editor)
            mode.ParametersPreset[custom] = editor.LoadSelectedData(mode.ParametersPreset[custom]);
        if (mode.PresetFor(difficulty) is not { } preset) return;
        preset.Parameters.gameInfo = SingletonParameters.Game;
        SingletonParameters.Instance.SetParametersFromPreset(preset);
    }

    /// <summary>Loads a scene as downloadable content where it is such and the player allows it, else from the program.</summary>
    public static SceneLoad Load(string scene, bool additional = false)
    {
        var key = ContentBundleUtils.StandardizeSceneName(scene);
        return SettingsUtils.UsingContentBundleScenes != 0 && LevelCatalogue.Current.Locate(key) is not null
            ? LevelCatalogue.Current.LoadScene(key, additional)
            : Scenes.Load(scene, additional);
    }

    /// <summary>Loads a level's environment, which the answer is about, and then merges its logic into it.</summary>
    public static SceneLoad LoadMerged(string environment, string logic)
    {
        var first = Load(environment);
        first.Completed.Add(place =>
        {
            if (place.Scene is null) return;
            Load(logic, additional: true).Completed.Add(play =>
            {
                // Without its logic a level has no pause page to leave it by.
                if (play.Scene is null) Scenes.Load(MobileScriptableObjectHolder.MenuScene);
                else Scenes.Merge(play.Scene, place.Scene);
            });
        });
        return first;
    }
}
