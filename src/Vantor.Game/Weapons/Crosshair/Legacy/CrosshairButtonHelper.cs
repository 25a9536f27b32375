namespace Vantor.Weapons;

/// <summary>A button of the picture picker; its object's name names the picture.</summary>
public sealed class CrosshairButtonHelper : Component
{
    [Authored] internal CrosshairManager _crosshairManager = null!;

    public void SetCrosshair() => _crosshairManager.ImageExample(Object.Name);

    protected override void OnStarted() => Get<Button>()?.Clicked.Add(SetCrosshair);
}
