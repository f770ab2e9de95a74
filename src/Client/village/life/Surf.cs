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
        for (var i = 0; i < Tries; i++)
        {
            var piece = World.Effects.Between(1, line.Length);
            var at = Vector3.Lerp(line[piece - 1], line[piece], World.Effects.Next());
            if (!camera.Sees(at, Reach))
                continue;
            Object.Position = at;
            foam.Emit(1);
            break;
        }
    }
}
