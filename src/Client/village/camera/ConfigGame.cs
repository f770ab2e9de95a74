namespace Foothold.Client;

/// <summary>Numbers of the camera over a field, and of what is dropped onto it.</summary>
public static class ConfigGame
{
    public const float defaultDist = -70;
    public const float minZoomDist = -30;
    public const float maxZoomDist = -110;
    public const float defaultFov = 20;
    public const float defaultSize = 18;
    public const float minZoomSize = 5;
    public const float zoomVelocity = 400;
    public const float zoomVelocityOrtho = 50;

    public static readonly Vector3 cameraStartingPosition = new(10, 0, 19);
    public static readonly Vector3 defaultDir = new(48, 45, 0);
    public static readonly float maxZoomSize = 25;
    public static readonly float minZoomZ = 30;
    public static readonly float maxZoomZ = 110;
    public static readonly float dropFlagDestroyDelay = 3;
}
