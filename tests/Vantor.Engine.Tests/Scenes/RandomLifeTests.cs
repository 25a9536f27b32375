/*
 * Runs a thousand seeded worlds in which components toggle, reparent, copy, create and destroy
 * scene objects from inside their own lifecycle hooks, and checks that the hooks still arrive in a
 * legal order. Every hook of a Meddler first checks its flags against the expected state, records
 * any change, and only then may call Meddle, which picks a victim and hands it to DoTo. A deed can
 * set off further hooks before the first one returns, so the flags must be right before meddling
 * starts. The shared Crowd collects the objects, the faults and the limits on growth and nesting.
 */
namespace Vantor.Engine.Tests;

/// <summary>
/// Objects that switch, hang elsewhere, copy and destroy each other from within any hook. Whatever happens, each component
/// lives its life in order.
/// </summary>
public sealed class RandomLifeTests
{
    private static readonly PerRun<Crowd> _crowd = new(() => new Crowd());

    [Fact]
    public void Hooks_keep_their_order_whatever_objects_do_to_each_other()
    {
        for (var seed = 0; seed < 1000; seed++)
        {
            using var run = new TestRun(new RunOptions
            {
                Seed = (uint)seed, FixedFrameTime = 1 / 50f, Game = new GameDefinition { Levels = [new Place("A"), new Place("B")] },
            });
            Scenes.Load("A");
            for (var frame = 0; frame < 20; frame++)
            {
                // Even seeds load B beside A, so objects of both levels meddle with each other;
                // odd seeds replace A in the middle of its life. Loading A again at frame 15 then
                // ends whichever mixture is there.
                if (frame == 10) Scenes.Load("B", additional: seed % 2 == 0);
                if (frame == 15) Scenes.Load("A");
                run.Frame();
            }
            // Engine warnings and errors count as faults too. The message names the seed, because
            // the same seed drives the same random choices and so repeats the failure.
            List<string> faults = [.. _crowd.Value.Faults, .. run.Warnings, .. run.Errors];
            Assert.True(faults.Count == 0, $"Seed {seed}: {string.Join(", ", faults.Take(5))}");
        }
    }

    private sealed class Crowd
    {
        /// <summary>
        /// Objects join in OnCreated and are not taken out, so destroyed ones stay listed and
        /// Meddle has to ask IsAlive. An object with two meddlers is listed twice.
        /// </summary>
        public readonly List<SceneObject> Members = [];
        public readonly List<string> Faults = [];
        /// <summary>
        /// Depth of deeds now running inside one another, raised before DoTo and lowered after it.
        /// </summary>
        public int DeedsAtOnce;
        public int Born;
    }

    private sealed class Place(string name) : Level
    {
        public override string Name => name;

        protected override void Build(SceneBuilder scene)
        {
            for (var i = 0; i < 4; i++)
                scene.Add($"Root {i}", root =>
                {
                    root.Add<Meddler>();
                    root.Child("Child", child =>
                    {
                        child.Add<Meddler>();
                        child.Add<EarlyMeddler>();
                        // The upper bound is exclusive, so one child in four starts inactive and
                        // its hooks must wait until something switches it on.
                        child.SetActive(GameRandom.Range(0, 4) > 0);
                    });
                });
        }
    }

    [ExecutionOrder(-5)]
    private sealed class EarlyMeddler : Meddler;

    private class Meddler : Component
    {
        private bool _isCreated, _isOn, _isStarted, _isOver;

        protected override void OnCreated()
        {
            Expect(!_isCreated, "created twice");
            _isCreated = true;
            // Joining before the first Meddle guarantees that Any has at least one object to pick
            // from.
            _crowd.Value.Members.Add(Object);
            Meddle();
        }

        protected override void OnEnabled()
        {
            Expect(_isCreated && !_isOn && !_isOver && IsActiveAndEnabled, "enabled out of turn");
            // Set before Meddle, which may disable this very component; the nested OnDisabled then
            // expects to find it on.
            _isOn = true;
            Meddle();
        }

        protected override void OnStarted()
        {
            // Being switched off and on again must not start a component a second time.
            Expect(_isOn && !_isStarted, "started out of turn");
            _isStarted = true;
            Meddle();
        }

        protected override void OnFixedUpdate() => TakeTurn();

        protected override void OnUpdate() => TakeTurn();

        protected override void OnLateUpdate() => TakeTurn();

        protected override void OnDisabled()
        {
            Expect(_isOn, "disabled out of turn");
            _isOn = false;
            Meddle();
        }

        protected override void OnDestroyed()
        {
            // A component that was on must have heard OnDisabled first; one that was never enabled
            // may go straight from created to destroyed.
            Expect(_isCreated && !_isOn && !_isOver, "destroyed out of turn");
            _isOver = true;
            Meddle();
        }

        private void TakeTurn()
        {
            Expect(_isStarted && _isOn && !_isOver && IsActiveAndEnabled, "has a frame it should not have");
            Meddle();
        }

        private void Expect(bool isRight, string fault)
        {
            if (!isRight) _crowd.Value.Faults.Add($"{this} is {fault}");
        }

        private void Meddle()
        {
            var crowd = _crowd.Value;
            // At most four deeds nest, and below that limit one call in six acts. Without the
            // limit, hooks that trigger hooks could recurse until the stack runs out.
            if (crowd.DeedsAtOnce > 3 || GameRandom.Range(0, 6) > 0) return;
            crowd.DeedsAtOnce++;
            var victim = GameRandom.Range(0, 2) == 0 ? Object : Any();
            if (victim.IsAlive()) DoTo(victim);
            crowd.DeedsAtOnce--;
        }

        private static void DoTo(SceneObject victim)
        {
            // Births stop at 150 listed objects or 40 born, which keeps copies of copies from
            // growing without end.
            var mayBear = _crowd.Value.Members.Count < 150 && _crowd.Value.Born < 40;
            switch (GameRandom.Range(0, 10))
            {
                case 0 or 1:
                    victim.SetActive(!victim.ActiveSelf);
                    break;
                // When a guard fails no other case matches and nothing happens, so destruction
                // comes up in one deed of thirty (1/10 times 1/3). A roll of 9 does nothing
                // either.
                case 2 when GameRandom.Range(0, 3) == 0:
                    victim.Destroy();
                    break;
                case 3 when GameRandom.Range(0, 3) == 0:
                    victim.Get<Meddler>()?.Destroy();
                    break;
                case 4 when victim.Get<Meddler>() is { } meddler:
                    meddler.Enabled = !meddler.Enabled;
                    break;
                case 5 when mayBear:
                    _crowd.Value.Born++;
                    new SceneObject("Born", GameRandom.Range(0, 2) == 0 ? victim : null).Add<Meddler>();
                    break;
                case 6 when mayBear:
                    _crowd.Value.Born++;
                    victim.Copy();
                    break;
                case 7:
                    victim.Transform.SetParent((Transform?)null);
                    break;
                // Hanging the victim under one of its own descendants would close the tree into a
                // ring, so such a pick is passed over.
                case 8 when Any() is var parent && !parent.Transform.IsChildOf(victim.Transform):
                    victim.Transform.SetParent(parent);
                    break;
            }
        }

        private static SceneObject Any() => _crowd.Value.Members[GameRandom.Range(0, _crowd.Value.Members.Count)];
    }
}
