namespace Vantor.Targets;

/// <summary>Target templates as a shared asset.</summary>
public sealed class SerializedTargetList : SerializedList<Target>;
