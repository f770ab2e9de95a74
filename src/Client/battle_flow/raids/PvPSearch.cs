namespace Foothold.Client;

/// <summary>
/// The radar shown while the server looks for an opponent. Its beam turns, and a dot lights up whenever the beam passes it.
/// </summary>
public sealed class PvPSearch : Component
{
    const float RadarSize = 600;
    const double TurnSeconds = 2;
    const double CheckSeconds = 0.1;
    const double FadeSeconds = 1;

    public static readonly Template Template = new(
        "UI/Final/PvP Searching",
        root =>
        {
            root.Add<Box>().Fill();
            var all = root.Add<PvPSearch>();
            all.Put<Image>(
                    "Sea",
                    sea =>
                    {
                        sea.Picture = "strait-dark-behind";
                        sea.CoversBox = true;
                    }
                )
                .Fill();
            all.Dim(.35f);
            all.Surface(BattleSurfaces.Radar(), "Radar").AnchorAt(.5f, .5f, 660, 660, 0, 60);
            all.radar = all.Surface(BattleSurfaces.Sweep(), "Sweep").AnchorAt(.5f, .5f, RadarSize, RadarSize, 0, 60).Object;
            all.pointArea = all.Group("Area").AnchorAt(.5f, .5f, 1, 1, 0, 60).Object;
            all.point = all.pointArea.Surface(BattleSurfaces.Blip(), "Blip").AnchorAt(.5f, .5f, 54, 54);
            all.light = all.point.Object.Add<Layer>();
            all.Text(Lang.Get("ui_battle_searching"), Theme.OnField(Theme.Title), Align.Center).AtBottom(150, 60, 300, 300);
        }
    );

    public SceneObject radar = null!;
    public SceneObject pointArea = null!;
    public Surface point = null!;
    Layer light = null!;
    Tween? tw;
    Routine? checkCrt;
    float angle;
    float turned;
    bool pointChecked;

    public void Init()
    {
        StopRadar();
        light.Alpha = 0;
        pointChecked = false;
        turned = 0;
        angle = World.CosmeticDice.Between(0, 360);
        pointArea.LocalAngles = new(0, 0, angle);
        point.Object.Require<Box>().Position = new(0, World.CosmeticDice.Between(70, 260));
        radar.LocalAngles = default;
        tw = radar.Spin(360, TurnSeconds);
        checkCrt = Run(Watch());
    }

    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            var now = (radar.LocalAngles.Z % 360 + 360) % 360;
            if (now < turned)
                pointChecked = false;
            turned = now;
            if (now > angle && !pointChecked)
            {
                pointChecked = true;
                light.Alpha = 1;
                World.Tweens.Alpha(light).Stop().To(0, FadeSeconds).InRealTime();
            }
            yield return Wait.RealSeconds(CheckSeconds);
        }
    }

    public void StopRadar()
    {
        tw?.Stop();
        checkCrt?.Stop();
    }
}
