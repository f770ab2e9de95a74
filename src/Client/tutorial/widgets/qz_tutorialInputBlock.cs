namespace Foothold.Client;

/// <summary>Lies over something else on the screen, wherever that goes.</summary>
public sealed class qz_tutorialInputBlock : Component
{
    public SceneObject? target;

    /// <summary>Somebody could see and press what it lies over.</summary>
    public bool HasTarget => target is { IsDestroyed: false, ActiveInTree: true };

    protected override void OnLateFrame() => Follow();

    public void Follow()
    {
        if (!HasTarget)
            return;
        var area = World.Interface.OnScreen(target!);
        var scale = World.Interface.Scale;
        Object.Need<Box>().At(area.X / scale, (World.ScreenSize.Y - area.Top) / scale, area.Width / scale, area.Height / scale);
    }
}
