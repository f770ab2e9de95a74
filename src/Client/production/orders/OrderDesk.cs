namespace Foothold.Client;

/// <summary>
/// Whatever takes time is ordered at the same kind of desk: the chosen thing with its
/// price and its keys at the start, everything that can be ordered
/// beside it, and above that the order which is running.
/// </summary>
sealed class OrderDesk
{
    const float Wide = 600;

    /// <summary>Tells about the chosen thing.</summary>
    public qz_infoSetter Info { get; }

    /// <summary>Where its price and its keys stand.</summary>
    public Box Orders { get; }
    public RunningOrder Running { get; }

    /// <summary>Where everything stands that can be ordered.</summary>
    public Box Choice { get; }

    public OrderDesk(Box page, bool atSea)
    {
        var side = page.Group("Order").Fill(15, 15, Case.Full.X - 36 - 15 - Wide, 15);
        Info = qz_infoSetter.Put(
            side.Group("Stage").Fill(bottom: 420),
            side.Column(atSea ? 9 : 3, name: "Facts").AtBottom(204, 204, 9, 9),
            atSea
        );
        Orders = side.Group("Orders").AtBottom(0, OrderKeys.High);
        Choice = page.Group("Choice");
        Running = RunningOrder.Put(
            page.Group("Running").AtTop(18, 105, Wide + 42, 27),
            isShown => Choice.Fill(Wide + 39, isShown ? 138 : 6, 24, 0)
        );
    }
}
