using Vantor.Session;

namespace Vantor.Modes;

/// <summary>Draws the picture that covers the screen between the levels of an assessment.</summary>
public sealed class AssessmentView : Component
{
    [Authored] internal List<Sprite> _screenFadeScreens = [];
    [Authored] internal ScreenFader _screenFader = null!;

    protected override void OnCreated()
    {
        if (_screenFadeScreens.Count > 0) _screenFader.FadeTexture.Sprite = _screenFadeScreens[GameRandom.Range(0, _screenFadeScreens.Count)];
    }
}
