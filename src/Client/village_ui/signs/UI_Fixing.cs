namespace Foothold.Client;

/// <summary>Keeps a sign above an object or a place on the field. The sign can grow as the camera zooms in.</summary>
public sealed class UI_Fixing : Component
{
    public float maxZ = ConfigGame.maxZoomZ;
    public bool localScaleChange;

    /// <param name="above">The offset from the target's position.</param>
    public void Init(SceneObject target, bool change, Vector3 above = default) => Pin(target, above, change);

    public void Init(Vector3 ps, bool change) => Pin(null, ps, change);

    void Pin(SceneObject? to, Vector3 offset, bool change)
    {
        var marker = Object.GetOrAdd<Marker>();
        marker.To = to;
        marker.Offset = offset;
        localScaleChange = change;
        Grow();
    }

    protected override void OnLateFrame() => Grow();

    void Grow()
    {
        if (localScaleChange && VillageCamera.instance.OrNull() is { } camera)
            Object.LocalScale = new(maxZ / MathF.Abs(camera.Object.LocalPosition.Z) * Signs.Scale);
    }
}
