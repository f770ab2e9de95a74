namespace Foothold.Client;

/// <summary>The terms of use and the privacy policy: accepted once, and readable at any time.</summary>
public sealed class qz_termsandconditions : Component
{
    const int MaxAttempts = 3;
    const int BlockLines = 5;

    public static readonly Template Template = new(
        "UI_2/TermsAndConditions",
        root => root.OnCanvas(Screens.Popups).Add<qz_termsandconditions>().Build()
    )
    {
        Sample = root => root.Require<qz_termsandconditions>().OpenTextUrl(Talvo.ServerConfigure.TERMS_URL),
    };

    public Layer canvasGroup = null!;
    public SceneObject toastMessage = null!;
    public SceneObject termsWindow1 = null!;
    public SceneObject termsWindow2 = null!;
    public SceneObject bottomMenu = null!;
    public SceneObject closebutton = null!;
    public Toggle toggle1 = null!;
    public Toggle toggle2 = null!;
    public ScrollView scrollRect1 = null!;
    public ScrollView scrollRect2 = null!;
    public bool allComplete;
    public bool isForceOpen;
    public string termsLang = "en";
    public string forceOpenUrl = "";

    SceneObject page = null!;
    Tint shade = null!;

    void Build()
    {
        canvasGroup = Object.GetOrAdd<Layer>();
        var window = this.Window(new(1488, 960), Lang.Get("ui_option_terms"), Close);
        shade = Object.Require<Tint>();
        closebutton = window.CloseButton!.Object;
        var panes = window.Page.Row(18).Fill(24, 24, 24, 141);
        panes.Stretches = true;
        (termsWindow1, scrollRect1) = Pane(panes);
        (termsWindow2, scrollRect2) = Pane(panes);
        var menu = window.Page.Row(24, along: Align.Center).AtBottom(24, 90, 24, 24);
        bottomMenu = menu.Object;
        toggle1 = Consent(menu, "ui_terms_agree");
        toggle2 = Consent(menu, "ui_privacy_agree");
        var toast = this.Surface(Recipes.Toast(Theme.FillGood), "Toast").AnchorAt(.5f, 1, 0, 66, 0, -111);
        toast.AsRow(padding: new(30, 6));
        toast.Text(Lang.Get("ui_terms_thanks"), Theme.OnDark(Theme.Body));
        toastMessage = toast.Object;

        // Hidden until it is clear which of the two texts to show
        page = window.Object;
        page.Active = false;
        shade.Enabled = false;
        toastMessage.Active = false;
    }

    static (SceneObject, ScrollView) Pane(Row panes)
    {
        var well = panes.Well(Theme.PaperHigh).Growing();
        var scroll = well.Scroll().Fill(24, 12, 45, 12);
        scroll.Content.AsColumn();
        // There is no version that reads from right to left
        scroll.Content.Object.GetOrAdd<Layer>().IsUpright = true;
        well.ScrollBar(scroll).AtEnd(12, 15, 12, 12);
        return (well.Object, scroll);
    }

    Toggle Consent(Row menu, string key)
    {
        var row = menu.Row(15);
        var toggle = row.Switch(false);
        row.Text(Lang.Get(key), Theme.OnPaper(Theme.Strong, Weight.Bold));
        // Pressing the words, or the gap before them, does the same as pressing the switch
        row.Object.Add<Tint>(room => room.Colour = SkiaSharp.SKColors.Transparent);
        row.Object.Add<Button>().Clicked += () => ButtonToggle(toggle);
        toggle.Changed += _ =>
        {
            World.Settings.SetInt(toggle == toggle1 ? "terms1_state" : "terms2_state", toggle.IsOn ? 1 : 0);
            ToggleState(toggle);
        };
        return toggle;
    }

    internal string Title
    {
        set => page.Require<Window>().Title.Text = value;
    }

    public void OpenTextUrl(string url)
    {
        isForceOpen = true;
        forceOpenUrl = url;
    }

    public void Close() => Object.Destroy();

    protected override void OnStarted() => Run(Open());

    /// <summary>Hides the loading circle, because the player may accept before the text has arrived.</summary>
    protected override void OnDestroyed() => LoginMng.HideLoadingCircle();

    IEnumerator<Wait> Open()
    {
        termsLang = Lang.langCode == "kr" ? "kr" : "en";
        LoginMng.ShowLoadingCircle();
        if (isForceOpen)
        {
            bottomMenu.Active = false;
            termsWindow2.Active = false;
            termsWindow1.Parent!.Require<Row>().Fill(24, 24, 24, 24);
            if (UI_Manager.inst.OrNull() is { } hud)
                Object.SetParent(hud.popup, keepWorldPlace: false);
            ShowWindow();
            yield return Run(Fetch(forceOpenUrl, scrollRect1));
            LoginMng.HideLoadingCircle();
            yield break;
        }
        closebutton.Active = false;
        var isKorean = termsLang == "kr";
        if (!isKorean)
            World.Settings.SetInt("terms2_state", 1);
        termsWindow2.Active = isKorean;
        toggle2.Object.Parent!.Active = isKorean;
        if (World.Settings.GetInt("terms1_state") == 1 && World.Settings.GetInt("terms2_state") == 1)
        {
            Log.Debug("이미 동의했는데, 다시 띄울 필요 있을까?");
            Object.Destroy();
            LoginMng.HideLoadingCircle();
            yield break;
        }
        if (World.Find("/Main Camera/Canvas") is { } canvas)
            Object.SetParent(canvas, keepWorldPlace: false);
        ShowWindow();
        var terms = Run(Fetch(Talvo.ServerConfigure.TERMS_URL, scrollRect1));
        if (isKorean)
            yield return Run(Fetch(Talvo.ServerConfigure.AGREEMENT_URL, scrollRect2));
        yield return terms;
        LoginMng.HideLoadingCircle();
    }

    void ShowWindow()
    {
        shade.Enabled = true;
        page.Active = true;
    }

    IEnumerator<Wait> Fetch(string address, ScrollView pane)
    {
        // The login's own loading circle is behind this window
        var waiting = PopUp.MakeLoaidng(pane.Object);
        var text = "FAILED TO RETRIEVE TEXT !";
        for (var attempt = 0; attempt < MaxAttempts; attempt++)
        {
            var answer = World.Transfers.Get(
                $"{address}{termsLang}.txt",
                isForceOpen ? WWWHelper.REQ_TIMEOUT_LONG : WWWHelper.REQ_TIMEOUT_SHORT
            );
            yield return Wait.For(answer);
            if (answer is { Error: null, Status: >= 200 and < 300 })
            {
                text = answer.Text;
                break;
            }
            Log.Warning($"개인정보 처리 방침 웹 응답 실패: {answer.Error ?? $"{answer.Status}"}");
        }
        waiting.Destroy();
        GenerateTexts(text, pane, pane.Content.Object);
    }

    /// <summary>Lays out a text in blocks, so that only the visible ones are drawn.</summary>
    public void GenerateTexts(string text, ScrollView scrollView, SceneObject container)
    {
        TFUtil.DestroyChildren(container);
        var lines = text.Split('\n');
        var block = new List<string>();
        for (var i = 0; i < lines.Length; i++)
        {
            block.Add(lines[i].TrimEnd('\r'));
            if (i == lines.Length - 1 || i > 0 && i % BlockLines == 0)
            {
                container.Text(string.Join('\n', block), Theme.OnPaper(Theme.Body), wrap: Wrap.Words);
                block.Clear();
            }
        }
        scrollView.Stop();
    }

    public void ButtonToggle(Toggle toggle)
    {
        if (!allComplete)
            toggle.IsOn = !toggle.IsOn;
    }

    public void ToggleState(Toggle toggle)
    {
        Log.Debug($"ToggleState() {toggle.Object.Name}, {toggle.IsOn}");
        if (toggle == toggle1 && toggle.IsOn)
            ShowThanks();
        CheckToggleResult();
    }

    void ShowThanks()
    {
        toastMessage.Active = true;
        toastMessage.LocalScale = new(0.1f);
        World
            .Tweens.Scale(toastMessage)
            .Stop()
            .To(Vector3.One, 0.15, Ease.OutBack)
            .Then(() => CallAfter(2, () => toastMessage.Active = false));
    }

    public void CheckToggleResult()
    {
        Log.Debug($"CheckToggleResult() toggle1.isOn {toggle1.IsOn} toggle2.isOn {toggle2.IsOn}");
        if (allComplete || !toggle1.IsOn || World.Settings.GetInt("terms2_state") != 1 && !toggle2.IsOn)
            return;
        allComplete = true;
        toggle1.Interactable = toggle2.Interactable = false;
        World.Settings.SetInt("terms1_state", 1);
        World.Settings.SetInt("terms2_state", 1);
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("terms");
        World.Tweens.Alpha(canvasGroup).To(0, 0.4);
        World.Tweens.Scale(Object).To(new(0.9f), 0.4, Ease.InExpo).Then(Object.Destroy);
    }
}
