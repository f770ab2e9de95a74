namespace Foothold.Client;

/// <summary>Numbers of the camera over a field, and of what is dropped onto it.</summary>
public static class ConfigGame
{
    /// <summary>How far away a camera with depth is: at first, at the nearest and at the farthest.</summary>
    public const float defaultDist = -70;
    public const float minZoomZ = 30;
    public const float maxZoomZ = 110;
    public const float minZoomDist = -minZoomZ;
    public const float maxZoomDist = -maxZoomZ;
    public const float defaultFov = 20;

    /// <summary>How much of the field a camera without depth sees.</summary>
    public const float defaultSize = 18;
    public const float minZoomSize = 5;
    public const float maxZoomSize = 25;

    /// <summary>Steps of the zoom for fingers that spread over the whole screen.</summary>
    public const float zoomVelocity = 400;
    public const float zoomVelocityOrtho = 50;

    public static readonly Vector3 cameraStartingPosition = new(10, 0, 19);
    public static readonly Vector3 defaultDir = new(48, 45, 0);
    public const float dropFlagDestroyDelay = 3;
}
