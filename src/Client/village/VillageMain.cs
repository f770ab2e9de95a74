namespace Foothold.Client;

/// <summary>The village managers. They come with the first village and stay for the rest of the run.</summary>
public sealed partial class VillageMain : Component
{
    public static VillageMain? instance;
    public static Res? res;
    public static UICommon? uiCommon;
    public static bool nowLoading;
    public static bool DEV_underDevMode;

    public UiSkillPopUpUpgrade? upu;
}
