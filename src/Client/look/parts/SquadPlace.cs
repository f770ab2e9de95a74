using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// A squad on the parade ground. As many figures stand there as the squad is full, the missing ones are shadows: losses are seen
/// before a number is read.
/// </summary>
public sealed class SquadPlace : Component
{
    const float Hop = 15;
    const double HopSeconds = 0.35;
    const double BetweenHops = 0.08;

    readonly Image[] figures = new Image[3];
    Surface stand = null!;
    Surface plate = null!;
    Label count = null!;
    Label reason = null!;
    Bar bar = null!;
    SceneObject airborne = null!;
    SceneObject empty = null!;
    SceneObject locked = null!;
    SceneObject pointer = null!;

    public Button Button { get; private set; } = null!;

    /// <summary>Leads to what would make them better; there only if something would.</summary>
    public Button Rise { get; private set; } = null!;

    internal SquadPlace Build()
    {
        Button = Object.Add<Button>();
        stand = this.Surface(ArmySurfaces.Stand(false, false), "Stand").Fill(0, 42, 0, 0);
        // The first one stands before the other two
        figures[1] = Figure(-33, 84, 105);
        figures[2] = Figure(36, 84, 105);
        figures[0] = Figure(0, 51, 138);
        plate = this.Surface(Recipes.Tag(), "Strength").AtBottom(9, 39, 9, 9);
        bar = plate
            .Put<Bar>(set: bar =>
            {
                bar.Trough = Recipes.Flat(Look.SlateDeep, 4.5f);
                bar.Radius = 4.5f;
                bar.StopsTouches = false;
            })
            .AtBottom(4, 7, 9, 9);
        count = plate.Text("", Look.OnDark(Look.Body, Weight.Heavy), Align.Center).AtTop(0, 30, 6, 6);
        airborne = this.Picture("airborne", 39).Hang(0, 1, 39, 39, 6, -48).Object;
        empty = this.Picture("plus", 60).Hang(.5f, 0, 60, 60, 0, 57).Object;
        locked = this.Picture("lock", 48).Hang(.5f, 0, 48, 48, 0, 117).Object;
        reason = this.Text("", Look.OnDark(Look.Tiny).In(Look.Cream), Align.Center, Wrap.Words).AtBottom(9, 102, 6, 6);
        Rise = this.CornerKey("up", Look.Amber).Hang(1, 1, 54, 54, 6, -33);
        pointer = this.Picture("chosen", 48).Hang(.5f, 1, 48, 48, 0, 0).Object;
        return this;
    }

    Image Figure(float x, float y, float size) => this.Picture("star", size).Named("Figure").Hang(.5f, 0, size, size, x, y);

    public void Show(Muster squad)
    {
        var part = squad.Room > 0 ? (float)squad.Count / squad.Room : 0;
        var isLocked = squad.Lock.Length > 0;
        stand.Recipe = ArmySurfaces.Stand(squad.Selected, isLocked);
        for (var i = 0; i < figures.Length; i++)
        {
            figures[i].Object.Active = squad.Picture is not null;
            if (squad.Picture is null)
                continue;
            figures[i].Picture = squad.Picture;
            figures[i].Colour = part > i / 3f + .01f ? SKColors.White : Look.SlateDeep.Fade(.38f);
        }
        airborne.Active = squad.Airborne;
        Rise.Object.Active = squad.CanRise;
        plate.Object.Active = squad.Picture is not null;
        empty.Active = squad.Picture is null && !isLocked;
        locked.Active = isLocked;
        pointer.Active = squad.Selected;
        count.Text = $"×{TFUtil.NumberFormat(squad.Count)}";
        if (squad.Extra > 0)
            count.Text += $" +{TFUtil.NumberFormat(squad.Extra)}";
        reason.Text = squad.Lock;
        bar.Value = part;
        bar.Colour = part switch
        {
            >= 1 => Look.FillGood,
            > .5f => Look.FillWarn,
            _ => Look.FillBad,
        };
    }

    /// <summary>New ones have come: everybody hops once, one after the other.</summary>
    public void Cheer()
    {
        for (var i = 0; i < figures.Length; i++)
        {
            var box = figures[i].Object.Need<Box>();
            World
                .Tweens.Position(box)
                .From(box.Position + new Vector2(0, Hop), HopSeconds, Ease.OutBounce)
                .After(i * BetweenHops)
                .InRealTime();
        }
    }
}
