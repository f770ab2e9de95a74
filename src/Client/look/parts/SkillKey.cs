namespace Foothold.Client;

/// <summary>
/// A skill of the fleet with its price. While the energy is short, a dark cover sinks towards the day when it can be paid.
/// </summary>
public sealed class SkillKey : Component
{
    const float Lift = 12;

    Box all = null!;
    KeyFace face = null!;
    Label price = null!;
    Surface cover = null!;

    public Button Button { get; private set; } = null!;

    internal void Build(string picture)
    {
        all = this.Group("All");
        Button = all.Put<Button>("Key");
        var content = Button.Group("Face");
        content.Picture(picture, 78).At(6, 3, 78, 78);
        cover = content.Surface(Recipes.Flat(Look.SlateDeep.Fade(.72f), 12), "Cover");
        face = Button.Object.Add<KeyFace>(face =>
        {
            face.Enamel = Look.Steel;
            face.Dull = Look.DullOnField;
        });
        // Not on the key itself, which would colour it. So it is moved along by hand when the key sinks
        var row = all.Row(0, along: Align.Center, name: "Price");
        row.Picture("energy", 27);
        price = row.Text("", Look.OnField(Look.Body));
        Button.StateChanged += Place;
        Place();

        void Place() => row.At(3, Button.State == State.Pressed ? 90 : 84, 84, 33);
    }

    public void Show(int costs, int energy, bool isArmed = false)
    {
        face.Enamel = isArmed ? Look.Amber : Look.Steel;
        all.Fill(top: isArmed ? -Lift : 0, bottom: isArmed ? Lift : 0);
        price.Text = TFUtil.NumberFormat(costs);
        if (isArmed)
            price.Style = KeyFace.Letters(Look.Amber, Look.Body);
        else
            price.Style = Look.OnField(Look.Body).In(energy < costs ? Look.BadOnDark : Look.White);
        cover.Object.Active = energy < costs;
        cover.Fill(bottom: (SquadCard.Height - 9) * energy / Math.Max(1, costs));
    }
}
