namespace Foothold.Client;

/// <summary>The sign that the game waits for its server. It may hold back all touches meanwhile.</summary>
public sealed class NetLoading : Component
{
    public static readonly Template Template = new("UI/NetLoading", root => root.OnCanvas(Screens.Waiting).Add<NetLoading>().Build())
    {
        Sample = root => root.Need<NetLoading>().Show(true),
    };

    const float Turn = -1480;
    const float Seconds = 2;

    SceneObject wheel = null!;

    public Tint Veil { get; private set; } = null!;

    void Build()
    {
        Veil = this.Tint(SkiaSharp.SKColors.Transparent);
        wheel = this.Picture("gear", 96).Hang(.5f, .5f, 96, 96).Object;
    }

    public void Show(bool blocks)
    {
        Object.Active = true;
        Veil.StopsTouches = blocks;
        // At the edge while the player may go on playing
        if (blocks)
            wheel.Need<Box>().Hang(.5f, .5f, 96, 96);
        else
            wheel.Need<Box>().Hang(1, .5f, 66, 66, -30);
        wheel.Spin(Turn, Seconds);
    }

    public void Hide()
    {
        World.Tweens.Rotation(wheel).Stop();
        Object.Active = false;
    }
}
