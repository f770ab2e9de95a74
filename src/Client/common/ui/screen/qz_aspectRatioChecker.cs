namespace Foothold.Client;

/// <summary>Shrinks the largest windows on screens that are narrower than usual.</summary>
public sealed class qz_aspectRatioChecker : Component
{
    sealed class GameState
    {
        public bool keepDefaultAspect = true;
        public bool initiated;
        public float currentScaleRatio = 1;
        public string[] forceAdjustScaleTargetsPrefixes = ["PopupBattle_prrttt", "PopupMapSelect_prrttt"];
    }

    const float MinAspect = 1.75f;
    const float SmallerScale = 0.75f;

    public static readonly Template Backdrop = new(
        "UI_2/blackback",
        root => root.Add<Tint>(tint => tint.Colour = SkiaSharp.SKColors.Black)
    );

    public static ref bool keepDefaultAspect => ref World.Current.Of<GameState>().keepDefaultAspect;
    public static ref bool initiated => ref World.Current.Of<GameState>().initiated;
    public static ref float currentScaleRatio => ref World.Current.Of<GameState>().currentScaleRatio;
    public static ref string[] forceAdjustScaleTargetsPrefixes => ref World.Current.Of<GameState>().forceAdjustScaleTargetsPrefixes;
    bool isThisInstanceAlreadyAdjusted;

    protected override void OnCreated()
    {
        var aspect = World.ScreenSize.X / World.ScreenSize.Y;
        if (!initiated && aspect < MinAspect)
        {
            keepDefaultAspect = false;
            currentScaleRatio = SmallerScale;
        }
        initiated = true;
        Log.Debug($"SCREEN ASPECT RATIO : {aspect}");
        if (keepDefaultAspect)
            return;
        if (!isThisInstanceAlreadyAdjusted && forceAdjustScaleTargetsPrefixes.Any(Object.Name.Contains))
        {
            isThisInstanceAlreadyAdjusted = true;
            Object.LocalScale = new(currentScaleRatio);
            Backdrop.Make(Object).Index = 0;
        }
        Run(HideUnsupported());
    }

    IEnumerator<Wait> HideUnsupported()
    {
        yield return Wait.EndOfFrame;
        if (qz_uifixdata.isTabletRatio && Object.Name == "CanvasForNotSupportedAspects")
            Object.Active = false;
    }
}
