/*
 * Overwrites a level in place, through the ref that it is given. One flag picks between two
 * routes: the whole level from _levelParameters, or the target list of the base class with the
 * times, counts and spawn switches held here. On the second route, whatever neither class assigns
 * keeps the value it had.
 */
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Game.Runtime.Components;

/// <summary>Fixes the targets of a wall with their times and counts, or else its whole level.</summary>
public sealed class OneWallLevelParametersProvider : AcademyLevelTargetsParametersProvider
{
    [Authored] internal bool _useTargetBasedDuration, _useAltSpawnMode, _useDynamicSpawnTime;
    [Authored] internal float _trainingTime = 60; // seconds
    [Authored] internal float _timeAlive, _minSpawnTime, _maxSpawnTime, _timeBetweenSpawns; // ms
    [Authored] internal int _amountOfTargetsInOneDraw = 1, _numberOfDraws = 100;
    [Authored] internal bool _useFullLevelInfo;
    [Authored] internal LevelInfo _levelParameters = new();

    public override void ApplyParameters(ref LevelInfo level)
    {
        // The routes exclude each other: with the whole level in use, the base class is not called
        // and the single fields above are not read.
        if (_useFullLevelInfo)
        {
            Replace(ref level, _levelParameters);
            return;
        }

        base.ApplyParameters(ref level);
        (level.useTargetBasedDuration, level.trainingTime, level.timeAlive) = (_useTargetBasedDuration, _trainingTime, _timeAlive);
        (level.amountOfTargetsInOneDraw, level.numberOfDraws) = (_amountOfTargetsInOneDraw, _numberOfDraws);
        (level.useAltSpawnMode, level.useDynamicSpawnTime) = (_useAltSpawnMode, _useDynamicSpawnTime);
        (level.minSpawnTime, level.maxSpawnTime, level.timeBetweenSpawns) = (_minSpawnTime, _maxSpawnTime, _timeBetweenSpawns);
    }
}
