namespace Foothold.Client;

/// <summary>Keeps an effect in the world aligned behind a part of the interface.</summary>
public sealed class qz_particleRectCam : Component
{
    public SceneObject particle = null!;

    protected override void OnFrame()
    {
        if (World.All<Camera>().FirstOrDefault() is not { } camera)
            return;
        var position = camera.RayFrom(World.Interface.OnScreen(Object).Middle).From;
        particle.Position = position with { Z = particle.Position.Z };
    }
}
