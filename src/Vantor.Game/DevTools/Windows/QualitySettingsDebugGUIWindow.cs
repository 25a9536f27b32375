namespace Vantor.Tools.Runtime.Debug;

/// <summary>
/// Changes single things of the quality level. One cascade stands for blob shadows alone, two for cast shadows nearby, four
/// for cast shadows everywhere; detail level 1 draws all people coarse.
/// </summary>
public sealed class QualitySettingsDebugGUIWindow : DebugGUIWindow
{
    private const float NearShadows = 15;

    public override string Title => "Quality Settings";

    public override void Draw(int id)
    {
        var quality = Screen.Quality;
        var samples = ModifyInteger(quality.MsaaSamples > 1 ? quality.MsaaSamples : 0, "MSAA", 2, 0, 4);

        var cascades = !quality.Shadows ? 1 : float.IsFinite(quality.ShadowDistance) ? 2 : 4;
        cascades = ModifyInteger(cascades, "Shadow Cascades", cascades > 1 ? 2 : 1, 1, 4);

        var isCoarse = ModifyInteger(quality.LodDistance > 0 ? 0 : 1, "Max LOD Level", 1, 0, 1) == 1;

        var wanted = quality with
        {
            MsaaSamples = Math.Max(samples, 1),
            Shadows = cascades > 1,
            ShadowDistance = cascades == 2 ? NearShadows : float.PositiveInfinity,
            LodDistance = isCoarse ? 0 : quality.LodDistance > 0 ? quality.LodDistance : Quality.Levels[^1].LodDistance,
        };
        if (wanted != quality) Screen.Quality = wanted;
    }

    public override void Dispose() { }
}
