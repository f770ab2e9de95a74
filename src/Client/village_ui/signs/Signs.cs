namespace Foothold.Client;

/// <summary>The small signs over buildings.</summary>
static class Signs
{
    /// <summary>The scale of signs, which are designed for the camera's default position.</summary>
    public const float Scale = -ConfigGame.defaultDist / 110;

    public static readonly Template Waiting = Sign(
        "UI_2/Resource Wifi01",
        root =>
        {
            var wheel = root.Picture("gear", 54).AnchorAt(.5f, .5f, 54, 54, 0, 60);
            root.Add<WifiAni>(sign => sign.wifiRotation = wheel.Object).Init();
        }
    );
    public static readonly Template Repair = Sign(
        "UI_2/Bld_heal_ani",
        root => root.Picture("hammer", 54).AnchorAt(.5f, .5f, 54, 54, 0, 78)
    );
    public static readonly Template Upgrade = Sign(
        "UI_2/UI_UpgradeSign",
        root => root.UpgradeSign().AnchorAt(.5f, .5f, 30, 30).Object.Add<ShrinkingSign>()
    );
    public static readonly Template Number = Sign(
        "UI New/Number",
        root => root.Text("", Theme.OnField(Theme.Strong), Align.Center).AnchorAt(.5f, .5f, 0, 0)
    );
    public static readonly Template Star = Sign(
        "UI New/UI_Star",
        root =>
        {
            // It flies, so its place counts from the upper left corner, as that of flying goods does
            root.Require<Box>().AnchorAt(0, 1, 1, 1);
            root.Picture("star", 72).AnchorAt(.5f, .5f, 72, 72);
        }
    );

    static Template Sign(string path, Action<SceneObject> build) =>
        new(
            path,
            root =>
            {
                root.Add<Box>().AnchorAt(.5f, .5f, 1, 1);
                root.Add<UI_Fixing>();
                root.Add<Layer>(layer => layer.Touchable = false);
                build(root);
            }
        );
}
