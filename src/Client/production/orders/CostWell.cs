namespace Foothold.Client;

/// <summary>One item in the price of an order, on red ground if the player doesn't have enough of it.</summary>
sealed class CostWell
{
    readonly Surface well;
    readonly Image icon;
    readonly Label amount;
    string name = "";

    public CostWell(Row row, float size, float spacing)
    {
        well = row.Well(name: "Cost").Growing().Height(78).Hint(() => name);
        well.AsRow(spacing, new(9, 0), Align.Center);
        icon = well.Picture("gold", 48);
        amount = well.Text("", Theme.OnPaper(size, Weight.Heavy));
    }

    /// <summary>Shows the item, or hides it and leaves its space to the others.</summary>
    public void Show(Price? price)
    {
        well.Object.Active = price is not null;
        if (price is not { } cost)
            return;
        well.Recipe = Recipes.Well(cost.IsShort ? Theme.BadPale : null);
        icon.Picture = cost.Resource;
        name = cost.Name;
        amount.Text = cost.Amount;
        amount.Style = amount.Style.In(cost.IsShort ? Theme.Bad : Theme.Ink);
        // A price of six digits needs more room than two parts
        well.Growing(well.Object.Require<Row>().PreferredWidth);
    }
}
