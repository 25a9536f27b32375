namespace Vantor.Engine;

/// <summary>
/// Plays the clips of a graph on its object and those below it. Whoever drives one must do without:
/// an object that has no animator applies its changes at once.
/// </summary>
public sealed class Animator : Component
{
    private const int MostStepsInFrame = 4;

    [Authored] private AnimationGraph _graph = null!;
    [Authored] private bool _ignoresTimeScale;
    private readonly Dictionary<string, Parameter> _parameters = [];
    private readonly List<Joint> _joints = [];
    private Joint[][] _moved = []; // by each state's clip, in the order of its tracks
    private StateBehaviour?[] _behaviours = [];
    private int _state = -1;
    private double _time;
    private float _blendLength;
    private float _blendTime;

    /// <summary>What it can do.</summary>
    public AnimationGraph Graph
    {
        get => _graph;
        set
        {
            _graph = value;
            if (_state < 0) return;
            Bind();
            Enter(0, 0, 0);
        }
    }

    /// <summary>Goes on while the game stands still, as menus do.</summary>
    public bool IgnoresTimeScale
    {
        get => _ignoresTimeScale;
        set => _ignoresTimeScale = value;
    }

    /// <summary>The state it is in; empty before it was ever active.</summary>
    public string CurrentState => _state < 0 ? "" : _graph.States[_state].Name;

    /// <summary>How far the state has come, in lengths of its clip: the whole part counts the loops done.</summary>
    public float StateTime => _state < 0 ? 0 : (float)(_time / LengthOf(_state));

    public StateInfo StateInfo => _state < 0
        ? default
        : new StateInfo(CurrentState, StateTime, LengthOf(_state), _graph.States[_state].Speed, ClipOf(_state)?.Loops ?? true);

    public bool IsInState(string name) => CurrentState == name;

    public void SetTrigger(string name) => Set(name, 1);

    public void ResetTrigger(string name) => Set(name, 0);

    public void SetBool(string name, bool value) => Set(name, value ? 1 : 0);

    public void SetInteger(string name, int value) => Set(name, value);

    public void SetFloat(string name, float value) => Set(name, value);

    /// <summary>Lets the parameter follow the value in about the given time.</summary>
    public void SetFloat(string name, float value, float damping, float delta)
    {
        if (Find(name) is { } parameter)
            parameter.Value = Maths.SmoothDamp(parameter.Value, value, ref parameter.Speed, damping, float.PositiveInfinity, delta);
    }

    public bool GetBool(string name) => Find(name) is { Value: not 0 };

    public int GetInteger(string name) => (int)(Find(name)?.Value ?? 0);

    public float GetFloat(string name) => Find(name)?.Value ?? 0;

    /// <summary>Goes to a state at once, at a time in lengths of its clip.</summary>
    public void Play(string state, float fromTime = 0)
    {
        var index = IndexOf(state);
        if (index < 0)
        {
            Log.Once($"{Object.Name}/{state}", $"{this} has no state \"{state}\".");
            return;
        }
        if (_state < 0) Bind();
        Enter(index, 0, fromTime);
        Pose();
    }

    protected override void OnEnabled()
    {
        Run.Current.Animation.Add(this);
        Bind();
        // Waking up always begins at the beginning; who wants to go on where it stopped plays from there.
        Enter(0, 0, 0);
        Pose();
    }

    protected override void OnDisabled()
    {
        Run.Current.Animation.Remove(this);
        foreach (var parameter in _parameters.Values)
            if (parameter.IsTrigger) parameter.Value = 0;
    }

    internal void Advance(float seconds, float unscaledSeconds)
    {
        if (_state < 0) return;
        if (_ignoresTimeScale) seconds = unscaledSeconds;
        seconds *= _graph.States[_state].Speed;
        if (seconds != 0)
        {
            var before = _time;
            _time += seconds;
            _blendTime += seconds;
            CallMoments(before);
        }
        for (var i = 0; i < MostStepsInFrame && TakeWay(); i++) { }
        _behaviours[_state]?.OnUpdate(this, StateInfo);
        Pose();
    }

    private Clip? ClipOf(int state) => _graph.States[state].Clip;

    private float LengthOf(int state) => ClipOf(state)?.Length ?? 1;

    private int IndexOf(string state)
    {
        for (var i = 0; i < _graph.States.Count; i++)
            if (_graph.States[i].Name == state) return i;
        return -1;
    }

    private Parameter? Find(string name)
    {
        if (_parameters.TryGetValue(name, out var parameter)) return parameter;
        if (_graph.Parameters.TryGetValue(name, out var kind))
            return _parameters[name] = new Parameter { IsTrigger = kind == AnimationGraph.ParameterKind.Trigger };
        Log.Once($"{Object.Name}/{name}", $"{this} has no parameter \"{name}\".");
        return null;
    }

    private void Set(string name, float value)
    {
        if (Find(name) is { } parameter) parameter.Value = value;
    }

    /// <summary>
    /// Finds everything that the graph's clips ever move. The state it was in is over, without its exit being called.
    /// </summary>
    private void Bind()
    {
        _state = -1;
        _joints.Clear();
        _behaviours = new StateBehaviour?[_graph.States.Count];
        _moved = new Joint[_graph.States.Count][];
        for (var i = 0; i < _behaviours.Length; i++)
        {
            _behaviours[i] = _graph.States[i].Behaviour?.Invoke();
            _moved[i] = ClipOf(i) is { } clip ? [.. clip.Tracks.Select(FindJoint)] : [];
        }
    }

    private SceneObject? FindObject(string path)
    {
        var found = path.Length == 0 ? Object : Transform.Find(path)?.Object;
        if (found is null) Log.Once($"{Object.Name}/{path}", $"{this} has nothing called \"{path}\" to move.");
        return found;
    }

    private Joint FindJoint(Clip.Track track)
    {
        foreach (var joint in _joints)
            if (joint.Channel == track.Channel && joint.Path == track.Path) return joint;
        var made = new Joint(track.Path, track.Channel, FindObject(track.Path)) { Value = track.Channel.Rest };
        _joints.Add(made);
        return made;
    }

    private bool TakeWay()
    {
        foreach (var transition in _graph.Transitions)
        {
            if (transition.From is not null && transition.From != CurrentState) continue;
            if (transition.AtEnd && _time < LengthOf(_state)) continue;
            if (transition.Trigger is not null && !GetBool(transition.Trigger)) continue;
            if (transition.Condition is not null && !transition.Condition(this)) continue;
            if (transition.Trigger is not null) Set(transition.Trigger, 0);
            Enter(IndexOf(transition.To), transition.Blend, 0);
            return true;
        }
        return false;
    }

    private void Enter(int state, float blend, float fromTime)
    {
        if (_state >= 0) _behaviours[_state]?.OnExit(this, StateInfo);
        _state = state;
        _time = fromTime * LengthOf(state);
        (_blendLength, _blendTime) = (blend, 0);
        foreach (var joint in _joints) joint.From = joint.Value;
        _behaviours[state]?.OnEnter(this, StateInfo);
    }

    private void CallMoments(double before)
    {
        if (ClipOf(_state) is not { Events.Count: > 0 } clip) return;
        var state = _state;
        var weight = BlendShare;
        foreach (var clipEvent in clip.Events)
        {
            // In a loop each event comes again with every round.
            var isDue = clip.Loops
                ? Rounds(_time, clipEvent.Time, clip.Length) > Rounds(before, clipEvent.Time, clip.Length)
                : before < clipEvent.Time && _time >= clipEvent.Time;
            if (isDue || (before == 0 && clipEvent.Time == 0)) clipEvent.Call(Object, weight);
            // What was called may have sent the animator elsewhere.
            if (_state != state || !IsActiveAndEnabled) return;
        }

        static double Rounds(double time, float moment, float length) => Math.Floor((time - moment) / length);
    }

    private float BlendShare => _blendLength <= 0 ? 1 : Maths.Clamp01(_blendTime / _blendLength);

    private void Pose()
    {
        var share = BlendShare;
        var clip = ClipOf(_state);
        var time = clip is null ? 0 : (float)(clip.Loops ? _time % clip.Length : Math.Min(_time, clip.Length));
        foreach (var joint in _joints) joint.Goal = joint.Channel.Rest;
        var moved = _moved[_state];
        for (var i = 0; i < moved.Length; i++) moved[i].Goal = clip!.Tracks[i].At(time);
        foreach (var joint in _joints)
        {
            var value = Maths.Lerp(joint.From, joint.Goal, share);
            if (value == joint.Value && joint.IsApplied) continue;
            joint.Value = value;
            joint.IsApplied = true;
            if (joint.Target.IsAlive()) joint.Channel.Apply(joint.Target, value);
        }
    }

    private sealed class Parameter
    {
        public float Value;
        public float Speed;
        public bool IsTrigger;
    }

    /// <summary>One thing that some clip of the graph moves.</summary>
    private sealed class Joint(string path, Channel channel, SceneObject? target)
    {
        public readonly string Path = path;
        public readonly Channel Channel = channel;
        public readonly SceneObject? Target = target;
        public float From, Goal, Value;
        public bool IsApplied;
    }
}
