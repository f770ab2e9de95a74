namespace Foothold.Client;

/// <summary>Keeps its own box over another part of the screen, and follows that part.</summary>
public sealed class qz_tutorialInputBlock : Component
{
    public SceneObject? target;

    /// <summary>Whether there is a target, and it is visible.</summary>
    public bool HasTarget => target is { IsDestroyed: false, ActiveInTree: true };

    protected override void OnLateFrame() => Follow();

    public void Follow()
    {
        if (!HasTarget)
            return;
        var area = World.Interface.OnScreen(target!);
        var scale = World.Interface.Scale;
        Object.Require<Box>().At(area.X / scale, (World.ScreenSize.Y - area.Top) / scale, area.Width / scale, area.Height / scale);
    }
}
