namespace Foothold.Client;

/// <summary>
/// The launch scene. The game also returns here when it can't continue, so it clears all traces of the last session.
/// </summary>
public sealed partial class GameIntro : Component
{
    sealed class GameState
    {
        public string s_forceInstallLanguage = "";
        public string s_fallbackLanguage = "en";
    }

    const double LogoSeconds = 0.5;

    public static GameIntro? s_instance => World.The<GameIntro>();

    /// <summary>The language for players who have never chosen one; empty to use the device's.</summary>
    public static ref string s_forceInstallLanguage => ref World.Current.Of<GameState>().s_forceInstallLanguage;

    /// <summary>The language for devices whose own language the game doesn't have.</summary>
    public static ref string s_fallbackLanguage => ref World.Current.Of<GameState>().s_fallbackLanguage;

    public string m_fallbackLanguage = "en";
    public string m_forceInstallLanguage = "";

    /// <summary>Whether to ask for the language before anything else, as regional editions do.</summary>
    public bool m_checkSelectLanguage;

    public static void Build()
    {
        var screen = new SceneObject("Canvas").OnCanvas(Screens.Hud);
        screen.Tint(Theme.SlateDeep);
        Title.Put(screen).Fill(top: 300);
        screen.Add<GameIntro>(intro => intro.m_checkSelectLanguage = Talvo.ServerConfigure.s_isMenaMarket);
    }

    protected override void OnCreated()
    {
        if (m_fallbackLanguage.Length > 0)
            s_fallbackLanguage = m_fallbackLanguage;
        if (m_forceInstallLanguage.Length > 0)
            s_forceInstallLanguage = m_forceInstallLanguage;
        UserData.ResetQueue();
    }

    protected override void OnStarted()
    {
        Clock.Scale = 1;
        foreach (
            var leftover in (Component?[])
                [qz_bundlemanager.Instance, VillageMain.instance, UI_Manager.inst, World.All<SceneMng>(alsoInactive: true).FirstOrDefault()]
        )
            leftover.OrNull()?.Object.Destroy();
        VillageCamera.instance.OrNull()?.cameraPivot.Destroy();
        Session.Begin();
        FirstTexts.Read();
        Run(waitFrame());
    }

    IEnumerator<Wait> waitFrame()
    {
        yield return Wait.Seconds(0.01);
        qz_socialhandler.AdbrixInit();
        if (m_checkSelectLanguage)
        {
            var choice = World.Settings.GetInt(UI_SelectInitLanguage.SettingName(World), -1);
            if (choice < 0 || choice >= UI_SelectInitLanguage.m_selectionLangStrArr.Length)
            {
                UI_SelectInitLanguage.Template.Make();
                yield break;
            }
            UI_SelectInitLanguage.SetInitFallbackLanguage(choice);
        }
        yield return Run(ShowLogo());
    }

    IEnumerator<Wait> ShowLogo()
    {
        yield return Wait.Seconds(LogoSeconds);
        World.Scenes.Load("Login");
    }
}
