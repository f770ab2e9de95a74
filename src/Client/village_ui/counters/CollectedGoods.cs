namespace Foothold.Client;

/// <summary>
/// Lets goods that the player collects in a window fly to their counters. Since windows cover the village's counters, copies
/// of these are shown in front for a moment.
/// </summary>
public sealed class CollectedGoods : Component
{
    // These counters have the size and position of the village's own
    const float Width = 252;
    const float Height = 60;
    const float CounterDistance = 282;
    const float EndMargin = 24;
    const float TopMargin = 30;

    // On a full-screen window they are in its title bar, beside the close button
    const float TitleBarMargin = 51;
    const float CloseButtonWidth = 150;

    // How many icons fly there, one after another
    const int MaxIcons = 8;
    const float IconSize = 66;
    const float MaxScatter = 60;
    const double IconInterval = .05;
    const double FlightSeconds = .5;

    /// <summary>The seconds that the counters stay after the last icon has arrived.</summary>
    const double StaySeconds = 1.2;

    public static readonly Template Template = new("Parts/Takings", root => root.OnCanvas(Screens.Loading - 1).Add<CollectedGoods>())
    {
        Sample = root =>
            root.Require<CollectedGoods>().Fly(new(960, 400), [new(GoodsKind.Resource, 0, 4000), new(GoodsKind.Resource, Goods.Gems, 10)]),
    };

    readonly List<(Counter Counter, int Resource)> counters = [];
    Window? window;

    /// <param name="from">The object that the goods start from.</param>
    /// <param name="goods">The collected goods. Only resources are shown, since nothing else has a counter.</param>
    public static void Show(SceneObject from, params IEnumerable<Goods> goods)
    {
        Goods[] counted = [.. goods.Where(item => item is { Kind: GoodsKind.Resource, Count: > 0 })];
        if (counted.Length > 0 && UI_HeaderResource.instance.Exists())
            Template.Make<CollectedGoods>().Fly(from.MiddleOnScreen(), counted);
    }

    void Fly(Vector2 from, Goods[] goods)
    {
        Object.GetOrAdd<Layer>().Touchable = false;
        var screen = World.ScreenSize / World.Interface.Scale;
        window = World.Interface.FrontWindowBelow(Screens.Loading - 1);
        // A large window's close button isn't covered. Unless the screen is 16:9, there is room around such a window
        var (cross, margin) =
            window?.Object.Require<Box>().Size == Window.Full
                ? (CloseButtonWidth, (screen - new Vector2(Theme.Width, Theme.Height)) / 2 + new Vector2(EndMargin, TitleBarMargin))
                : (0, new(EndMargin, TopMargin));
        foreach (var item in goods.DistinctBy(item => item.Number))
        {
            var fromEnd = margin.X + (item.Number == Goods.Gems ? cross : (Goods.Gems - item.Number) * CounterDistance);
            var counter = this.Counter(Res.AllIcons[item.Number]).AnchorAt(1, 1, Width, Height, -fromEnd, -margin.Y);
            counters.Add((counter, item.Number));
            var goal = new Vector2(screen.X - fromEnd - Width, screen.Y - margin.Y - Height / 2) - new Vector2(0, IconSize / 2);
            for (var i = 0; i < Math.Min(item.Count, MaxIcons); i++)
                Send(item, from, goal, i * IconInterval, counter);
        }
        OnFrame();
        Run(CloseLater());
    }

    void Send(Goods item, Vector2 from, Vector2 goal, double after, Counter counter)
    {
        var start =
            from
            + new Vector2(World.CosmeticDice.Between(-MaxScatter, MaxScatter), World.CosmeticDice.Between(-MaxScatter, MaxScatter))
            - new Vector2(IconSize / 2);
        var icon = this.Picture(Res.AllIcons[item.Number], IconSize).AnchorAt(0, 0, IconSize, IconSize, start.X, start.Y);
        World
            .Tweens.Position(icon.Object.Require<Box>())
            .To(goal, FlightSeconds, Ease.InOutQuad)
            .After(after)
            .InRealTime()
            .Then(() =>
            {
                icon.Object.Destroy();
                World.Tweens.Scale(counter.Object).Stop().From(new(1.08f), .15).InRealTime();
            });
    }

    /// <summary>Copies the amounts from the village's own counters, which catch up with the new amount gradually.</summary>
    protected override void OnFrame()
    {
        // Once the window that covered them is gone, the village's own counters are visible again
        if (window is { IsDestroyed: true } or { Object.ActiveInTree: false })
        {
            Object.Destroy();
            return;
        }
        if (UI_HeaderResource.instance.OrNull() is not { } header)
            return;
        foreach (var (counter, resource) in counters)
            counter.Show(header.UI_ResourceLabel[resource].Text, resource == Goods.Gems ? -1 : header.UI_ResourceSlider[resource].Value);
    }

    IEnumerator<Wait> CloseLater()
    {
        yield return Wait.RealSeconds(FlightSeconds + MaxIcons * IconInterval + StaySeconds);
        Object.Destroy();
    }
}
