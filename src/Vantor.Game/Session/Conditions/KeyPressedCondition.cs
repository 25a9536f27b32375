namespace Vantor.Session;

/// <summary>Met when a key goes down.</summary>
public sealed class KeyPressedCondition : ConditionBase
{
    [Authored] internal Key _key = Key.X;

    protected override void StartCondition() => Subscriptions.EveryFrame(() =>
    {
        if (Keyboard.WentDown(_key)) InvokeOnConditionMet();
    });
}
