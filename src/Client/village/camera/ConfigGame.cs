namespace Foothold.Client;

/// <summary>Numbers of the camera over a field, and of what is dropped onto it.</summary>
public static class ConfigGame
{
    // A camera with depth zooms by its distance from what it looks at
    public const float defaultDist = -70;
    public const float minZoomZ = 30;
    public const float maxZoomZ = 110;
    public const float minZoomDist = -minZoomZ;
    public const float maxZoomDist = -maxZoomZ;
    public const float defaultFov = 20;

    // One without depth zooms by half of the height that it sees
    public const float defaultSize = 18;
    public const float minZoomSize = 5;
    public const float maxZoomSize = 25;

    // By so much either comes nearer when two fingers spread over the whole screen
    public const float zoomVelocity = 400;
    public const float zoomVelocityOrtho = 50;

    public static readonly Vector3 cameraStartingPosition = new(10, 0, 19);
    public static readonly Vector3 defaultDir = new(48, 45, 0);
    public const float dropFlagDestroyDelay = 3;
}
