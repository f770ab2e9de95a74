namespace Foothold.Client;

/// <summary>An amount of a resource, and a bar for the part that it is of what there was to take.</summary>
public sealed class LootGauge : Component
{
    Label amount = null!;
    Bar bar = null!;

    internal void Build(string resource)
    {
        this.Picture(resource, 39).Hang(0, .5f, 39, 39);
        amount = this.Text("0", Look.OnDark(Look.Body, Weight.Heavy), Align.End).Named("Amount").Fill(42, 0, 0, 9);
        bar = this.Put<Bar>(set: bar =>
            {
                bar.Trough = Recipes.Flat(Look.SlateDeep, 3);
                bar.Radius = 3;
                bar.Colour = Look.Of(resource);
                bar.StopsTouches = false;
            })
            .AtBottom(3, 6, 48, 0);
        Show(0, 0);
    }

    public void Show(int count, float part)
    {
        amount.Text = TFUtil.NumberFormat(count);
        bar.Value = part;
    }
}
