using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// A squad's place in the army window. The more complete the squad, the more of its figures are drawn; missing ones are shadows,
/// so that players notice losses before they read a number.
/// </summary>
public sealed class SquadSlot : Component
{
    const float Hop = 15;
    const double HopSeconds = 0.35;
    const double HopInterval = 0.08;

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

    /// <summary>The button that opens the unit's upgrade. It is only visible if one is available.</summary>
    public Button UpgradeButton { get; private set; } = null!;

    internal SquadSlot Build()
    {
        Button = Object.Add<Button>();
        stand = this.Surface(ArmySurfaces.Stand(false, false), "Stand").Fill(0, 42, 0, 0);
        // The first figure stands in front of the other two
        figures[1] = Figure(-33, 84, 105);
        figures[2] = Figure(36, 84, 105);
        figures[0] = Figure(0, 51, 138);
        plate = this.Surface(Recipes.Tag(), "Strength").AtBottom(9, 39, 9, 9);
        bar = plate
            .Put<Bar>(set: bar =>
            {
                bar.Trough = Recipes.Flat(Theme.SlateDeep, 4.5f);
                bar.Radius = 4.5f;
                bar.StopsTouches = false;
            })
            .AtBottom(4, 7, 9, 9);
        count = plate.Text("", Theme.OnDark(Theme.Body, Weight.Heavy), Align.Center).AtTop(0, 30, 6, 6);
        airborne = this.Picture("airborne", 39).AnchorAt(0, 1, 39, 39, 6, -48).Object;
        empty = this.Picture("plus", 60).AnchorAt(.5f, 0, 60, 60, 0, 57).Object;
        locked = this.Picture("lock", 48).AnchorAt(.5f, 0, 48, 48, 0, 117).Object;
        reason = this.Text("", Theme.OnDark(Theme.Tiny).In(Theme.Cream), Align.Center, Wrap.Words).AtBottom(9, 102, 6, 6);
        UpgradeButton = this.CornerButton("up", Theme.Amber).AnchorAt(1, 1, 54, 54, 6, -33);
        pointer = this.Picture("chosen", 48).AnchorAt(.5f, 1, 48, 48, 0, 0).Object;
        return this;
    }

    Image Figure(float x, float y, float size) => this.Picture("star", size).Named("Figure").AnchorAt(.5f, 0, size, size, x, y);

    public void Show(SquadSlotState squad)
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
            figures[i].Colour = part > i / 3f + .01f ? SKColors.White : Theme.SlateDeep.Fade(.38f);
        }
        airborne.Active = squad.Airborne;
        UpgradeButton.Object.Active = squad.CanUpgrade;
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
            >= 1 => Theme.FillGood,
            > .5f => Theme.FillWarn,
            _ => Theme.FillBad,
        };
    }

    /// <summary>Makes the soldiers hop, one after another, because new ones have arrived.</summary>
    public void Cheer()
    {
        for (var i = 0; i < figures.Length; i++)
        {
            var box = figures[i].Object.Require<Box>();
            World
                .Tweens.Position(box)
                .From(box.Position + new Vector2(0, Hop), HopSeconds, Ease.OutBounce)
                .After(i * HopInterval)
                .InRealTime();
        }
    }
}
