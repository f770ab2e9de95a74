using System.Collections.Frozen;
using System.Globalization;
using SkiaSharp;

namespace Foothold.Client;

/// <summary>Changes scenes, covered by a painting. This object stays until the game restarts.</summary>
public sealed partial class SceneMng : Component
{
    public delegate void onCompleteDele();

    static readonly string[] tip =
    [
        .. Enumerable.Range(1, 24).Select(i => $"ui_loading_battle_tip_{i}"),
        .. Enumerable.Range(1, 20).Select(i => $"ui_loading_manage_tip_{i}"),
    ];

    /// <summary>Tips that only make sense for players who have a certain building.</summary>
    static readonly FrozenDictionary<string, SpecBuilding.exType> tipNeeds = new Dictionary<string, SpecBuilding.exType>
    {
        ["ui_loading_manage_tip_9"] = SpecBuilding.exType.TRD,
        ["ui_loading_manage_tip_10"] = SpecBuilding.exType.SCB,
    }.ToFrozenDictionary();

    /// <summary>The paintings for players of Galdria. Where one side attacks, it is theirs.</summary>
    static readonly string[] galdrianPictures = ["loading-1-g", "loading-2", "loading-4-g", "loading-6"];

    static SceneMng? instance => World.The<SceneMng>();

    /// <summary>How opaque the painting is.</summary>
    public float alpha;

    /// <summary>How many seconds the painting stays before the next scene is loaded.</summary>
    public float waitSec;

    /// <summary>Whether the cover shows the radar that looks for an opponent.</summary>
    public bool isPvp;
    public LoadingUi loading = null!;

    /// <summary>Whether the cover still hides what is behind it. Clicks don't get through either.</summary>
    public bool Covers => loading.Object.Active && loading.Curtain.Touchable;

    Routine? changing;
    PvPSearch pvpRadar = null!;
    Layer pvpRadarCover = null!;
    bool isPushEventsAssigned;

    public static SceneMng Instance => instance.OrNull() ?? new SceneObject("SceneMng").Add<SceneMng>();

    protected override void OnCreated()
    {
        Object.Persist();
        loading = LoadingUi.Template.Make<LoadingUi>(Object);
        pvpRadar = PvPSearch.Template.Make<PvPSearch>(loading.Object);
        pvpRadarCover = pvpRadar.Object.Add<Layer>();
        pvpRadar.Object.Active = false;
        BgSetting();
        Show(cover: false, details: false);
    }

    public void BgSetting()
    {
        TFUtil.SetUiText(loading.TipText, Lang.Get(AnyTip(World)));
        if (SoundMng.inst.OrNull()?.bg_image is { Length: > 0 } pictures)
            loading.Background.Picture = World.CosmeticDice.Pick(Nations.IsGaldria ? galdrianPictures : pictures);
    }

    /// <summary>Returns the key of a random tip that makes sense to the player.</summary>
    internal static string AnyTip(World world) => world.CosmeticDice.Pick([.. tip.Where(IsTipUseful)]);

    static bool IsTipUseful(string key)
    {
        if (!tipNeeds.TryGetValue(key, out var building))
            return true;
        return UserData.instance.OrNull() is { data: not null } user && user.GetRefId(building) > 0;
    }

    public void GoScene(string scene, bool prog, float alpha)
    {
        this.alpha = alpha;
        Begin(GoLoading(scene, prog));
    }

    /// <summary>Starts covering or uncovering the scene. This cancels any earlier change that is still under way.</summary>
    void Begin(IEnumerator<Wait> steps)
    {
        changing?.Stop();
        changing = Run(steps);
    }

    IEnumerator<Wait> GoLoading(string scene, bool prog)
    {
        loading.Object.Active = true;
        loading.Tip.Active = true;
        waitSec = alpha == 0 ? 1 : 0;
        Fade(1);
        while (alpha < 1)
        {
            yield return Wait.Frame;
            Fade(1);
        }
        loading.Progress.Active |= prog;
        yield return Wait.RealSeconds(waitSec);
        var load = World.Scenes.LoadAsync(scene);
        load.MayShow = false;
        while (!load.IsReady)
        {
            if (prog)
            {
                var percent = (int)MathF.Round(load.Progress * 100, MidpointRounding.ToEven);
                loading.Slider.Value = percent / 100f;
                loading.Percent.Text = $"{percent} %";
            }
            yield return Wait.EndOfFrame;
        }
        loading.Slider.Value = 1;
        loading.Percent.Text = "100 %";
        load.MayShow = true;
        yield return load;
    }

    public void GoSceneAsync(string scenename, onCompleteDele complete) => World.Scenes.LoadAsync(scenename).Done += () => complete();

    /// <summary>Covers everything at once.</summary>
    /// <param name="pvp">Whether to show the radar that looks for an opponent.</param>
    public void ShowLoadingUi(bool pvp)
    {
        changing?.Stop();
        isPvp = pvp;
        loading.Slider.Value = 0;
        loading.Percent.Text = "0 %";
        alpha = 1;
        loading.Curtain.Alpha = 1;
        loading.Curtain.Touchable = pvpRadarCover.Touchable = true;
        Show(cover: true, details: true);
        ShowRadar(pvp);
    }

    void ShowRadar(bool isShown)
    {
        pvpRadar.Object.Active = isShown;
        pvpRadar.StopRadar();
        if (!isShown)
            return;
        PvpImageAlpha(SKColors.White);
        pvpRadar.Init();
    }

    public void HideLoadingUi(onCompleteDele? complete) => Begin(HideLoadingUiCrt(complete));

    IEnumerator<Wait> HideLoadingUiCrt(onCompleteDele? complete)
    {
        loading.Tip.Active = false;
        loading.Progress.Active = false;
        alpha = 1;
        Fade(0);
        while (alpha > 0)
        {
            yield return Wait.Frame;
            Fade(0);
        }
        loading.Object.Active = false;
        complete?.Invoke();
        BgSetting();
        ShowRadar(false);
    }

    /// <summary>
    /// Brings the painting closer to this opacity. In real time, because the battle's result pauses game time.
    /// </summary>
    void Fade(int goal)
    {
        var step = Clock.RealFrameTime;
        alpha = Math.Clamp(goal, alpha - step, alpha + step);
        loading.Curtain.Alpha = alpha;
        // While it disappears, players press what they already see more of
        loading.Curtain.Touchable = pvpRadarCover.Touchable = goal > 0 || alpha > 0.5f;
        if (isPvp)
            PvpImageAlpha(SKColors.White.Fade(alpha));
    }

    void Show(bool cover, bool details)
    {
        loading.Object.Active = cover;
        loading.Tip.Active = details;
        loading.Progress.Active = details;
    }

    public void SetSliderPer(float per, string msg)
    {
        loading.Slider.Value = per;
        TFUtil.SetUiText(loading.Percent, string.Create(CultureInfo.InvariantCulture, $"{msg}  {MathF.Ceiling(per * 100)} %"));
    }

    /// <summary>Fades all parts of the radar together.</summary>
    public void PvpImageAlpha(SKColor colour) => pvpRadarCover.Alpha = colour.Alpha / 255f;

    public void InitPushNotification()
    {
        if (isPushEventsAssigned)
            return;
        isPushEventsAssigned = true;
        qz_socialhandler.Instance?.RetrieveIOSPushToken();
    }
}
