namespace Foothold.Client;

/// <summary>Shows that the game is waiting for its server. It may block all touches in the meantime.</summary>
public sealed class NetLoading : Component
{
    public static readonly Template Template = new("UI/NetLoading", root => root.OnCanvas(Screens.Waiting).Add<NetLoading>().Build())
    {
        Sample = root => root.Require<NetLoading>().Show(true),
    };

    const float DegreesPerTurn = -1480;
    const float TurnSeconds = 2;

    SceneObject wheel = null!;

    public Tint Veil { get; private set; } = null!;

    void Build()
    {
        Veil = this.Tint(SkiaSharp.SKColors.Transparent);
        wheel = this.Picture("gear", 96).AnchorAt(.5f, .5f, 96, 96).Object;
        wheel.AppearLate();
    }

    public void Show(bool blocks)
    {
        Object.Active = true;
        Veil.StopsTouches = blocks;
        // Moves to the edge if the player may carry on, and still spins around its own middle
        if (blocks)
            wheel.Require<Box>().AnchorAt(.5f, .5f, 96, 96);
        else
            wheel.Require<Box>().AnchorAt(1, .5f, 66, 66, -39).Pivot = new(.5f);
        wheel.Spin(DegreesPerTurn, TurnSeconds);
    }

    public void Hide()
    {
        World.Tweens.Rotation(wheel).Stop();
        Object.Active = false;
    }
}
