using Vantor.Damage;
using Vantor.Game.Runtime;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Weapons;

namespace Vantor.Foundation;

/// <summary>
/// The names of all events that subsystems send each other over the <see cref="Bus"/>. The compiler holds every sender and
/// listener to the payload that a name is marked with. The marks alone may name types of higher folders: no code here uses them.
/// </summary>
public static class EventNames
{
    /// <summary>The player pulled the trigger.</summary>
    [Payload<int>] public const string WEAPON_TRIGGERD = "WEAPON_TRIGGERD";

    /// <summary>Something took damage.</summary>
    [Payload<DamageInfo>] public const string ON_HIT = "ON_HIT";

    /// <summary>A shot met no target.</summary>
    [Payload<MissInfo>] public const string ON_MISS = "ON_MISS";

    /// <summary>The health of this target reached zero.</summary>
    [Payload<SceneObject>] public const string ON_TARGET_DEATH = "ON_TARGET_DEATH";

    /// <summary>A target appeared.</summary>
    [Payload<int>] public const string ON_OBJECT_SPAWNED = "ON_OBJECT_SPAWNED";

    /// <summary>A target went, killed or not.</summary>
    [Payload<int>] public const string ON_OBJECT_RELEASED = "ON_OBJECT_RELEASED";

    /// <summary>The last target of a draw went.</summary>
    [Payload<int>] public const string ON_ALL_OBJECTS_RELEASED = "ON_ALL_OBJECTS_RELEASED";

    /// <summary>One second or less of the countdown is left.</summary>
    [Payload<int>] public const string ON_BEFORE_GAME_START = "ON_BEFORE_GAME_START";

    /// <summary>The countdown of a session that ends on a condition is over.</summary>
    [Payload<bool>] public const string ON_END_START_COOLDOWN = "ON_END_START_COOLDOWN";

    /// <summary>The condition that ends the session is met.</summary>
    [Payload<bool>] public const string ON_END_CONDITION = "ON_END_CONDITION";

    /// <summary>The session has a limit of so many seconds.</summary>
    [Payload<float>] public const string TIME_LIMIT_SET = "TIME_LIMIT_SET";

    /// <summary>Points to add to the session's score.</summary>
    [Payload<float>] public const string ADD_SCORE = "ADD_SCORE";

    /// <summary>The session has ended.</summary>
    [Payload<int>] public const string ON_END_GAME = "ON_END_GAME";

    /// <summary>Asks for the damage flash without a direction.</summary>
    [Payload<int>] public const string DISPLAY_FULLSCREEN_DAMAGE = "DISPLAY_FULLSCREEN_DAMAGE";

    /// <summary>A behaviour tree has finished one of its states.</summary>
    [Payload<int>] public const string ON_AI_STATE_END = "ON_AI_STATE_END";

    /// <summary>Lets a mode write the values that it really plays with into the request.</summary>
    [Payload<SingletonParameters.RequestParameters>] public const string VALIDATE_REAL_PARAMETERS = "VALIDATE_REAL_PARAMETERS";

    /// <summary>The player's weapon began to reload.</summary>
    [Payload<ReloadEventInfo>] public const string ON_RELOAD_START = "ON_RELOAD_START";

    /// <summary>How far the reload has come.</summary>
    [Payload<ReloadEventInfo>] public const string ON_RELOAD_UPDATE = "ON_RELOAD_UPDATE";

    /// <summary>The reload is over.</summary>
    [Payload<ReloadEventInfo>] public const string ON_RELOAD_END = "ON_RELOAD_END";

    /// <summary>A shot left a weapon.</summary>
    [Payload<ShotInfo>] public const string SHOT_FIRED = "SHOT_FIRED";

    /// <summary>Whether a page or popup is visible and the game pauses.</summary>
    [Payload<bool>] public const string TOGGLE_PAUSE = "TOGGLE_PAUSE";

    /// <summary>Asks for the error popup.</summary>
    [Payload<ErrorMessage.ErrorPopupData>] public const string SHOW_ERROR_POPUP = "SHOW_ERROR_POPUP";

    /// <summary>The player's answer to the policy.</summary>
    [Payload<bool>] public const string ON_POLICY_REQUEST = "ON_POLICY_REQUEST";

    /// <summary>The sign-in has finished, whatever its result.</summary>
    [Payload<bool>] public const string ON_GOOGLE_LOG_IN = "ON_GOOGLE_LOG_IN";

    /// <summary>The score to rank.</summary>
    [Payload<int>] public const string ON_MOBILE_SCORE = "ON_MOBILE_SCORE";

    /// <summary>Asks for the offer of a rewarded advert.</summary>
    [Payload<AdvertPlacementData>] public const string ON_ADVERT_POPUP = "ON_ADVERT_POPUP";

    /// <summary>Asks for an advert between two pages.</summary>
    [Payload<AdvertPlacementData>] public const string ON_ADVERT_POPUP_INTERSTITIAL = "ON_ADVERT_POPUP_INTERSTITIAL";

    /// <summary>The moment at which a melee attack hits.</summary>
    [Payload<AnimationStateEventInfo>] public const string OnSimpleMeleeAttack = "OnSimpleMeleeAttack";

    // Nobody sends or hears these. Their first use does not compile until they are marked.
    public const string ON_UISTAT_UPDATE = "ON_UISTAT_UPDATE";
    public const string ON_UISTAT_CREATE = "ON_UISTAT_CREATE";
    public const string ON_UISTAT_DESTROY = "ON_UISTAT_DESTROY";
    public const string ON_ADVERT_SHOW = "ON_ADVERT_SHOW";
}
