namespace Foothold.Client;

/// <summary>Lets foam come and go along a line, where the camera looks.</summary>
public sealed class Surf : Component
{
    const int Tries = 4;
    const float Reach = 2;

    public Vector3[] line = [];

    /// <summary>Foams a second.</summary>
    public float rate = 5;
    Particles foam = null!;
    Camera? camera;
    float due;

    protected override void OnStarted()
    {
        foam = Object.Need<Particles>();
        camera = World.All<Camera>().FirstOrDefault();
    }

    protected override void OnFrame()
    {
        if (camera is null || line.Length < 2)
            return;
        for (due += rate * Clock.FrameTime; due >= 1; due--)
            if (FindSeen(camera) is { } place)
            {
                Object.Position = place;
                foam.Emit(1);
            }
    }

    /// <summary>Some place of the line that the camera sees. Who looks elsewhere pays for no foam.</summary>
    Vector3? FindSeen(Camera camera)
    {
        for (var i = 0; i < Tries; i++)
        {
            var piece = World.Effects.Between(1, line.Length);
            var place = Vector3.Lerp(line[piece - 1], line[piece], World.Effects.Next());
            if (camera.Sees(place, Reach))
                return place;
        }
        return null;
    }
}
