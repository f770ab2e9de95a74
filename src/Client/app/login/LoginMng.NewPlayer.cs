namespace Foothold.Client;

/// <summary>The first steps of new players: the film, the terms, a nation and a name.</summary>
public sealed partial class LoginMng
{
    public SceneObject popUp = null!;
    public SceneObject nickSetter = null!;
    public int chooseType;
    public TextField nickEntered = null!;
    public Label nickChecker = null!;
    public double loadingStartTime;

    void BeginNewPlayer()
    {
        fileCheckText.Active = false;
        listDown.Text = "";
        SoundMng.inst.OrNull()?.StopBgm();
        qz_socialhandler.Instance?.SendAnalytics("new_player_intro");
        qz_bundlemanager
            .GetSafePrefab("UI_2/Videoplayer")!
            .Make<Talvo.VideoPlayer>()
            .PlayVideo(
                "intro.mp4",
                () =>
                {
                    SelectPopUp();
                    qz_bundlemanager.GetSafePrefab("UI_2/TermsAndConditions")!.Make();
                    PlayMusic();
                },
                isSkippable: true
            );
    }

    public void SelectPopUp()
    {
        popUp.Active = true;
        ChoiceNational(1);
    }

    public void ChoiceNational(int type)
    {
        if (type is 1 or 2)
            chooseType = type;
    }

    public void OnClickSelectNation()
    {
        chooseType = qz_selectnational.currentSelectedNation;
        if (chooseType == 0)
        {
            PopUp.ShowAlert(Lang.Get("국가를 선택해주세요."));
            return;
        }
        nickSetter.Active = true;
        nickEntered.Text = "";
        nickChecker.Text = "";
        nickEntered.Focus();
    }

    public void NickOK()
    {
        if (nickCheck())
            SelectNational(chooseType);
    }

    public void NickCancel()
    {
        nickSetter.Active = false;
        nickEntered.Text = "";
    }

    public bool nickCheck()
    {
        if (Lang.FaultOfNickname(nickEntered.Text) is { } fault)
        {
            TFUtil.SetUiText(nickChecker, Lang.Get(fault));
            nickEntered.Focus();
            return false;
        }
        nickChecker.Text = "";
        qz_socialhandler.Instance?.AdbrixOneTimeExperiences("InputNick_Success");
        return true;
    }

    public void SelectNational(int nation) => SendLogin(nation == 1 ? "U" : "G", nickEntered.Text.Trim());
}
