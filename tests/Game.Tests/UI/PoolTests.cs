/*
 * Checks what object pools do when things come back twice, die while waiting or exceed a limit.
 * Both the game's own pools and those in QZ.Pool are covered.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

public sealed class PoolTests : GameTest
{
    [Fact]
    public void An_object_given_back_twice_is_not_handed_out_twice()
    {
        GenericPool<object> pool = new();
        object one = pool.GetInstance();
        pool.RecycleInstance(one);
        pool.RecycleInstance(one);
        // The second return is only logged, whereas the QZ pools below throw.
        Assert.Single(Console, line => line.Contains("二次回收"));
        Assert.Same(one, pool.GetInstance());
        // The pool is empty again by now; had it stored the object twice, the same one would come
        // out here.
        Assert.NotSame(one, pool.GetInstance());
        pool.RecycleAllInstance();
        Assert.Empty(pool.GetOutPoolList());
    }

    [Fact]
    public void Copies_wait_switched_off_under_their_holder()
    {
        SceneObject template = new("Spark");
        template.Add<Camera>();
        ComponentPool<Camera> pool = new(template.Get<Camera>()!, new SceneObject("root").Transform);
        Camera spark = pool.GetInstance();
        Assert.Equal((true, pool.Parent), (spark.Object.Active, spark.Transform.Parent));

        spark.Transform.SetParent(new SceneObject("elsewhere").Transform);
        pool.RecycleInstance(spark);
        Assert.Equal((false, pool.Parent), (spark.Object.Active, spark.Transform.Parent));
        Assert.Same(spark, pool.GetInstance());

        // Its surroundings went, and it with them.
        pool.RecycleInstance(spark);
        // Destroyed while it waits in the pool, so GetInstance has to pass over the dead entry and
        // deliver a living object.
        Scenes.Destroy(spark.Object);
        Assert.True(pool.GetInstance().Alive());
    }

    [Fact]
    public void Shared_pools_keep_their_limits_and_hand_out_empty_lists()
    {
        int destroyed = 0;
        QZ.Pool.ObjectPool<object> pool = new(() => new(), actionOnDestroy: _ => destroyed++, maxSize: 2);
        object[] three = [pool.Get(), pool.Get(), pool.Get()];
        foreach (object o in three) pool.Release(o);
        // Two fit, so the third release destroys its object, yet CountAll stays at 3.
        Assert.Equal((1, 3, 2), (destroyed, pool.CountAll, pool.CountInactive));
        Assert.Throws<InvalidOperationException>(() => pool.Release(three[0]));

        QZ.Pool.LinkedPool<object> chain = new(() => new());
        object first = chain.Get(), second = chain.Get();
        chain.Release(first);
        chain.Release(second);
        // first lies beneath second, so the check has to look past the most recent entry.
        Assert.Throws<InvalidOperationException>(() => chain.Release(first));
        Assert.Equal([second, first], [chain.Get(), chain.Get()]);

        // Leaving the using returns the list with the 7 in it; the next Get must still deliver an
        // empty one.
        using (QZ.Pool.ListPool<int>.Get(out List<int> numbers)) numbers.Add(7);
        Assert.Empty(QZ.Pool.ListPool<int>.Get());
    }
}
