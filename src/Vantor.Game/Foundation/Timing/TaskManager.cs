/*
 * Hands out pooled queues and moves each active one on once per MonoHook update. The static
 * methods take a queue from the run's schedule, append a first step and return it for chaining. A
 * queue that is done is emptied and pooled again, so a reference kept beyond that may reach steps
 * of a later caller.
 */
namespace Vantor.Foundation;

/// <summary>
/// Does things a moment later, or once a condition holds, for code that is no component:
/// <c>TaskManager.WaitForSeconds(0.1f).Then(Open)</c>. Queues live across scene loads.
/// </summary>
public static class TaskManager
{
    private static readonly PerRun<Schedule> _schedule = new(() => new Schedule());

    public static TaskQueue StartWith(Action action) => GetTaskQueue().Then(action);

    public static TaskQueue WaitForSeconds(float seconds) => GetTaskQueue().ThenWaitForSeconds(seconds);

    public static TaskQueue WaitUntil(UntilTaskPredicate? predicate) => GetTaskQueue().ThenWaitUntil(predicate);

    public static TaskQueue RepeatForever(Action<TaskQueue>? configure) => GetTaskQueue().ThenRepeatForever(configure);

    public static TaskQueue RepeatSeconds(float seconds, Action<TaskQueue>? configure) => GetTaskQueue().ThenRepeatSeconds(seconds, configure);

    public static void StopAllTaskQueues() => Current.StopAll();

    internal static TaskQueue GetTaskQueue() => Current.Take();

    private static Schedule Current
    {
        get
        {
            // Connecting on each access lets the schedule hook up again after Disconnect.
            var schedule = _schedule.Value;
            schedule.Connect();
            return schedule;
        }
    }

    /// <summary>The queues of one run.</summary>
    private sealed class Schedule
    {
        private readonly Stack<TaskQueue> _cachedQueues = [];
        private readonly List<TaskQueue> _activeQueues = [];
        private bool _isInitialized;

        public void Connect()
        {
            // A second subscription to UpdateEvent would run two steps of a queue in one frame.
            if (_isInitialized)
                return;

            _isInitialized = true;
            _ = MonoHook.Instance;
            MonoHook.UpdateEvent += Update;
            MonoHook.OnDestroyEvent += Disconnect;
        }

        public TaskQueue Take()
        {
            if (!_cachedQueues.TryPop(out var queue))
                queue = new TaskQueue(new RepeatNone());
            // A pooled queue has no steps left, but still carries its old step index, pause and
            // stopped flag.
            queue.Restart();
            // Active while still empty, and an empty queue counts as done: steps must be appended
            // before the next update, or it is pooled again.
            _activeQueues.Add(queue);
            return queue;
        }

        public void StopAll()
        {
            foreach (var queue in _activeQueues)
            {
                queue.Stop();
                _cachedQueues.Push(queue);
            }

            _activeQueues.Clear();
        }

        private void Update()
        {
            // Queues that a step starts are appended and wait for the next frame.
            for (var i = _activeQueues.Count - 1; i >= 0; i--)
            {
                var queue = _activeQueues[i];
                // An exception is logged here so that the remaining queues still get their turn.
                try
                {
                    queue.Update();
                }
                catch (Exception error)
                {
                    Log.Error(nameof(TaskManager), error);
                }

                if (!queue.IsDone)
                    continue;
                queue.Stop();
                // Going backwards, removal shifts only entries that need no visit: with three
                // queues, removing index 1 moves the third there, and the loop goes on at 0.
                _activeQueues.RemoveAt(i);
                _cachedQueues.Push(queue);
            }
        }

        private void Disconnect()
        {
            MonoHook.UpdateEvent -= Update;
            MonoHook.OnDestroyEvent -= Disconnect;
            StopAll();
            // Must follow StopAll, which pushes the active queues into this cache.
            _cachedQueues.Clear();
            _isInitialized = false;
        }
    }
}
