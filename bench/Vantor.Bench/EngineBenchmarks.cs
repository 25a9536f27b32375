using Vantor.Engine;

namespace Vantor.Bench;

sealed class EngineBenchmarks : BenchmarkSet
{
    const int Adders = 2000;

    int _heard;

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

    static SceneObject Template()
    {
        var root = new SceneObject("Root");
        for (var i = 0; i < 9; i++)
            root.Child($"Part {i}").Add<Adder>();
        return root;
    }

    sealed class Adder : Component
    {
        int _sum;

        protected override void OnUpdate() => _sum++;
    }
}
