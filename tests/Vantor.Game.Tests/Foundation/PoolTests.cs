namespace Vantor.Foundation.Tests;

public sealed class PoolTests
{
    private static readonly Asset<SceneObject> _ball = new(() => Template.Make("Ball", ball => ball.Add<Plain>()));

    [Fact]
    public void A_full_pool_takes_back_its_oldest_instance_and_an_open_one_grows()
    {
        using var stage = new Stage();
        PoolingSystem.CreatePool("fixed", _ball.Value, 3, new SceneObjectProcessor());
        PoolingSystem.CreatePool("open", _ball.Value, 3, isResizable: true);

        Assert.Equal(3, TakeFour("fixed").Distinct().Count());
        var taken = TakeFour("open");
        Assert.Equal(4, taken.Distinct().Count());

        Assert.Equal("Ball (Clone)", taken[0].Name);
        Assert.False(taken[0].ActiveSelf);
        Assert.Null(taken[0].Parent);
        taken[0].SetActive(true);
        taken[0].Transform.Position = Vector3.One;
        PoolingSystem.ReleaseInstance("open", taken[0]);
        Assert.Equal("Pooling System Root/Pool - open/Ball (Clone)", taken[0].Path);
        Assert.False(taken[0].ActiveSelf);
        Assert.Equal(Vector3.Zero, taken[0].Transform.LocalPosition);

        SceneObject[] TakeFour(string key) => [.. Enumerable.Range(0, 4).Select(_ =>
        {
            stage.Frames(1);
            Assert.True(PoolingSystem.TryGetInstance<SceneObject>(key, out var instance));
            return instance;
        })];
    }

    [Fact]
    public void Handing_out_and_taking_back_makes_no_garbage()
    {
        using var stage = new Stage();
        PoolingSystem.CreatePool(_ball.Value, _ball.Value, 3, new SceneObjectProcessor());
        var shared = GenericObjectPool.ObjectPool<Plain>.GetPool(_ball.Value.Get<Plain>(), startingCapacity: 3)!;
        UseBoth(); // the first time, storage grows

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var i = 0; i < 100; i++)
                UseBoth();
        }));

        void UseBoth()
        {
            PoolingSystem.TryGetInstance<SceneObject>(_ball.Value, out var ball);
            ball!.SetActive(true);
            PoolingSystem.ReleaseInstance(_ball.Value, ball);
            shared.Return(shared.Get(Vector3.One, active: true));
        }
    }

    [Fact]
    public void Pools_made_while_a_scene_wakes_serve_it_and_end_with_it()
    {
        using var stage = new Stage(60, new TestLevel("First", scene => scene.Add<PoolOwner>("Owner")), new TestLevel("Second"));
        stage.Load("First");
        stage.Frames(3);
        Assert.True(PoolingSystem.TryGetInstance<SceneObject>("owned", out _));
        stage.Load("Second");
        Assert.False(PoolingSystem.HasPool<SceneObject>("owned"));
    }

    [Fact]
    public void A_templates_pool_ends_with_its_last_user_also_after_a_scene_load()
    {
        using var stage = new Stage(60, new TestLevel("Next"));
        var pool = GenericObjectPool.ObjectPool<SceneObject>.GetPool(_ball, refillCount: 10, startingCapacity: 0)!;
        Assert.Same(pool, GenericObjectPool.ObjectPool<SceneObject>.GetPool(_ball));

        var ball = pool.Get(Vector3.One, active: true);
        Assert.Equal(("Ball: 0", 10, true), (ball.Name, pool.Capacity, ball.ActiveInHierarchy));

        GenericObjectPool.ObjectPool<SceneObject>.ReleasePool(pool);
        stage.Load("Next");
        Assert.True(pool.Get().IsAlive()); // its holder went with the scene and is made anew
        stage.Load("Next");

        // What went with the scenes never comes back and must not keep the pool.
        GenericObjectPool.ObjectPool<SceneObject>.ReleasePool(pool);
        Assert.NotSame(pool, GenericObjectPool.ObjectPool<SceneObject>.GetPool(_ball));
        Assert.Empty(stage.Warnings);
    }

    private sealed class PoolOwner : Component
    {
        protected override void OnCreated() => PoolingSystem.CreatePool("owned", _ball.Value, 1, new SceneObjectProcessor());
    }

    [Fact]
    public void A_full_pool_hands_out_its_instances_in_turn_also_within_one_frame()
    {
        using var stage = new Stage();
        PoolingSystem.CreatePool("turns", new SceneObject("Source"), 3, new SceneObjectProcessor());
        PoolingSystem.TryGetPool<SceneObject>("turns", out var pool);
        var taken = Enumerable.Range(0, 6).Select(_ => pool!.GetInstance()).ToList();
        Assert.Equal([0, 1, 2, 0, 1, 2], taken.Select(item => taken.IndexOf(item)));
    }

    [Fact]
    public void What_is_no_part_of_a_scene_is_pooled_as_copies_of_its_own()
    {
        using var stage = new Stage();
        var template = new Material(ShadingModel.Flat, Color.Red);
        var pool = GenericObjectPool.ObjectPool<Material>.GetPool(template, refillCount: 1)!;
        var (first, second) = (pool.Get(), pool.Get());
        first.Color = Color.Blue;
        Assert.Equal((Color.Red, Color.Red, ShadingModel.Flat), (template.Color, second.Color, second.ShadingModel));
        pool.Return(first);
        Assert.Same(first, pool.Get());
    }
}
