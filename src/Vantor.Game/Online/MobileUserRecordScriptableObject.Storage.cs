using System.Globalization;
using Vantor.Records;

namespace Vantor.Online;

// What the record keeps between starts, and since when the player has been with us.
public sealed partial class MobileUserRecordScriptableObject
{
    private const string LevelsPlayedKey = "PurchasedRecord_Interstitial_Ads_Shown";
    private const string NameKey = "PurchasedRecord_Name";
    private const string SignInKey = "PurchasedRecord_Signin";
    private const string SignInOverrideKey = "PurchasedRecord_Signin_Override";
    private const string RatingKey = "PurchasedRecord_Elo_Rank";
    private const string PositionKey = "PurchasedRecord_Rank_Position";
    private const string GoldKey = "PurchasedRecord_Total";
    private const string ModesKey = "PurchasedRecord_Modes";
    private const string WeaponsKey = "PurchasedRecord_Weapons";
    private const string FirstTimeKey = "PurchasedRecord_Is_First_Time_User";

    // Month first, whatever the device's language.
    private const string DateForm = "M/d/yyyy h:mm:ss tt";

    /// <summary>The player has not finished the tour.</summary>
    public bool IsFirstTimeUser
    {
        get => Preferences.GetInt(FirstTimeKey, 1) == 1;
        set
        {
            Preferences.SetInt(FirstTimeKey, value ? 1 : 0);
            Preferences.Flush();
        }
    }

    /// <summary>What was stored has been read. A save before that would put defaults in its place.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Takes over what was stored; what is missing keeps its value. A new player gets a guest's name.</summary>
    public void LoadLocalData()
    {
        IsLoaded = true;
        if (ReadNumber(LevelsPlayedKey, "number of levels played") is { } played) TrainingLevelsPlayed = played;
        else NoteAbsent("No Saved Ads Shown Data found!");
        var name = ProtectedSettings.Read(NameKey);
        if (name is null) NoteAbsent("No UID Data was found! Defaulting");
        ChangeUserID(name ?? $"Guest#{RandomIDNumber}");
        // One that can't be read must not stand in the way of the next first sign-in.
        if (ProtectedSettings.Read(SignInKey) is { } date) ReadSignIn(date);
        else ProtectedSettings.Delete(SignInKey);
        if (ReadNumber(RatingKey, "rank") is { } rating) UpdateTotalEloRank(rating);
        else NoteAbsent("No Saved Rank Data found!");
        if (ReadNumber(PositionKey, "position") is { } position) UpdateTotalRankPosition(position);
        else NoteAbsent("No Saved Rank Data found!");
        if (ReadNumber(GoldKey, "coins") is { } gold) UpdateTotalCoins(gold);
        else NoteAbsent("No Saved Coin Data found!");
        if (ProtectedSettings.Read<GameModeListObject>(ModesKey)?.Object is { } modes) PurchasedGameModes = modes;
        else NoteAbsent("No Saved Mode Data found!");
        if (ProtectedSettings.Read<WeaponListObject>(WeaponsKey)?.Object is { } weapons) PurchasedWeaponPurchasedLevels = weapons;
        else NoteAbsent("No Saved Data found!");

        static void NoteAbsent(string text) => Log.Info($"Local Data >> {text}");
    }

    /// <summary>The settings reach the disk within a second; no frame waits for a copy of what the backend knows.</summary>
    public void SaveLocalData()
    {
        ProtectedSettings.Write(LevelsPlayedKey, TrainingLevelsPlayed);
        SaveNickName();
        // Written any sooner, the first sign-in would find its place taken.
        if (ProtectedSettings.Has(SignInKey)) SaveTimeLock();
        SaveRankToLocalData();
        SaveRankPositionToLocalData();
        SaveGoldToLocalData();
        ProtectedSettings.Write(ModesKey, Json.Write(new GameModeListObject(PurchasedGameModes)));
        ProtectedSettings.Write(WeaponsKey, Json.Write(new WeaponListObject(PurchasedWeaponPurchasedLevels)));
    }

    public void SaveNickName() => ProtectedSettings.Write(NameKey, NickName);

    public void SaveTimeLock() => ProtectedSettings.Write(SignInKey, FirstStartUpTime.ToString(DateForm, CultureInfo.InvariantCulture));

    public void SaveRankToLocalData() => ProtectedSettings.Write(RatingKey, EloRank);

    public void SaveRankPositionToLocalData() => ProtectedSettings.Write(PositionKey, RankPosition);

    public void SaveGoldToLocalData() => ProtectedSettings.Write(GoldKey, TotalCoins);

    /// <summary>Counts once; false when an earlier sign-in is known.</summary>
    public bool SetFirstSignInTime(DateTime time)
    {
        if (ProtectedSettings.Has(SignInKey)) return false;
        SetFirstSignInTimeDontSave(time);
        SaveTimeLock();
        return true;
    }

    /// <summary>Moves the first sign-in, once for each installation: who has bought modes waits for none.</summary>
    public bool TryFirstSignInTimeOverride(DateTime time)
    {
        if (ProtectedSettings.Has(SignInOverrideKey)) return false;
        Preferences.SetInt(ServerRecords.KeyOf(SignInOverrideKey), 1);
        SetFirstSignInTimeDontSave(time);
        SaveTimeLock();
        return true;
    }

    public void SetFirstSignInTimeDontSave(DateTime time) => FirstStartUpTime = time;

    /// <summary>Seconds until the time-locked mode opens.</summary>
    public float GetTimeLockedModeTimeRemaining() =>
        MathF.Max(0, (float)(FirstStartUpTime.AddSeconds(TimeLockedModeLockTime) - Time.UtcNow).TotalSeconds);

    /// <summary>0 for a text that is no number, none when there is no text.</summary>
    private static int? ReadNumber(string key, string what)
    {
        if (ProtectedSettings.Read(key) is not { } text) return null;
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) return number;
        Log.Error($"Local Data >> Failed to parse {what}! {text}");
        return 0;
    }

    private void ReadSignIn(string date)
    {
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (!DateTime.TryParseExact(date, DateForm, CultureInfo.InvariantCulture, utc, out var time)) Log.Error($"Local Data >> Failed to parse dateTime! {date}");
        else if (time <= Time.UtcNow) FirstStartUpTime = time;
        else
        {
            // The clock was ahead then. Stored at once, or the wait would begin anew with each start.
            FirstStartUpTime = Time.UtcNow;
            SaveTimeLock();
        }
    }
}
