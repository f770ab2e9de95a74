namespace Foothold.Client;

/// <summary>Makes foam appear and fade along a line, where the camera is looking.</summary>
public sealed class Surf : Component
{
    const int MaxTries = 4;
    const float WaveSize = 2;

    public Vector3[] line = [];

    /// <summary>Patches of foam per second.</summary>
    public float rate = 5;
    Particles foam = null!;
    Camera? camera;
    float due;

    protected override void OnStarted()
    {
        foam = Object.Require<Particles>();
        camera = World.All<Camera>().FirstOrDefault();
    }

    protected override void OnFrame()
    {
        if (camera is null || line.Length < 2)
            return;
        for (due += rate * Clock.FrameTime; due >= 1; due--)
            if (FindSeen(camera) is { } position)
            {
                Object.Position = position;
                foam.Emit(1);
            }
    }

    /// <summary>A random place on the line that the camera can see. Foam out of view would be wasted.</summary>
    Vector3? FindSeen(Camera camera)
    {
        for (var i = 0; i < MaxTries; i++)
        {
            var piece = World.CosmeticDice.Between(1, line.Length);
            var position = Vector3.Lerp(line[piece - 1], line[piece], World.CosmeticDice.Next());
            if (camera.Sees(position, WaveSize))
                return position;
        }
        return null;
    }
}
