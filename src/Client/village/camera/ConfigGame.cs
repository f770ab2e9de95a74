namespace Foothold.Client;

/// <summary>Constants for the camera over a field, and for things dropped onto it.</summary>
public static class ConfigGame
{
    // A perspective camera zooms by its distance from what it looks at
    public const float defaultDist = -70;
    public const float minZoomZ = 30;
    public const float maxZoomZ = 110;
    public const float minZoomDist = -minZoomZ;
    public const float maxZoomDist = -maxZoomZ;
    public const float defaultFov = 20;

    // An orthographic one zooms by half of the height it sees
    public const float defaultSize = 18;
    public const float minZoomSize = 5;
    public const float maxZoomSize = 25;

    // How much either zooms in when two fingers spread across the whole screen
    public const float zoomVelocity = 400;
    public const float zoomVelocityOrtho = 50;

    public static readonly Vector3 cameraStartingPosition = new(10, 0, 19);
    public static readonly Vector3 defaultDir = new(48, 45, 0);
    public const float dropFlagDestroyDelay = 3;
}
