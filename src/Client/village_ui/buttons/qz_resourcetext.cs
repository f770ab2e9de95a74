namespace Foothold.Client;

/// <summary>A price, shown inside a question.</summary>
public sealed class qz_resourcetext : Component
{
    public static readonly Template Template = new(
        "UI New/TreeResourceText",
        root =>
        {
            var row = root.Row(12, along: Align.Center).Fill();
            root.Add<qz_resourcetext>(price =>
            {
                price.icon = row.Picture("gold", 66);
                price.text = row.Text("", Theme.OnPaper(Theme.Title, Weight.Heavy));
            });
        }
    );

    public Image icon = null!;
    public Label text = null!;
}
