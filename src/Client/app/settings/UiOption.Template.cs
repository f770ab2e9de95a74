namespace Foothold.Client;

public sealed partial class UiOption
{
    const float GameRowHeight = 84;
    const float Width = 462;

    const string Korea = "KR";

    public static readonly Template Template = new("UI_2/Option Popup", root => root.Add<UiOption>().Build());

    public SceneObject[] graphics = [];
    public SceneObject[] systems = [];
    public SceneObject[] nightPush = [];
    public SceneObject[] bubbles = [];
    public SceneObject[] Layers = [];
    public SceneObject languageLayer = null!;
    public SceneObject languageListContent = null!;
    public SceneObject handlingPersonal = null!;
    public SceneObject gameCenterButton = null!;
    public SceneObject googlePlayButton = null!;
    public SceneObject faceBookButton = null!;
    public SceneObject signInAppleButton = null!;
    public Slider effectSound = null!;
    public Slider bgmSound = null!;
    public Label userName = null!;
    public Label userCode = null!;
    public Label gameVersion = null!;
    public Label languageText = null!;
    public Label gameCenterStatus = null!;
    public Label googlePlayStatus = null!;
    public Label faceBookStatus = null!;
    public Label signInAppleStatus = null!;
    public Button languageBtn = null!;
    public Button nickChanger = null!;
    public Tabs menu = null!;
    Surface languageFlag = null!;

    void Build()
    {
        Object.OnCanvas(Screens.Popups);
        var window = this.Window(Window.Medium, Lang.Get("ui_btn_settings"), Close, strip: Window.TabStrip);
        Layers =
        [
            .. ((string[])["Game", "Account", "Help"]).Select(name => window.Page.Column(12, name: name).Fill(24, 24, 24, 24).Object),
        ];
        BuildGame(Layers[0]);
        BuildAccount(Layers[1]);
        BuildHelp(Layers[2]);
        menu = window.Strip.Tabs(
            ShowPage,
            330,
            (Lang.Get("ui_option_tab_game"), "gear"),
            (Lang.Get("ui_option_tab_account"), "helmet"),
            (Lang.Get("ui_btn_help"), "info")
        );
        BuildLanguageLayer();
    }

    void BuildGame(SceneObject page)
    {
        graphics = Pair(Line(page, "screen", "ui_option_graphics"), "ui_option_high", "ui_option_low", ButtonType.graphic);
        effectSound = Volume(page, "sound", "ui_option_effects");
        bgmSound = Volume(page, "note", "ui_option_music");
        systems = Pair(Line(page, "bell", "ui_option_notices"), "ui_option_on", "ui_option_off", ButtonType.system);
        nightPush = Pair(Line(page, "moon", "ui_option_night"), "ui_option_on", "ui_option_off", ButtonType.night);
        bubbles = Pair(Line(page, "chat", "ui_option_bubbles"), "ui_option_on", "ui_option_off", ButtonType.bubbles);
        languageBtn = Line(page, "globe", "ui_option_language").Button("", Theme.Steel, OpenLanguage).Sized(Width, 72).Named("Language");
        var face = languageBtn.Object[0];
        languageFlag = face.Surface(Recipes.Card(), "Flag").Sized(66, 44);
        languageFlag.IsUpright = true;
        languageText = face.Text("", ButtonFace.Letters(Theme.Steel, Theme.Strong));
    }

    /// <summary>Adds a card with the name of a setting on one side and room for the choices on the other.</summary>
    static Row Line(SceneObject page, string icon, string key)
    {
        var row = page.Surface(Recipes.Card(), key).Height(GameRowHeight).Row(18, new(24, 0)).Fill();
        row.Picture(icon, 54);
        row.Text(Lang.Get(key), Theme.OnPaper(Theme.Strong, Weight.Bold)).Growing();
        return row;
    }

    static Slider Volume(SceneObject page, string icon, string key) => Line(page, icon, key).Slider(0).Sized(Width, 54);

    /// <summary>Adds two buttons side by side, of which only the selected one is highlighted.</summary>
    SceneObject[] Pair(Row line, string first, string second, ButtonType type)
    {
        var buttons = line.Well().Sized(Width, 69).Row(0).Fill(6, 6, 6, 6);
        buttons.Stretches = true;
        return
        [
            .. ((string[])[first, second]).Select(
                (words, value) =>
                {
                    var button = buttons.Put<Button>($"{type} {words[(words.LastIndexOf('_') + 1)..]}").Growing();
                    button.Clicked += () => ChangeValue(type, value);
                    button.Surface(Recipes.Button(Theme.Amber, lip: 6), "Highlight").Fill();
                    button.Text(Lang.Get(words), Theme.OnPaper(Theme.Body, Weight.Heavy), Align.Center).Fill(12, 0, 12, 6);
                    button.Object.Add<Tint>(room => room.Colour = SkiaSharp.SKColors.Transparent);
                    return button.Object;
                }
            ),
        ];
    }

    void BuildAccount(SceneObject page)
    {
        userName = Fact(page, "helmet", "ui_option_name", "ui_btn_change", OpenNickChanger, out nickChanger);
        userCode = Fact(page, "quests", "ui_option_code", "ui_btn_copy", CopyCode, out _);
        page.Heading(Lang.Get("ui_option_accounts"));
        var accounts = page.Row(18).Height(129).Object;
        (gameCenterButton, gameCenterStatus) = Account(accounts, "Game Center", TryGameCenter);
        (googlePlayButton, googlePlayStatus) = Account(accounts, "Google Play", TryGoogleplay);
        (faceBookButton, faceBookStatus) = Account(accounts, "Facebook", TryFacebook);
        (signInAppleButton, signInAppleStatus) = Account(accounts, "Apple", TrySignInApple);
        page.Group("Room").Growing();
        var foot = page.Row(18).Height(90);
        gameVersion = foot.Text("", Theme.Quiet(Theme.Body)).Growing();
        foot.Button(Lang.Get("ui_option_logout"), Theme.Red, Logout).Sized(330, 90);
    }

    static Label Fact(SceneObject page, string icon, string name, string buttonKey, Action clicked, out Button button)
    {
        var row = page.Surface(Recipes.Card(), name).Height(111).Row(18, new(24, 0)).Fill();
        row.Picture(icon, 66);
        var words = row.Column(3).Growing();
        words.Text(Lang.Get(name), Theme.Quiet(Theme.Body));
        var value = words.Text("", Theme.OnPaper(Theme.Heading, Weight.Heavy));
        value.Markup = false;
        button = row.Button(Lang.Get(buttonKey), Theme.Steel, clicked).Sized(270, 78);
        return value;
    }

    static (SceneObject, Label) Account(SceneObject accounts, string name, Action link)
    {
        var column = accounts.Column(6, name: name).Growing();
        column.Button(name, Theme.Steel, link).Height(84);
        return (column.Object, column.Text("", Theme.Quiet(Theme.Body), Align.Center));
    }

    void BuildHelp(SceneObject page)
    {
        Lead("mail", "ui_option_news", OpenNotice);
        Lead("people", "ui_option_community", OpenMainCommunity);
        Lead("chat", "ui_option_feedback", DevelopBtn);
        Lead("flag", "ui_option_film", ShowIntro);
        Lead("quests", "ui_option_terms", OpenTermsAndConditions);
        handlingPersonal = Lead("lock", "ui_option_privacy", OpenHandlePersonal);
        Lead("heart", "ui_option_credits", OpenMakers);
        page.Text(Lang.Get("ui_option_full_screen"), Theme.Quiet(Theme.Body), Align.Center);

        SceneObject Lead(string icon, string key, Action open)
        {
            // The rows share the page: Korean law requires an additional one
            var card = page.Put<CardFace>(key).Growing();
            card.Control = card.Object.Add<Button>(button => button.Clicked += open);
            var row = card.Row(18, new(24, 0)).Fill();
            row.Picture(icon, 54);
            row.Text(Lang.Get(key), Theme.OnPaper(Theme.Strong, Weight.Bold)).Growing();
            row.Picture("next", 42);
            return card.Object;
        }
    }

    void BuildLanguageLayer()
    {
        languageLayer = this.Group("Languages").Object;
        var window = languageLayer.Window(Window.Medium, Lang.Get("ui_option_language"), LeaveLanguages);
        languageListContent = window.Page.Scroll(name: "List").Fill().Object[0];
        languageListContent.Add<Grid>(grid =>
        {
            grid.Cell = new(0, 132);
            grid.Spacing = new(18);
            grid.Columns = 3;
            grid.Padding = new(24);
        });
    }
}
