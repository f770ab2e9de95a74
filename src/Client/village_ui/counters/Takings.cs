namespace Foothold.Client;

/// <summary>
/// What somebody takes in a window flies to its counter. Windows cover the counters of the village, so the one that is meant comes
/// in front of them for as long as it counts.
/// </summary>
public sealed class Takings : Component
{
    // The counters are as large as those of the village, and in the same places
    const float Wide = 252;
    const float High = 60;
    const float Apart = 282;
    const float FromEnd = 24;
    const float FromEdge = 30;

    // On a window as large as the screen they stand on its band, beside its cross
    const float OnBand = 51;
    const float Cross = 150;

    // What flies there, one after the other
    const int MostIcons = 8;
    const float Icon = 66;
    const float Spread = 60;
    const double Between = .05;
    const double Flight = .5;

    /// <summary>Seconds for which the counters stay after that.</summary>
    const double Stays = 1.2;

    public static readonly Template Template = new("Parts/Takings", root => root.OnCanvas(Screens.Loading - 1).Add<Takings>())
    {
        Sample = root =>
            root.Need<Takings>().Fly(new(960, 400), [new(GoodsKind.Resource, 0, 4000), new(GoodsKind.Resource, Goods.Gems, 10)]),
    };

    readonly List<(Counter Counter, int Resource)> counters = [];
    Case? window;

    /// <param name="from">What it lay on.</param>
    /// <param name="goods">Only resources are counted there.</param>
    public static void Take(SceneObject from, params IEnumerable<Goods> goods)
    {
        Goods[] counted = [.. goods.Where(one => one is { Kind: GoodsKind.Resource, Count: > 0 })];
        if (counted.Length > 0 && UI_HeaderResource.instance.Exists())
            Template.Make<Takings>().Fly(from.MiddleOnScreen(), counted);
    }

    void Fly(Vector2 from, Goods[] goods)
    {
        Object.GetOrAdd<Layer>().Touchable = false;
        var screen = World.ScreenSize / World.Interface.Scale;
        // The cross of a large window stays free
        window = World.Interface.FrontWindowBelow(Screens.Loading - 1);
        var (cross, top) = window?.Object.Need<Box>().Size == Case.Full ? (Cross, OnBand) : (0, FromEdge);
        foreach (var one in goods.DistinctBy(one => one.Number))
        {
            var fromEnd = one.Number == Goods.Gems ? FromEnd + cross : FromEnd + (Goods.Gems - one.Number) * Apart;
            var counter = this.Counter(Res.AllIcons[one.Number]).Hang(1, 1, Wide, High, -fromEnd, -top);
            counters.Add((counter, one.Number));
            var goal = new Vector2(screen.X - fromEnd - Wide, screen.Y - top - High / 2) - new Vector2(0, Icon / 2);
            for (var i = 0; i < Math.Min(one.Count, MostIcons); i++)
                Send(one, from, goal, i * Between, counter);
        }
        OnFrame();
        Run(Leave());
    }

    void Send(Goods one, Vector2 from, Vector2 goal, double after, Counter counter)
    {
        var start =
            from + new Vector2(World.Effects.Between(-Spread, Spread), World.Effects.Between(-Spread, Spread)) - new Vector2(Icon / 2);
        var icon = this.Picture(Res.AllIcons[one.Number], Icon).Hang(0, 0, Icon, Icon, start.X, start.Y);
        World
            .Tweens.Position(icon.Object.Need<Box>())
            .To(goal, Flight, Ease.InOutQuad)
            .After(after)
            .InRealTime()
            .Then(() =>
            {
                icon.Object.Destroy();
                World.Tweens.Scale(counter.Object).Stop().From(new(1.08f), .15).InRealTime();
            });
    }

    /// <summary>They say what those below them say, and run after the new amount as they do.</summary>
    protected override void OnFrame()
    {
        // Without the window that covered them, the village's own counters are seen again
        if (window is { IsDestroyed: true } or { Object.ActiveInTree: false })
        {
            Object.Destroy();
            return;
        }
        if (UI_HeaderResource.instance.OrNone() is not { } header)
            return;
        foreach (var (counter, resource) in counters)
            counter.Show(header.UI_ResourceLabel[resource].Text, resource == Goods.Gems ? -1 : header.UI_ResourceSlider[resource].Value);
    }

    IEnumerator<Wait> Leave()
    {
        yield return Wait.RealSeconds(Flight + MostIcons * Between + Stays);
        Object.Destroy();
    }
}
