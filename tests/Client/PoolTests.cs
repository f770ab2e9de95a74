using Foothold.Client;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class PoolTests : IDisposable
{
    static readonly Template shell = new("Weapon/Shell", _ => { });

    readonly World world = new(new Clock(new ManualClock(DateTimeOffset.UnixEpoch)));

    public void Dispose() => world.Dispose();

    void Pass(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds / Clock.Step); i++)
            world.Advance(Clock.Step);
    }

    /// <summary>
    /// Pop takes a copy, a number returns that one, and "reset" frees all. Copies are numbered in the order in which they
    /// first appear.
    /// </summary>
    [Theory]
    [InlineData(false, 1, "pop pop 1 0 pop pop", "0 1 1 0")]
    [InlineData(false, 1, "pop 0 0 pop pop", "0 0 1")]
    [InlineData(false, 2, "pop pop reset 0 pop pop pop", "0 1 0 1 2")]
    [InlineData(true, 3, "pop pop pop pop 1 pop pop", "0 1 2 0 1 2")]
    [InlineData(true, 2, "pop reset pop pop", "0 1 0")]
    public void Copies_come_back_in_order_and_never_twice(bool ring, int size, string script, string taken)
    {
        var pool = new PoolManager();
        pool.InitPool(shell, size, new SceneObject("Weapon Folder"), ring);
        var seen = new List<SceneObject>();
        var order = new List<int>();
        foreach (var word in script.Split(' '))
            if (word == "reset")
                pool.ResetPool();
            else if (word != "pop")
                pool.PushObject(seen[int.Parse(word)]);
            else
            {
                var one = pool.PopObject(1, 0, 2)!;
                Assert.True(one.Active);
                Assert.Equal(new(1, 0, 2), one.LocalPosition);
                if (!seen.Contains(one))
                    seen.Add(one);
                order.Add(seen.IndexOf(one));
            }
        Assert.Equal(taken, string.Join(' ', order));
        Assert.Equal(ring ? 0 : seen.Count(one => one.Active), pool.GetList().Count);
    }

    [Fact]
    public void An_explosion_burns_out_and_is_reused()
    {
        var folder = BoomPrefabMng.Instance;
        var pool = folder.SetBoomEffect(shell);
        Assert.Same(pool, BoomPrefabMng.Instance.SetBoomEffect(shell));
        var first = pool.PopObject()!;
        var second = pool.PopObject()!;
        folder.RemoveBoomEffect(pool, first, 0.5f);
        second.Require<PoolCrt>().Remove(1);
        Pass(0.7);
        Assert.Equal((false, true), (first.Active, second.Active));
        Pass(0.5);
        Assert.Same(first, pool.PopObject());
        Assert.Same(second, pool.PopObject());
    }

    [Fact]
    public void A_fixed_pool_runs_out_unless_copies_are_taken_in_turn()
    {
        using var pool = new MemoryPool();
        Assert.Null(pool.NewItemOrder());
        pool.Create(shell, 2, null);
        var first = pool.NewItem()!;
        var second = pool.NewItem()!;
        Assert.Null(pool.NewItem());
        Assert.Equal([first, second, first], [pool.NewItemOrder()!, pool.NewItemOrder()!, pool.NewItemOrder()!]);
        pool.RemoveItem(first);
        Assert.Equal([second], pool);
    }

    [Theory]
    [InlineData(1920, 1080, 1920, 1080)]
    [InlineData(2100, 900, 1600, 900)] // bars left and right
    [InlineData(1200, 900, 1200, 800)] // above and below
    [InlineData(900, 1950, 900, 1600)]
    public void A_letterboxed_camera_keeps_within_its_aspect_ratios(int width, int height, int seenWidth, int seenHeight)
    {
        world.ScreenSize = new(width, height);
        var holder = new SceneObject("camera");
        holder.Add<Camera>();
        var box = holder.Add<Letterboxer>();
        Assert.Equal((seenWidth, seenHeight), (box.GetScreenWidth(), box.GetScreenHeight()));
    }
}
