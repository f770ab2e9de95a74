namespace Foothold.Client;

/// <summary>Numbers of the camera over a field, and of what is dropped onto it.</summary>
public static class ConfigGame
{
    public const float defaultDist = -70, minZoomDist = -30, maxZoomDist = -110, defaultFov = 20, defaultSize = 18, minZoomSize = 5, zoomVelocity = 400, zoomVelocityOrtho = 50;

    public static readonly Vector3 cameraStartingPosition = new(10, 0, 19), defaultDir = new(48, 45, 0);
    public static readonly float maxZoomSize = 25, minZoomZ = 30, maxZoomZ = 110, dropFlagDestroyDelay = 3;
}
