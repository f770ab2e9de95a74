namespace Foothold.Client;

/// <summary>Leaves one part of the screen bright, and frames it.</summary>
public sealed class TourLight : Component
{
    /// <summary>Between that part and its frame, which would lie on the numbers at its edge.</summary>
    const float Air = 12;

    public string key = "";
    qz_tutorialInputBlock frame = null!;

    /// <summary>Where on the screen that part is, in pixels.</summary>
    public Area? Place => frame.HasTarget ? World.Interface.OnScreen(frame.target!) : null;

    protected override void OnCreated()
    {
        Object.Add<Layer>(layer =>
        {
            layer.IsUpright = true;
            layer.Touchable = false;
        });
        var shade = this.Put<Spotlight>("Shade");
        var box = this.Group("Frame").At(0, 0, 1, 1);
        box.Surface(TourSurfaces.Halo(false), "Halo").Fill(-Air, -Air, -Air, -Air);
        shade.Bright = box;
        shade.Margin = Air + 9;
        shade.Strength = .55f;
        frame = box.Object.Add<qz_tutorialInputBlock>();
        OnFrame();
        frame.Follow();
        World.Tweens.Scale(box.Object).From(new(1.15f), .3, Ease.OutBack).InRealTime();
    }

    /// <summary>Lists make their cards anew.</summary>
    protected override void OnFrame() => frame.target = qz_tutorialmanager.instance.OrNone()?.GetObject(key);
}
