namespace Foothold.Client;

/// <summary>Keeps a sign over something on the field. It grows as the camera comes nearer.</summary>
public sealed class UI_Fixing : Component
{
    public float maxZ = ConfigGame.maxZoomZ;
    public SceneObject? target;
    public Vector3 ps, offset;
    public bool localScaleChange;

    /// <param name="above">From the target's own place.</param>
    public void Init(SceneObject target, bool change, Vector3 above = default)
    {
        (this.target, offset, localScaleChange, ps) = (target, above, change, target.Position);
        Follow();
    }

    public void Init(Vector3 ps, bool change)
    {
        (target, offset, localScaleChange, this.ps) = (null, Vector3.Zero, change, ps);
        Place();
    }

    protected override void OnLateFrame()
    {
        if (target.Exists()) Follow();
    }

    void Follow()
    {
        ps = target!.Position + offset;
        Place();
    }

    void Place()
    {
        if (VillageCamera.instance.OrNone() is not { } camera || Object.Parent is not { } parent) return;
        if (localScaleChange) Object.LocalScale = new(maxZ / MathF.Abs(camera.Object.LocalPosition.Z) * Signs.Scale);
        var at = World.Interface.Within(parent, camera.villViewCamera.ToScreen(ps));
        var box = Object.GetOrAdd<Box>();
        box.AnchorLow = box.AnchorHigh = new(0, 1);
        box.Position = new(at.X, -at.Y);
    }
}
