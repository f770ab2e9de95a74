namespace Foothold.Client;

/// <summary>Leaves one part of the screen bright, and frames it.</summary>
public sealed class TourLight : Component
{
    public string key = "";
    Box frame = null!;

    /// <summary>What it shows lies where a speaker usually stands.</summary>
    public bool IsLow { get; private set; }

    protected override void OnCreated()
    {
        Object.Add<Layer>(layer => (layer.IsUpright, layer.Touchable) = (true, false));
        var shade = this.Put<Spotlight>("Shade");
        frame = this.Group("Frame").At(0, 0, 1, 1);
        frame.Surface(TourSurfaces.Halo(false), "Halo");
        (shade.Bright, shade.Margin, shade.Strength) = (frame, 9, .55f);
        Follow();
        World.Tweens.Scale(frame.Object).From(new(1.15f), .3, Ease.OutBack).InRealTime();
    }

    protected override void OnFrame() => Follow();

    void Follow()
    {
        if (qz_tutorialmanager.instance.OrNone()?.GetObject(key) is not { ActiveInTree: true } target) return;
        IsLow = World.Interface.OnScreen(target).Middle.Y < World.ScreenSize.Y * .45f;
        var (area, scale) = (World.Interface.OnScreen(target), World.Interface.Scale);
        frame.At(area.X / scale, (World.ScreenSize.Y - area.Top) / scale, area.Width / scale, area.Height / scale);
    }
}
