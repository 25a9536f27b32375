using Vantor.Parameters;
using Vantor.Session;

namespace Vantor.Modes;

/// <summary>A scene's own balls for the goalkeeper lesson, in place of those that were asked for.</summary>
public sealed class GoalkeeperParametersProvider : LevelInfoParameterProvider
{
    [Authored] internal bool _applyScorePenalties = true;
    [Authored] internal float _sizeOfTargetsGreen, _sizeOfTargetsBlue, _sizeOfTargetsOrange;
    [Authored] internal float _sizeOfTargetsYellow, _sizeOfTargetsRed, _sizeOfTargetsMagenta;
    [Authored] internal int _numberOfActiveTargets = 5;
    [Authored] internal int _numberOfTargetsGreen = 5;
    [Authored] internal int _numberOfTargetsBlue, _numberOfTargetsOrange, _numberOfTargetsYellow, _numberOfTargetsRed, _numberOfTargetsMagenta;
    [Authored] internal bool _useFullLevelInfo;
    [Authored] internal SingletonParameters.LevelInfo _levelParameters = new();

    public bool ApplyScorePenalties => _applyScorePenalties;
    public float SizeOfTargetsGreen => _sizeOfTargetsGreen;
    public float SizeOfTargetsBlue => _sizeOfTargetsBlue;
    public float SizeOfTargetsOrange => _sizeOfTargetsOrange;
    public float SizeOfTargetsYellow => _sizeOfTargetsYellow;
    public float SizeOfTargetsRed => _sizeOfTargetsRed;
    public float SizeOfTargetsMagenta => _sizeOfTargetsMagenta;
    public int NumberOfActiveTargets => _numberOfActiveTargets;
    public int NumberOfTargetsGreen => _numberOfTargetsGreen;
    public int NumberOfTargetsBlue => _numberOfTargetsBlue;
    public int NumberOfTargetsOrange => _numberOfTargetsOrange;
    public int NumberOfTargetsYellow => _numberOfTargetsYellow;
    public int NumberOfTargetsRed => _numberOfTargetsRed;
    public int NumberOfTargetsMagenta => _numberOfTargetsMagenta;

    public override void ApplyParameters() => ApplyParameters(ref SingletonParameters.Instance.Parameters.levelInfo);

    public override void ApplyParameters(ref SingletonParameters.LevelInfo level)
    {
        if (_useFullLevelInfo)
        {
            Replace(ref level, _levelParameters);
            return;
        }
        level.amountOfTargetsInOneDraw = _numberOfActiveTargets;
        (level.numberOfTargetsGreen, level.numberOfTargetsBlue) = (_numberOfTargetsGreen, _numberOfTargetsBlue);
        (level.numberOfTargetsOrange, level.numberOfTargetsYellow) = (_numberOfTargetsOrange, _numberOfTargetsYellow);
        (level.numberOfTargetsRed, level.numberOfTargetsMagenta) = (_numberOfTargetsRed, _numberOfTargetsMagenta);
    }
}
