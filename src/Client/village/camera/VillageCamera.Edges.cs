namespace Foothold.Client;

/// <summary>
/// Keeps the edges of the painted ground out of the picture. Most windows never reach them, but in a very wide one the camera has to
/// stop earlier.
/// </summary>
public sealed partial class VillageCamera
{
    /// <summary>How much of the ground stays hidden at its edges, in units: the trees that would cover it are missing there.</summary>
    const float Hem = 0.25f;

    /// <summary>Corrects the camera's place after everything that may have moved it in this frame.</summary>
    protected override void OnLateFrame()
    {
        var (low, high) = GroundOnScreen();
        var room = (high - low) / World.ScreenSize;
        villViewCamera.Size *= MathF.Min(1, MathF.Min(room.X, room.Y));
        cameraPivot.Position = OverGround(cameraPivot.Position);
    }

    /// <summary>Returns this point or, if an edge would be visible from there, the nearest one from which none is.</summary>
    Vector3 OverGround(Vector3 pivot)
    {
        var (low, high) = GroundOnScreen();
        var middle = World.ScreenSize / 2;
        var at = villViewCamera.ToScreen(pivot);
        return pivot + GroundBetween(at, Vector2.Clamp(at, low + middle, high - middle));
    }

    /// <summary>The lower left and the upper right corner of the ground, in pixels on the screen.</summary>
    (Vector2 Low, Vector2 High) GroundOnScreen()
    {
        if (!isOrtho || FieldScene.Ground is not { } ground)
            return (new(float.NegativeInfinity), new(float.PositiveInfinity));
        var hem = new Vector2(Hem * villViewCamera.PixelsPerUnit(ground.LowerLeft));
        return (villViewCamera.ToScreen(ground.LowerLeft) + hem, villViewCamera.ToScreen(ground.UpperRight) - hem);
    }
}
