/*
 * Checks how health is shown, by a bar on a canvas and by a tint on the target itself. Tests
 * change the health, let the stage run and read colours, fill and visibility. xUnit makes a new
 * instance of the class for each test, so the stage is fresh every time and disposed afterwards.
 */
using Vantor.Damage;
using Vantor.Foundation.Tests;
using Vantor.Game.Components;

namespace Vantor.Targets.Tests;

public sealed class HealthDisplayTests : IDisposable
{
    private readonly Stage _stage = new(framesPerSecond: 100);

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_bar_that_shows_changes_stays_fades_and_starts_anew_with_the_next()
    {
        var health = new SceneObject("Body").Add<Health>();
        var panel = new SceneObject("Canvas").Add<Canvas>();
        var (fill, back) = (panel.Image(Color.White), panel.Image(Color.Black));
        health.OnHealthChanged.Add(panel.Object.Add<HealthBarUI>(bar =>
        {
            (bar._healthBar, bar._backgroundImages, bar._onlyShowWhenChanged) = (fill, [back], true);
            bar._valueGradient = Gradient.Between(Color.Black, Color.White);
        }).OnHealthChanged);
        Assert.False(fill.Object.ActiveSelf);

        // The second change comes while the bar is still faintly visible, and has to bring it back
        // to full strength.
        foreach (var share in (float[])[0.75f, 0.5f])
        {
            health.ModifyHealth(-250);
            _stage.Seconds(1.9);
            Assert.Equal((share, 1, 0.25f), (fill.FillAmount, fill.Color.A, back.Color.A));
            _stage.Seconds(1.9);
            Assert.Equal(0.1f, fill.Color.A, 0.02f);
            // The background fades from 0.25 but is level with the fill at 0.1, so 0.25 acts as a
            // ceiling; a scaled alpha would be 0.025.
            Assert.Equal(0.1f, back.Color.A, 0.02f);
        }
        _stage.Seconds(0.3);
        Assert.False(fill.Object.ActiveSelf);
    }

    [Fact]
    public void A_tint_follows_the_health_and_hides_in_a_life_of_one_point()
    {
        var body = Template.Make("Target", static item =>
        {
            item.Add<Damageable>(damageable => damageable._health = item.Add<Health>());
            item.Child("Skin").Add<MeshRenderer>(skin => skin.Material = new Material(ShadingModel.Target));
            item.Add<HealthColorIndicator>(tint => (tint._healthGradient, tint._hideIfOneHP) = (Gradient.Between(Color.Clear, Color.White), true));
        }).Copy();
        var (health, skin) = (body.Get<Health>()!, body.GetInChildren<Renderer>()!);
        // Leaves 0.4 of the health, which gives the tint's alpha, while the lost 0.6 drives the
        // dissolve up to its limit of 0.75.
        health.ModifyHealth(-600);
        Assert.Equal(0.4f, skin.GetColor("_EmissionColor").A, 0.001f);
        Assert.Equal(0.6f * 0.75f, skin.Material.GetFloat("_Dissolve"), 0.001f);

        foreach (var points in (float[])[1, 100])
        {
            body.SetActive(false);
            body.SetActive(true);
            // MaxHealth is assigned first, then CurrentHealth, so the maximum is in place when the
            // current value arrives.
            health.CurrentHealth = health.MaxHealth = points;
            _stage.Frame();
            Assert.Equal(points > 1, skin.Enabled);
        }
    }
}
