/*
 * Supplies the wave number as coloured text. The controller is looked up once, on creation, and
 * its number is read afresh at each request; without a living controller the text is empty.
 */
using Vantor.Localization;

namespace Vantor.Modes;

/// <summary>Gives texts the number of the current wave.</summary>
public sealed class ZombieWaveVariable : SmartStringVariable
{
    private ZombieGameController? _zombieGameController;

    public string NumberOfWaves =>
        _zombieGameController.IsAlive() ? _globalDataValueScripableObject.SetTextHintColor($"{_zombieGameController.NumberOfWaves}") : "";

    protected override void OnCreated()
    {
        _zombieGameController = Scenes.Find<ZombieGameController>();
        if (!_zombieGameController.IsAlive()) Log.Error("ZombieWaveVariable >> Failed to find ZombieGameController!");
    }
}
