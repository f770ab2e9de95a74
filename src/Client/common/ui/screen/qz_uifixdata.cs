namespace Foothold.Client;

/// <summary>
/// The difference between the screen and the usual 16:9, measured once, and the art of the campaign map's stages.
/// </summary>
public sealed class qz_uifixdata : Component
{
    sealed class GameState
    {
        public bool isInit;
        public bool isTabletRatio;
        public float topBottomMarginPixelStatic;
    }

    // The pictures of a stage on the campaign map
    public const string mapselect_locker = "lock";
    public const string mapselect_star = "star";

    public static qz_uifixdata? instance => World.The<qz_uifixdata>();
    public static ref bool isInit => ref World.Current.Of<GameState>().isInit;
    public static ref bool isTabletRatio => ref World.Current.Of<GameState>().isTabletRatio;

    /// <summary>The height above and below the 16:9 part, on a screen 1920 wide.</summary>
    public static ref float topBottomMarginPixelStatic => ref World.Current.Of<GameState>().topBottomMarginPixelStatic;

    public float topbottomMarginPixel;
    public float baseScreenRatioHW = 0.5625f;
    public float screenActualWidth;
    public float screenActualHeight;
    public float currentScreenRatioHW;
    public float screenRatioMargin;

    protected override void OnStarted()
    {
        if (isInit)
            return;
        isInit = true;
        screenActualWidth = World.ScreenSize.X;
        screenActualHeight = World.ScreenSize.Y;
        currentScreenRatioHW = screenActualHeight / screenActualWidth;
        screenRatioMargin = currentScreenRatioHW - baseScreenRatioHW;
        if (screenRatioMargin <= 0)
            return;
        isTabletRatio = true;
        topbottomMarginPixel = screenRatioMargin * Theme.Width * 0.5f;
        topBottomMarginPixelStatic = topbottomMarginPixel;
    }
}
