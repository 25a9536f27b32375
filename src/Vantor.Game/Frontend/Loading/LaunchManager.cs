using Vantor.Logging;
using Vantor.Online;
using Vantor.Parameters;

namespace Vantor.Frontend;

/// <summary>What a loading scene is configured with. It does nothing itself.</summary>
public sealed class LaunchManager : Component
{
    [Authored] internal UITextLogger _logger = null!;
    [Authored] internal SingletonParameters? _parameters;
    [Authored] internal LandingSceneLoader _sceneLoader = null!;
    [Authored] internal float _networkRetryInterval = 5; // seconds

    public sealed class ParameterResponse : MessageResponse<SingletonParameters.EncryptedParameters>;

    public sealed class VersionResponse : MessageResponse<VersionComparison>;
}
