namespace Foothold.Client;

/// <summary>A small sign that spins while something is loading.</summary>
public sealed class WifiAni : Component
{
    const float DegreesPerTurn = 360;
    const float TurnSeconds = 2;

    public static readonly Template Template = new(
        "UI_2/Page Loading",
        root =>
        {
            root.Add<Box>().AnchorAt(.5f, .5f, 90, 90);
            var wheel = root.Picture("gear", 90);
            root.Add<WifiAni>(sign => sign.wifiRotation = wheel.Object);
        }
    )
    {
        Sample = root => root.Require<WifiAni>().Init(),
    };

    public SceneObject wifiRotation = null!;

    public void Init()
    {
        wifiRotation.AppearLate();
        wifiRotation.Spin(DegreesPerTurn, TurnSeconds);
    }
}
