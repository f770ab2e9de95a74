using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// One squad in the bar. A waiting squad is raised like a button, one that has gone ashore lies flat, and a squad that will
/// take the next tap has a brass frame, as its soldiers do on the field.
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
        picture = window.Picture("helmet").AnchorAt(.5f, .5f, 99, 99, 0, -6);
        health = all.Put<Bar>(
                "Health",
                bar =>
                {
                    bar.Trough = Recipes.Framed(Theme.SlateDeep);
                    bar.Radius = 3;
                    bar.StopsTouches = false;
                }
            )
            .At(9, 78, 72, 6);
        var row = all.Row(3, along: Align.Center, name: "Strength").At(3, 87, 84, 30);
        weapon = row.Picture("rifle", 24);
        count = row.Text("", Theme.OnField(Theme.Body));
        sign = all.Picture("boat").AnchorAt(1, 1, 39, 39, -3, 6);
    }

    public void Show(Squad squad)
    {
        var squadState = squad.SquadState;
        face.SquadState = squadState;
        var isThere = squadState is SquadState.Fighting or SquadState.Commanded;
        var isOver = squadState is SquadState.Lost or SquadState.Empty;
        var lift = squadState is SquadState.Selected or SquadState.Commanded ? Lift : 0;
        all.Fill(top: -lift, bottom: lift);
        picture.Picture = squadState == SquadState.Empty ? "helmet" : squad.Picture;
        picture.Grey = isOver;
        picture.Colour = SKColors.White.Fade(
            squadState switch
            {
                SquadState.Empty => .2f,
                SquadState.Lost => .5f,
                SquadState.Landing => .9f,
                _ => 1,
            }
        );
        health.Object.Active = isThere;
        health.Value = squad.Health;
        health.Colour = Theme.OfHealth(squad.Health);
        weapon.Picture = squad.Weapon;
        weapon.Object.Active = !isOver;
        count.Text = squadState == SquadState.Empty ? "" : TFUtil.NumberFormat(squad.Count);
        count.Style = CountStyle(squad);
        sign.Object.Active = squadState is SquadState.Ready or SquadState.Selected or SquadState.Landing or SquadState.Lost;
        sign.Picture = squadState == SquadState.Lost ? "cross" : squad.Arrival;
        // A lost squad can still be pressed: then no other one takes the next click instead
        Button.Interactable = squadState != SquadState.Empty;
    }

    static TextStyle CountStyle(Squad squad)
    {
        if (squad.SquadState == SquadState.Selected)
            return ButtonFace.Letters(Theme.Amber, Theme.Body);
        var style = Theme.OnField(Theme.Body);
        if (squad.SquadState == SquadState.Lost)
            return style.In(Theme.DullOnField.Text);
        return squad.IsReinforced ? style.In(Theme.GoodOnDark) : style;
    }
}
