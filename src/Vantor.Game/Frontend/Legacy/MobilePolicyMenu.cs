namespace Vantor.Frontend;

/// <summary>The policy page of the older menu. It neither signs in nor saves.</summary>
public sealed class MobilePolicyMenu : PolicyForm
{
    public override void AcceptPolicy()
    {
        _gameRunTime.AcceptedPolicy = true;
        Object.SetActive(false);
    }
}
