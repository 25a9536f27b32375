namespace Vantor.Player;

/// <summary>Both touch layouts as the player arranged them, in the form in which they are stored.</summary>
public sealed class ConfigSaveData
{
    public List<ConfigCustomData> List = [];

    /// <summary>A file may hold anything; this tells whether it can be played with.</summary>
    internal bool IsLayout => List.Count >= 2 && List.TrueForAll(static layout => layout.List.TrueForAll(static control => control.IsSound));

    public ConfigCustomData GetConfigData(MobileControllerConfig.ContollerConfigs layout) => List[(int)layout];

    /// <summary>Gives the layout that the block names the block's controls.</summary>
    public void SetConfigData(ConfigCustomData block) => GetConfigData(block.Config).List = block.List;

    /// <summary>Brings every control from one window to another, as far from the nearest corner as before.</summary>
    internal void Move(Vector2 from, Vector2 to)
    {
        if (from == to) return;
        foreach (var layout in List)
            foreach (var control in layout.List) control.Move(from, to);
    }

    /// <summary>
    /// Files hold pixels of a window of the usual shape. Its size is not written down, but the two hands' places of a
    /// control add up to its width.
    /// </summary>
    internal Vector2 FindStoredWindow()
    {
        foreach (var layout in List)
            foreach (var control in layout.List)
                if (control.Position.X + control.LeftHandedPosition.X is > 0 and var width)
                    return new Vector2(width, width * Canvas.DesignSize.Y / Canvas.DesignSize.X);
        return Canvas.DesignSize;
    }
}
