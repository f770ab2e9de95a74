namespace Foothold.Client;

/// <summary>An amount of a resource above a bar, for the loot of a battle: how much was taken, or how much is left.</summary>
public sealed class LootGauge : Component
{
    Label amount = null!;
    Bar bar = null!;

    internal void Build(string resource)
    {
        this.Picture(resource, 39).AnchorAt(0, .5f, 39, 39);
        amount = this.Text("0", Theme.OnDark(Theme.Body, Weight.Heavy), Align.End).Named("Amount").Fill(42, 0, 0, 9);
        bar = this.Put<Bar>(set: bar =>
            {
                bar.Trough = Recipes.Flat(Theme.SlateDeep, 3);
                bar.Radius = 3;
                bar.Colour = Theme.Of(resource);
                bar.StopsTouches = false;
            })
            .AtBottom(3, 6, 48, 0);
        Show(0, 0);
    }

    /// <param name="part">The length of the bar, from 0 to 1.</param>
    public void Show(int count, float part)
    {
        amount.Text = TFUtil.NumberFormat(count);
        bar.Value = part;
    }
}
