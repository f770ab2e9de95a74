namespace Foothold.Client;

/// <summary>The list of languages. A change is sent to the server and restarts the game.</summary>
public sealed partial class UiOption
{
    public sealed record LangDefine(DeviceLanguage m_language, Recipe m_nation, string m_text);

    static readonly Template languageEntry = new(
        "UI_2/LanguageItem",
        root =>
        {
            root.Add<Box>();
            root.Surface(Recipes.Card(), "Flag").AnchorAt(0, .5f, 72, 48, 24).IsUpright = true;
            root.Text("", Theme.OnPaper(Theme.Strong, Weight.Bold)).Fill(120, 0, 15, 0);
            root.Picture("check", 51).At(-13.5f, -13.5f, 51, 51);
            root.Add<Button>();
            root.Add<CardFace>(face => face.Control = root.Require<Button>());
        }
    );

    public readonly LangDefine[] m_langDefines =
    [
        .. Languages
            .All.OrderBy(language => language.Device)
            .Select(language => new LangDefine(language.Device, Flags.Of(language.Code), language.Name)),
    ];

    static DeviceLanguage CurrentLanguage => Lang.GetDeviceLanguageEnum(TFUtil.GetOptionData().language);

    void BuildLanguages()
    {
        for (var i = 0; i < m_langDefines.Length; i++)
        {
            var index = i;
            var language = m_langDefines[i];
            var entry = languageEntry.Make(languageListContent);
            entry.Name = "nation btn " + language.m_text;
            entry.Require<Button>().Clicked += () => ChooseLang(index);
            entry[0].Require<Surface>().Recipe = language.m_nation;
            if (language.m_language is DeviceLanguage.Unknown or DeviceLanguage.Arabic)
                TFUtil.SetUiText(entry[1].Require<Label>(), language.m_text, true, true);
            else
                entry[1].Require<Label>().Text = language.m_text;
        }
    }

    public LangDefine? GetLanguageDefine(string code) =>
        Array.Find(m_langDefines, one => one.m_language == Lang.GetDeviceLanguageEnum(code));

    void ShowLanguage()
    {
        if (GetLanguageDefine(TFUtil.GetOptionData().language) is not { } now)
            return;
        languageFlag.Recipe = now.m_nation;
        TFUtil.SetUiText(languageText, now.m_text);
        for (var i = 0; i < m_langDefines.Length; i++)
            languageListContent[i][2].Active = m_langDefines[i] == now;
    }

    public void OpenLanguage()
    {
        languageLayer.Active = true;
        GetControl().Push(CloseLanauage);
    }

    public void CloseLanauage() => languageLayer.Active = false;

    void LeaveLanguages()
    {
        // The back button no longer needs this step
        GetControl().TryPop(out _);
        CloseLanauage();
    }

    public void ChooseLang(int index)
    {
        var language = m_langDefines[index].m_language;
        if (language == CurrentLanguage)
            return;
        PopUp.ShowPopUp(
            1,
            Lang.Get("ui_option_pop_changelang_desc"),
            () =>
            {
                // Until the game restarts, another click must not choose another language
                LeaveLanguages();
                WWWHelper.PostQueue(
                    "User/ChangeLanguage",
                    new() { ["language"] = Lang.GetLanguageCodeFromDevice(language) },
                    answer =>
                    {
                        if (answer.data.Has("language"))
                            WWWHelper.RestartAtHome();
                    }
                );
            }
        );
    }
}
