using SkiaSharp;

namespace Foothold.Client;

/// <summary>One of the fleet's berths.</summary>
public sealed class Berth : Component
{
    static readonly Vector2 moored = new(0, -6);

    Surface stand = null!;
    Image ship = null!;
    Label name = null!;
    Label energy = null!;
    Label reason = null!;
    Label invitation = null!;
    Badge level = null!;
    SceneObject plate = null!;
    SceneObject empty = null!;
    SceneObject locked = null!;
    SceneObject pointer = null!;

    public Button Button { get; private set; } = null!;

    /// <summary>The button that removes the ship from the berth.</summary>
    public Button LeaveButton { get; private set; } = null!;

    /// <summary>Whether the berth's ship is still on its way here.</summary>
    public bool IsAwaited
    {
        get;
        set
        {
            var comes = field && !value;
            field = value;
            ship.Object.Active = !value;
            if (comes)
                SailIn();
        }
    }

    /// <summary>Moves the ship in from the sea.</summary>
    public void SailIn()
    {
        var place = ship.Object.Require<Box>();
        var motion = World.Tweens.Position(place).Stop();
        place.Position = moored;
        motion.From(moored + new Vector2(90, 0), 0.5, Ease.OutCubic);
    }

    internal Berth Build()
    {
        Button = Object.Add<Button>();
        // Funnels and masts rise above the frame
        Object.Add<Tint>(room => room.Colour = SKColors.Transparent);
        stand = this.Surface(ArmySurfaces.Stand(false, false), "Stand").Fill(0, 42, 0, 0);
        ship = this.Picture("ship", 0).Named("Ship").AnchorAt(.5f, 0, 276, 276, moored.X, moored.Y);
        var strip = this.Surface(Recipes.Tag(), "Strip").AtBottom(9, 42, 9, 9);
        strip.AsRow(9, new(63, 0, 15, 0));
        name = strip.Text("", Theme.OnDark(Theme.Body, Weight.Heavy)).Growing();
        strip.Picture("energy", 33);
        energy = strip.Text("", Theme.OnDark(Theme.Body, Weight.Heavy));
        level = strip.Badge("", Theme.Level);
        level.Object.Require<Box>().AnchorAt(0, .5f, 0, 36, 6);
        plate = strip.Object;
        var free = this.Group("Free").Fill(0, 42, 0, 0);
        free.Picture("plus", 60).AnchorAt(.5f, .5f, 60, 60, 0, 18);
        invitation = free.Text("", Theme.OnPaper(Theme.Body, Weight.Bold), Align.Center).AtBottom(24, 30, 15, 15);
        empty = free.Object;
        locked = this.Picture("lock", 57).AnchorAt(.5f, 0, 57, 57, 0, 96).Object;
        reason = this.Text("", Theme.OnDark(Theme.Small).In(Theme.Cream), Align.Center, Wrap.Twice).AtBottom(24, 54, 15, 15);
        pointer = this.Picture("chosen", 48).AnchorAt(.5f, 1, 48, 48).Object;
        LeaveButton = this.CornerButton("cross", Theme.Steel).AnchorAt(1, 1, 54, 54, -6, -48);
        return this;
    }

    public void Show(BerthState mooring)
    {
        var isLocked = mooring.Lock.Length > 0;
        var isTaken = mooring.Picture is not null;
        stand.Recipe = ArmySurfaces.Stand(mooring.Selected, isLocked);
        ship.Picture = mooring.Picture;
        invitation.Text = isTaken ? "" : mooring.Name;
        invitation.Style = invitation.Style.In(mooring.Selected ? Theme.Ink : Theme.White);
        name.Text = mooring.Name;
        energy.Text = mooring.Energy;
        reason.Text = mooring.Lock;
        level.Text = mooring.Level > 0 ? TFUtil.NumberFormat(mooring.Level) : "";
        plate.Active = isTaken;
        LeaveButton.Object.Active = isTaken;
        empty.Active = !isTaken && !isLocked;
        locked.Active = isLocked;
        pointer.Active = mooring.Selected;
    }
}
