namespace Vantor.Agents;

/// <summary>Draws a number. Under a global key it is drawn once, and all agents get the same until the program ends.</summary>
public sealed class SetStaticFloatRandom : ActionTask
{
    private static readonly PerRun<Dictionary<string, float>> _globalFloatVariables = new(() => []);

    public bool useSeed;
    public Parameter<int> Seed = 0;
    public Parameter<bool> IsGlobal = false;
    public Parameter<string> StaticKey = "";
    public Parameter<float> minValue = 0, maxValue = 0, floatVariable = 0;

    public override string Caption => $"Set {floatVariable} Random({minValue}, {maxValue})";

    protected override void OnExecute()
    {
        if (useSeed) GameRandom.Seed((uint)Seed.Value);
        var (key, shared) = (StaticKey.Value, _globalFloatVariables.Value);
        var isShared = IsGlobal.Value && !string.IsNullOrWhiteSpace(key);
        if (!isShared || !shared.TryGetValue(key, out var value)) value = GameRandom.Range(minValue.Value, maxValue.Value);
        if (isShared) shared[key] = value;
        floatVariable.Value = value;
        End();
    }
}
