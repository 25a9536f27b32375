using Vantor.Player;
using Vantor.Records;
using Vantor.Weapons;

namespace Vantor.Frontend;

/// <summary>What the holder leads to in the layers above its own.</summary>
public static class HolderExtensions
{
    extension(MobileScriptableObjectHolder holder)
    {
        /// <summary>The crosshair store of the loaded scenes.</summary>
        public CrosshairManager? CrosshairManager => Scenes.Find<CrosshairManager>(includeInactive: true);

        /// <summary>The editor of the touch layout.</summary>
        public MobileControllerCustomize? EditController => MobileController.Instance.OrNone()?.EditController;
    }
}
