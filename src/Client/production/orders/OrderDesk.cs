namespace Foothold.Client;

/// <summary>
/// The common layout for ordering anything that takes time: the selected item with its price and its buttons at the start,
/// everything that can be ordered beside it, and the order in progress above that.
/// </summary>
sealed class OrderDesk
{
    const float Width = 600;

    /// <summary>Describes the selected item.</summary>
    public qz_infoSetter Info { get; }

    /// <summary>The area for the selected item's price and buttons.</summary>
    public Box Orders { get; }
    public RunningOrder Running { get; }

    /// <summary>The area for everything that can be ordered.</summary>
    public Box Choice { get; }

    public OrderDesk(Box page, bool atSea)
    {
        var side = page.Group("Order").Fill(15, 15, Window.Full.X - 36 - 15 - Width, 15);
        Info = qz_infoSetter.Put(
            side.Group("Stage").Fill(bottom: 420),
            side.Column(atSea ? 9 : 3, name: "Facts").AtBottom(204, 204, 9, 9),
            atSea
        );
        Orders = side.Group("Orders").AtBottom(0, OrderButtons.Height);
        Choice = page.Group("Choice");
        Running = RunningOrder.Put(
            page.Group("Running").AtTop(18, 105, Width + 42, 27),
            isShown => Choice.Fill(Width + 39, isShown ? 138 : 6, 24, 0)
        );
    }
}
