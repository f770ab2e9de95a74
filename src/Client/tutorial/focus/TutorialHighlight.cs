namespace Foothold.Client;

/// <summary>Darkens everything except one part of the screen, and frames it.</summary>
public sealed class TutorialHighlight : Component
{
    /// <summary>
    /// The gap between the highlighted part and its frame, which would otherwise cover the numbers at its edge.
    /// </summary>
    const float FrameGap = 12;

    public string key = "";
    qz_tutorialInputBlock frame = null!;

    /// <summary>The position of the highlighted part on the screen, in pixels. Null if it isn't visible.</summary>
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
        box.Surface(TutorialSurfaces.Halo(false), "Halo").Fill(-FrameGap, -FrameGap, -FrameGap, -FrameGap);
        shade.Bright = box;
        shade.Margin = FrameGap + 9;
        shade.Strength = .55f;
        frame = box.Object.Add<qz_tutorialInputBlock>();
        OnFrame();
        frame.Follow();
        World.Tweens.Scale(box.Object).From(new(1.15f), .3, Ease.OutBack).InRealTime();
    }

    /// <summary>Looks the part up again in every frame, because lists recreate their cards.</summary>
    protected override void OnFrame() => frame.target = qz_tutorialmanager.instance.OrNull()?.GetObject(key);
}
