using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// One squad in the bar. What still waits stands up like a key, what has gone ashore lies flat, and what listens to the next tap is
/// framed in brass, as its soldiers are on the field.
/// </summary>
public sealed class SquadCard : Component
{
    public const float Width = 90;
    public const float Height = 126;
    const float Lift = 12;

    SquadFace face = null!;
    Box all = null!;
    Image picture = null!;
    Image weapon = null!;
    Image sign = null!;
    Label count = null!;
    Bar health = null!;

    public Button Button { get; private set; } = null!;

    internal void Build()
    {
        Button = Object.Add<Button>();
        all = this.Group("All");
        face = all.Put<SquadFace>("Card", card => card.Control = Button);
        var window = all.Group("Window").At(6, 6, 78, 78);
        window.Object.Add<Layer>(layer => layer.Clips = true);
        picture = window.Picture("helmet").Hang(.5f, .5f, 99, 99, 0, -6);
        health = all.Put<Bar>(
                "Health",
                bar =>
                {
                    bar.Trough = Recipes.Framed(Look.SlateDeep);
                    bar.Radius = 3;
                    bar.StopsTouches = false;
                }
            )
            .At(9, 78, 72, 6);
        var row = all.Row(3, along: Align.Center, name: "Strength").At(3, 87, 84, 30);
        weapon = row.Picture("rifle", 24);
        count = row.Text("", Look.OnField(Look.Body));
        sign = all.Picture("boat").Hang(1, 1, 39, 39, -3, 6);
    }

    public void Show(Squad squad)
    {
        var duty = squad.Duty;
        face.Duty = duty;
        var isThere = duty is Duty.Fighting or Duty.Chosen;
        var isOver = duty is Duty.Lost or Duty.Empty;
        var lift = duty is Duty.Called or Duty.Chosen ? Lift : 0;
        all.Fill(top: -lift, bottom: lift);
        picture.Picture = duty == Duty.Empty ? "helmet" : squad.Picture;
        picture.Grey = isOver;
        picture.Colour = SKColors.White.Fade(
            duty switch
            {
                Duty.Empty => .2f,
                Duty.Lost => .5f,
                Duty.Landing => .9f,
                _ => 1,
            }
        );
        health.Object.Active = isThere;
        health.Value = squad.Health;
        health.Colour = Look.OfHealth(squad.Health);
        weapon.Picture = squad.Weapon;
        weapon.Object.Active = !isOver;
        count.Text = duty == Duty.Empty ? "" : TFUtil.NumberFormat(squad.Count);
        count.Style = Strength(squad);
        sign.Object.Active = duty is Duty.Ready or Duty.Called or Duty.Landing or Duty.Lost;
        sign.Picture = squad switch
        {
            { Duty: Duty.Lost } => "cross",
            { IsAirborne: true } => "parachute",
            _ => "boat",
        };
        Button.Interactable = !isOver;
    }

    static TextStyle Strength(Squad squad)
    {
        if (squad.Duty == Duty.Called)
            return KeyFace.Letters(Look.Amber, Look.Body);
        var style = Look.OnField(Look.Body);
        if (squad.Duty == Duty.Lost)
            return style.In(Look.DullOnField.Text);
        return squad.IsReinforced ? style.In(Look.GoodOnDark) : style;
    }
}
