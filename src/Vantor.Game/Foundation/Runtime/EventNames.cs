namespace Vantor.Foundation;

/// <summary>The names of all events that subsystems send each other over the <see cref="Bus"/>, with the payload each carries.</summary>
public static class EventNames
{
    /// <summary>int: the player's weapon fired.</summary>
    public const string WEAPON_TRIGGERD = "WEAPON_TRIGGERD";

    /// <summary>DamageInfo</summary>
    public const string ON_HIT = "ON_HIT";

    /// <summary>MissInfo</summary>
    public const string ON_MISS = "ON_MISS";

    /// <summary>SceneObject: the target whose health reached zero.</summary>
    public const string ON_TARGET_DEATH = "ON_TARGET_DEATH";

    /// <summary>int</summary>
    public const string ON_OBJECT_SPAWNED = "ON_OBJECT_SPAWNED";

    /// <summary>int</summary>
    public const string ON_OBJECT_RELEASED = "ON_OBJECT_RELEASED";

    /// <summary>int</summary>
    public const string ON_ALL_OBJECTS_RELEASED = "ON_ALL_OBJECTS_RELEASED";

    /// <summary>int: one second or less of the countdown is left.</summary>
    public const string ON_BEFORE_GAME_START = "ON_BEFORE_GAME_START";

    /// <summary>bool</summary>
    public const string ON_END_START_COOLDOWN = "ON_END_START_COOLDOWN";

    /// <summary>bool</summary>
    public const string ON_END_CONDITION = "ON_END_CONDITION";

    /// <summary>float: seconds.</summary>
    public const string TIME_LIMIT_SET = "TIME_LIMIT_SET";

    /// <summary>float</summary>
    public const string ADD_SCORE = "ADD_SCORE";

    /// <summary>int</summary>
    public const string ON_END_GAME = "ON_END_GAME";

    /// <summary>int</summary>
    public const string DISPLAY_FULLSCREEN_DAMAGE = "DISPLAY_FULLSCREEN_DAMAGE";

    /// <summary>int: sent by a behaviour tree.</summary>
    public const string ON_AI_STATE_END = "ON_AI_STATE_END";

    /// <summary>SingletonParameters.RequestParameters</summary>
    public const string VALIDATE_REAL_PARAMETERS = "VALIDATE_REAL_PARAMETERS";

    /// <summary>ReloadEventInfo</summary>
    public const string ON_RELOAD_START = "ON_RELOAD_START";

    /// <summary>ReloadEventInfo</summary>
    public const string ON_RELOAD_UPDATE = "ON_RELOAD_UPDATE";

    /// <summary>ReloadEventInfo</summary>
    public const string ON_RELOAD_END = "ON_RELOAD_END";

    /// <summary>ShotInfo</summary>
    public const string SHOT_FIRED = "SHOT_FIRED";

    /// <summary>bool: a page or popup is visible and the game pauses.</summary>
    public const string TOGGLE_PAUSE = "TOGGLE_PAUSE";

    /// <summary>The error popup's data.</summary>
    public const string SHOW_ERROR_POPUP = "SHOW_ERROR_POPUP";

    /// <summary>bool: the player's answer to the policy.</summary>
    public const string ON_POLICY_REQUEST = "ON_POLICY_REQUEST";

    /// <summary>bool</summary>
    public const string ON_GOOGLE_LOG_IN = "ON_GOOGLE_LOG_IN";

    /// <summary>int: the score to rank.</summary>
    public const string ON_MOBILE_SCORE = "ON_MOBILE_SCORE";

    /// <summary>AdvertPlacementData</summary>
    public const string ON_ADVERT_POPUP = "ON_ADVERT_POPUP";

    /// <summary>AdvertPlacementData</summary>
    public const string ON_ADVERT_POPUP_INTERSTITIAL = "ON_ADVERT_POPUP_INTERSTITIAL";

    /// <summary>AnimationStateEventInfo: the moment at which a melee attack hits.</summary>
    public const string OnSimpleMeleeAttack = "OnSimpleMeleeAttack";

    public const string ON_UISTAT_UPDATE = "ON_UISTAT_UPDATE";
    public const string ON_UISTAT_CREATE = "ON_UISTAT_CREATE";
    public const string ON_UISTAT_DESTROY = "ON_UISTAT_DESTROY";
    public const string ON_ADVERT_SHOW = "ON_ADVERT_SHOW";
}
