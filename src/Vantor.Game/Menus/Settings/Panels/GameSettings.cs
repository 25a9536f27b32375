namespace Vantor.Menus;

/// <summary>A handful of settings as one record that can be stored.</summary>
public sealed class GameSettings
{
    public int Quality;
    public int AntiAliasing;
    public int VSync;
    public float MusicMainVolume;
    public float MusicSfxVolume;
}
