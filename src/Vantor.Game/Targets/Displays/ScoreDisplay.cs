/*
 * Makes floating popups by copying its own object. A Spawn method has CopyAbove place the copy,
 * fills in the copy's texts and flags, and lets Wake switch it on, so the template itself stays
 * unchanged. Score and headshot popups pass through ChooseLines, which picks between headshot sign
 * and bonus line; ShowBonus switches its line on itself. In screen space nothing is copied, and
 * OnLateUpdate moves this object to the screen point of InitPosition instead.
 */
using Vantor.Damage;
using Vantor.Player;

namespace Vantor.Targets;

/// <summary>
/// Points, a headshot sign or a bonus that float above what was hit. The object sleeps below its owner as a template;
/// what the player sees are copies of it, which remove themselves.
/// </summary>
public sealed class ScoreDisplay : Component
{
    public enum DisplaySpace { WorldSpace, ScreenSpace }

    [Authored] internal Gradient _gradient = Gradient.Between(Color.White, Color.White); // by the bonus
    [Authored] internal Transform? _headTranform;
    [Authored] internal Transform? _bonusTransfrom;
    [Authored] internal Label? _scoreMesh;
    [Authored] internal Label? _bonusMesh;
    [Authored] internal DisplaySpace _displaySpace;
    /// <summary>
    /// Set by WriteBonus and cleared by ShowHeadshotOnly; ChooseLines reads it, so the text must be
    /// written first.
    /// </summary>
    private bool _usingBonus;

    public Gradient Gradient => _gradient;
    /// <summary>
    /// OrNone turns a missing reference into null so that the fallback applies. The fallbacks go by
    /// child order: 0 score, 1 headshot sign, 2 bonus, whose own first child holds the label.
    /// </summary>
    public Transform HeadTransform => _headTranform.OrNone() ?? Transform[1];
    public Transform BonusTransform => _bonusTransfrom.OrNone() ?? Transform[2];
    public Label ScoreMesh => _scoreMesh.OrNone() ?? Transform[0].Object.Get<Label>()!;
    public Label BonusMesh => _bonusMesh.OrNone() ?? BonusTransform[0].Object.Get<Label>()!;
    public DamageInfo.DamageHitType DamageHitType { get; private set; }

    /// <summary>The point of the world that a popup on the screen follows.</summary>
    public Vector3 InitPosition { get; set; }

    public bool ShowScore
    {
        get;
        set
        {
            field = value;
            ScoreMesh.Object.SetActive(value);
        }
    }

    public bool ShowHeadshotOnly
    {
        get => !ShowScore;
        set
        {
            // ChooseLines shows the sign by this type, so it has to be set before that call.
            DamageHitType = DamageInfo.DamageHitType.HEADSHOT;
            ShowScore = !value;
            _usingBonus = false;
        }
    }

    /// <summary>Shows a share, 1 being 100 %, in place of the score.</summary>
    public float ShowBonus
    {
        get;
        set
        {
            field = value;
            ShowScore = false;
            WriteBonus(value, $"{Percent(value)}%");
            BonusTransform.Object.SetActive(true);
        }
    }

    /// <returns>The popup; none in screen space.</returns>
    public ScoreDisplay? SpawnScore(
        int score, DamageInfo.DamageHitType damageHitType, float? bonusMultiplier = null, float HeightOffset = 0, bool hasParent = false,
        string bonusName = "")
    {
        if (CopyAbove($"ScoreDisplay: {Object.Name}", HeightOffset, hasParent) is not { } popup) return null;
        popup.ShowScore = true;
        popup.ScoreMesh.SetNumber(score);
        // A bonus takes precedence over the hit type: a headshot with a bonus shows the bonus line
        // and no headshot sign. A bonus of 0.25 reads +25%, followed by the name in white.
        if (bonusMultiplier is { } bonus) popup.WriteBonus(bonus, $"+{Percent(bonus)}% <color=#FFFFFF>{bonusName}</color>");
        else popup.DamageHitType = damageHitType;
        popup.ChooseLines();
        return popup.Wake();
    }

    /// <inheritdoc cref="SpawnScore"/>
    public ScoreDisplay? SpawnHeadshot(float HeightOffset, bool hasParent, float lifeTime)
    {
        if (CopyAbove($"HeadshotDisplay: {Owner.Object.Name}", HeightOffset, hasParent) is not { } popup) return null;
        popup.ShowHeadshotOnly = true;
        popup.ChooseLines();
        return popup.Wake(lifeTime);
    }

    /// <inheritdoc cref="SpawnScore"/>
    public ScoreDisplay? SpawnBonus(float bonus, float HeightOffset, bool hasParent, float lifeTime)
    {
        if (CopyAbove($"BonusDisplay: {Owner.Object.Name}", HeightOffset, hasParent) is not { } popup) return null;
        popup.ShowBonus = bonus;
        return popup.Wake(lifeTime);
    }

    private Transform Owner => Transform.Parent.OrNone() ?? Transform;

    protected override void OnLateUpdate()
    {
        // Under an owner with a Walker the position is left alone.
        if (_displaySpace != DisplaySpace.ScreenSpace || Owner.Object.Get<Walker>() is not null || Camera.Main is not { } camera) return;
        Transform.Position = camera.WorldToScreen(InitPosition) with { Z = 0 };
    }

    /// <summary>
    /// 0.256 gives 26. Halves go to the even neighbour, so 0.125 gives 12.
    /// </summary>
    private static int Percent(float share) => (int)MathF.Round(share * 100);

    private ScoreDisplay? CopyAbove(string name, float height, bool hasParent)
    {
        if (_displaySpace != DisplaySpace.WorldSpace) return null;
        var copy = Object.Copy();
        copy.Name = name;
        // The world scale becomes the copy's local scale, so a copy without a parent has the size
        // that the template has below its owner.
        copy.Transform.LocalScale = Transform.Scale;
        if (hasParent) copy.Transform.SetParent(Transform.Parent);
        // Set after the parent, as a world position, so that the height is measured from the owner
        // in world units.
        copy.Transform.Position = Owner.Position + Vector3.UnitY * height;
        return copy.Get<ScoreDisplay>();
    }

    private void WriteBonus(float share, string text)
    {
        _usingBonus = true;
        BonusMesh.Color = _gradient.Evaluate(share);
        BonusMesh.Text = text;
    }

    private void ChooseLines()
    {
        HeadTransform.Object.SetActive(!_usingBonus && DamageHitType == DamageInfo.DamageHitType.HEADSHOT);
        BonusTransform.Object.SetActive(_usingBonus);
        BonusMesh.Object.SetActive(_usingBonus);
    }

    /// <summary>
    /// Switches on a copy that has been filled in. The life time is written before the timer is
    /// enabled; without one, the copy keeps the time that the template was given.
    /// </summary>
    private ScoreDisplay Wake(float? lifeTime = null)
    {
        if (lifeTime is { } seconds && TryGet<waitAndDestroy>(out var remover)) remover.WaitTime = seconds;
        foreach (var part in Object.Components)
            if (part is Canvas or TextToCamera or waitAndDestroy or ScoreDisplay or ScreenSizeScaler) part.Enabled = true;
        Object.SetActive(true);
        return this;
    }
}
