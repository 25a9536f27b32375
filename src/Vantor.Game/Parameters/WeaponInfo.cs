namespace Vantor.Parameters;

public sealed partial class SingletonParameters
{
    public sealed class WeaponInfo
    {
        public enum WeaponType
        {
            AR,
            SMG,
            Pistol,
            Shotgun,
            Sniper,
            LMG,
        }

        [Flags]
        public enum WeaponTypes
        {
            AR = 1,
            Shotgun = 2,
            Sniper = 4,
        }

        public enum ResumeChargeType
        {
            NONE,
            BEFORE_FIRE,
            AFTER_FIRE,
            BOTH,
        }

        public enum DischargeType
        {
            RELATIVE_DISCHARGE,
            MAX_DISCHARGE,
            INSTANT_DISCHARGE,
        }

        public static class FiringType
        {
            public const int HITSCAN = 0;
            public const int PROJECTILE = 1;
        }

        public string code = "primary_weapon";
        public string name = "Primary Weapon";
        public WeaponType weaponType;
        public string triggerMode = "FullAuto"; // "FullAuto", "SemiAuto", "Burst" or "Continuous"
        public bool autoReload;
        public int burstAmount = 1;
        public int currentAmmo = 30; // magazine size; the energy store of a continuous weapon
        public float rateOfFire = 400; // rounds a minute
        public float reloadTime = 2; // seconds
        public float fireCooldownTime; // ms between bursts
        public float weaponDamagePerBullet; // 0: the weapon works it out
        public float weaponDamagePerPellet = 1;
        public float weaponDamagePerSecond; // 0: the weapon works it out
        public float energyBurnRate; // a second; 0: from the rate of fire
        public float weaponCriticalDamageMultiplier = 2;
        public string spreadPatternID = "";
        public int modelID = 3;
        public AttachmentInfo attachment = new();
        public PlayerSettings playerSettings = new();

        /// <summary>A copy that shares nothing with this record.</summary>
        public WeaponInfo DeepCopy() => Json.Read<WeaponInfo>(Json.Write(this));
    }

    /// <summary>The sight on a weapon.</summary>
    public sealed class AttachmentInfo
    {
        public string code = "red_dot";
        public string name = "Red dot";
        public bool hasAds = true;
        public int modelID = 1;
        public bool spriteAds; // the sight is a sprite; the weapon hides behind it
        public float scopeFOV = 40; // vertical degrees
        public float scopeSensitivity = 0.9f;

        public AttachmentInfo()
        {
        }

        public AttachmentInfo(int modelID, float scopeFOV, int scopeSensitivity)
        {
            this.modelID = modelID;
            this.scopeFOV = scopeFOV;
            this.scopeSensitivity = scopeSensitivity;
        }
    }

    /// <summary>How the player moves while carrying the weapon: metres and seconds.</summary>
    public sealed class PlayerSettings
    {
        public float height = 1.85f;
        public float runSpeed = 9;
        public float runSpeed_scoped = 9;
        public float walkSpeedForward = 4.5f;
        public float walkSpeedLeftRight = 4.5f;
        public float walkSpeedBackward = 4.5f;
        public float walkSpeedForward_scoped = 4.5f;
        public float walkSpeedLeftRight_scoped = 4.5f;
        public float walkSpeedBackward_scoped = 4.5f;
        public float crouchSpeed = 4.5f;
        public float crouchSpeed_scoped = 4.5f;
        public float jumpHeight = 2;
        public float gravity = 9.81f;
        public float acceleration = 70;
        public float sprintAcceleration;
        public float crouchAcceleration;
        public float acceleration_scoped;
        public float sprintAcceleration_scoped;
        public float crouchAcceleration_scoped;
        public bool isSprintDefault;
        public bool allowSprintStrafing;
        public bool allowSprintFire;
        public bool retainSpeedWhenJumping;
    }
}
