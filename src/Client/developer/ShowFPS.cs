using System.Globalization;

namespace Foothold.Client;

/// <summary>For developers: shows the server's time next to the device's, and how fast game time is running.</summary>
public sealed class ShowFPS : Component
{
    const string Format = "CL: {0} (배속{1})\nOS: {2}";
    const string TimeFormat = "yyyy-MM-dd HH:mm:ss";

    public double updateInterval = 1;
    public double timeleft;
    public Label displayFps = null!;

    public static void Toggle()
    {
        if (World.Current.All<ShowFPS>().FirstOrDefault() is { } shown)
            shown.Object.Destroy();
        else
            new SceneObject("Clocks").Add<ShowFPS>();
    }

    protected override void OnCreated()
    {
        Object.OnCanvas(Screens.Quitting).Add<Layer>(layer => layer.Touchable = false);
        displayFps = this.Text("FPS", Theme.OnField(Theme.Heading).In(Theme.GoodOnDark), wrap: Wrap.Words).AtTop(100, 0, 0, 0);
        timeleft = updateInterval;
    }

    protected override void OnFrame()
    {
        timeleft -= Clock.FrameTime;
        if (timeleft > 0)
            return;
        var now = TFUtil.epochStart.AddSeconds(UserData.ServerTime());
        displayFps.Text = string.Format(
            CultureInfo.InvariantCulture,
            Format,
            now.ToString(TimeFormat, CultureInfo.InvariantCulture),
            Clock.Scale,
            Clock.UtcNow.UtcDateTime.ToString(TimeFormat, CultureInfo.InvariantCulture)
        );
        timeleft = updateInterval;
    }
}
