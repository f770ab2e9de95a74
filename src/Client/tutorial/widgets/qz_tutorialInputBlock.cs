namespace Foothold.Client;

/// <summary>Covers something else on the screen, and follows it.</summary>
public sealed class qz_tutorialInputBlock : Component
{
    public SceneObject? target;

    /// <summary>Whether what it covers is visible and could be pressed.</summary>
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
