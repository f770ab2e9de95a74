namespace Foothold.Client;

/// <summary>
/// A skill of the fleet with its price. While there isn't enough energy, a dark cover is over it, and rises as the energy
/// grows.
/// </summary>
public sealed class SkillButton : Component
{
    const float Lift = 12;

    Box all = null!;
    ButtonFace face = null!;
    Label price = null!;
    Surface cover = null!;

    public Button Button { get; private set; } = null!;

    internal void Build(string picture)
    {
        all = this.Group("All");
        Button = all.Put<Button>("Button");
        var content = Button.Group("Face");
        content.Picture(picture, 78).At(6, 3, 78, 78);
        cover = content.Surface(Recipes.Flat(Theme.SlateDeep.Fade(.72f), 12), "Cover");
        face = Button.Object.Add<ButtonFace>(face =>
        {
            face.Colours = Theme.Steel;
            face.DisabledColours = Theme.DullOnField;
        });
        // The price isn't on the button itself, which would recolour it, so it has to be moved along when the button sinks
        var row = all.Row(0, along: Align.Center, name: "Price");
        row.Picture("energy", 27);
        price = row.Text("", Theme.OnField(Theme.Body));
        Button.StateChanged += Place;
        Place();

        void Place() => row.At(3, Button.State == State.Pressed ? 90 : 84, 84, 33);
    }

    public void Show(int costs, int energy, bool isArmed = false)
    {
        face.Colours = isArmed ? Theme.Amber : Theme.Steel;
        all.Fill(top: isArmed ? -Lift : 0, bottom: isArmed ? Lift : 0);
        price.Text = TFUtil.NumberFormat(costs);
        if (energy < costs)
            price.Style = Theme.OnField(Theme.Body).In(Theme.BadOnDark);
        else
            price.Style = isArmed ? ButtonFace.Letters(Theme.Amber, Theme.Body) : Theme.OnField(Theme.Body);
        cover.Object.Active = energy < costs;
        cover.Fill(bottom: (SquadCard.Height - 9) * energy / Math.Max(1, costs));
    }
}
