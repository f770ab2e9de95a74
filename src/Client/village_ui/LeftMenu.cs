namespace Foothold.Client;

/// <summary>Mail, goals, leagues and chat, on the left of the village.</summary>
public sealed partial class LeftMenu : Component
{
    const double AlarmSeconds = 5;

    public static LeftMenu? _instance => World.The<LeftMenu>();
    public static LeftMenu? instance => _instance.OrNull();

    public Button chat = null!;
    public Badge chatNews = null!;
    public Badge questNum = null!;
    public Badge replayLogNum = null!;
    public Badge mailCounts = null!;
    public SceneObject questAlram = null!;
    public SceneObject googleplayUIButton = null!;

    /// <summary>How many rewards were waiting at the last check.</summary>
    int beforeQuestCount;

    public static LeftMenu Put(Component parent)
    {
        var column = parent.Column(12, name: "LeftMenu").At(24, 174, 90, 0);
        var menu = column.Object.Add<LeftMenu>();
        menu.mailCounts = column.IconButton("mail", "", Theme.Steel, menu.Clan).Hint("ui_btn_mail").Height(90).Badge();
        var quests = column.IconButton("quests", "", Theme.Steel, menu.Quest).Hint("ui_btn_goals").Height(90);
        menu.questNum = quests.Badge();
        menu.questAlram = quests.Picture("star", 48).AnchorAt(0, 1, 48, 48, -9, 9).IgnoreLayout().Object;
        menu.replayLogNum = column.IconButton("target", "", Theme.Steel, menu.BattleLog).Hint("ui_btn_reports").Height(90).Badge();
        menu.AddLeague(column);
        menu.chat = column.IconButton("chat", "", Theme.Steel, menu.Chat).Hint("ui_btn_chat").Height(90);
        menu.chatNews = menu.chat.Badge();
        menu.googleplayUIButton = column.IconButton("medal", "", Theme.Steel, menu.OpenGoogleplayUI).Hint("ui_btn_goals").Height(90).Object;
        return menu;
    }

    protected override void OnCreated()
    {
        questAlram.Active = googleplayUIButton.Active = false;
        this.Shows(() => ShowQuests(UserData.instance!.CheckAchievementReward()), "achieve_his", "achieve_rwd");
        this.Shows(() => SetMailCounts(UserData.instance!.GetGiftCount()), "gift_count", UserData.FewerLetters);
    }

    protected override void OnStarted()
    {
        replayLogNum.Count(UserData.defenceLog?.Count ?? 0);
        SetMailCounts(UserData.instance!.GetGiftCount());
        CheckActivateGoogleplayButton();
    }

    public void SetMailCounts(int counts) => mailCounts.Count(counts);

    /// <summary>Shows how many rewards are waiting. If their number has changed, a star appears for a moment.</summary>
    internal void ShowQuests(int waiting)
    {
        if (waiting <= 0)
        {
            ShowQuestNum(0);
            HideArlam();
        }
        else if (waiting != beforeQuestCount)
        {
            ShowQuestAlram();
            ShowQuestNum(waiting);
        }
        beforeQuestCount = waiting;
    }

    public void ShowQuestNum(int num)
    {
        questNum.Count(num);
        if (num > 0)
            Drop(questNum.Object);
    }

    public void ShowQuestAlram()
    {
        questAlram.Active = true;
        Drop(questAlram);
        CallAfter(AlarmSeconds, HideArlam);
    }

    void Drop(SceneObject target) => World.Tweens.Scale(target).From(new(2), 0.3, Ease.OutBounce);

    public void HideArlam() => questAlram.Active = false;

    public void CheckActivateGoogleplayButton() =>
        googleplayUIButton.Active =
            qz_socialhandler.Instance?.IsGoogleplayAuthenticated() == true
            && !qz_tutorialmanager.isTutorialRunning
            && !qz_tutorialmanager.playIntro;

    public void OpenGoogleplayUI() => qz_socialhandler.Instance?.CheckAchieve();

    public void Quest() => UI_Manager.inst!.Open("UI_2/PopupAchievement_tr");

    public void Chat() => UI_Manager.inst!.Open(UI_Community.IsPreferred ? "UI/Final/CommunityUI_Tabs" : "UI/Final/CommunityUI");

    /// <summary>Opens the mail, which also contains messages from clans.</summary>
    public void Clan() => UI_Manager.inst!.Open("UI/Final/MailBox");

    /// <summary>
    /// Opens the battle reports: the attacks on the player if there are new ones, otherwise the player's own attacks.
    /// </summary>
    public void BattleLog() => VillageMain.instance!.ShowReplayList(replayLogNum.Text.Length == 0);

    public void OpenShop() => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.SHOP);

    public void ShopRuby() => TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.DIA);

    public void ShopWalker() => TFGrid.instance!.OpenPopupPackageShop(UiShop.Builders);

    public void ShowShieldInfo() => UI_Manager.inst!.Open("UI/Final/ShieldInfo0209");
}
