namespace Foothold.Client;

/// <summary>Keeps an effect of the world behind a part of the interface.</summary>
public sealed class qz_particleRectCam : Component
{
    public SceneObject particle = null!;

    protected override void OnFrame()
    {
        if (World.All<Camera>().FirstOrDefault() is not { } camera)
            return;
        var place = camera.RayFrom(World.Interface.OnScreen(Object).Middle).From;
        particle.Position = place with { Z = particle.Position.Z };
    }
}
