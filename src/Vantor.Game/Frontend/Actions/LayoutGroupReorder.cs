namespace Vantor.Frontend;

/// <summary>Puts the widgets of a row or column in a given order when the scene is built.</summary>
public sealed class LayoutGroupReorder : Component
{
    [Authored] internal Transform[] childOrder = [];

    protected override void Validate()
    {
        for (var i = 0; i < childOrder.Length; i++) childOrder[i].SiblingIndex = i;
    }
}
