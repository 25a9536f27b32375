/*
 * Measures what the bare engine spends on updates, messages and copies. The constructor only
 * registers the cases. Each lambda builds its scene when Measure calls it, and only the action it
 * returns is timed.
 */
using Vantor.Engine;

namespace Vantor.Bench;

internal sealed class EngineBenchmarks : BenchmarkSet
{
    private const int Adders = 2000;

    private int _heard;

    public EngineBenchmarks()
    {
        Add("frame of 2,000 components that add a number", run =>
        {
            for (var i = 0; i < Adders; i++)
                new SceneObject("Adder").Add<Adder>();
            run.Frame();
            return run.Frame;
        });
        Add("frame of an empty scene", run => run.Frame);
        Add("bus, to one listener", _ =>
        {
            Bus.Listen<int>("SAID", number => _heard += number);
            return () => Bus.Send("SAID", 1);
        });
        Add("copy of a template of 10 objects", run =>
        {
            var template = Template();
            return () =>
            {
                template.Copy().Destroy();
                run.Frame();
            };
        });
    }

    private static SceneObject Template()
    {
        // The root and its nine parts make the 10 objects; only the parts carry an Adder, so each
        // copy brings nine updating components.
        var root = new SceneObject("Root");
        for (var i = 0; i < 9; i++)
            root.Child($"Part {i}").Add<Adder>();
        return root;
    }

    private sealed class Adder : Component
    {
        private int _sum;

        protected override void OnUpdate() => _sum++;
    }
}
