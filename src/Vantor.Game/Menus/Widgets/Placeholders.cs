namespace Vantor.Menus;

// Marks that pages may carry. They have no behaviour.

/// <summary>On an image that shows a state.</summary>
public sealed class ImageToggle : Component;

/// <summary>On the parent of the switches for the controls.</summary>
public sealed class ControlsTogglesManager : Component;

/// <summary>On a choice among the layouts of the touch controls.</summary>
public sealed class IMobileMenuControllerOption : Component;
