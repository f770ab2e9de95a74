namespace Foothold.Client;

/// <summary>The half minute in which the player looks at a base and decides to attack it or to look for another one.</summary>
public sealed partial class qz_pvpbattle
{
    const double PreviewSeconds = 30;
    const double LateSeconds = 5;

    public double battleStartTimeLeft;
    public double battleTimeViewEndClientTime;

    /// <summary>Whether the preview's timer is running.</summary>
    public bool shouldCheckTimer;

    /// <summary>The interface of the preview.</summary>
    public SceneObject battleInfo = null!;

    /// <summary>The interface that replaces the preview's once the battle begins.</summary>
    public SceneObject fightInfo = null!;

    /// <summary>The button that looks for another base.</summary>
    public Button findButton = null!;

    /// <summary>The button that attacks this base.</summary>
    public Button battleButton = null!;

    public Label battleStartTimerText = null!;
    public Label pvpCost = null!;
    public Label[] prizes = [];
    public qz_medalinfo medals = null!;
    int lastSecond;

    static void ShowMedals(string win, string lose)
    {
        if (s_instance.OrNull()?.medals is not { } medals)
            return;
        medals.Object.Active = true;
        medals.earnMedal.Text = "+" + win;
        medals.loseMedal.Text = lose;
    }

    /// <summary>Begins the preview: shows what there is to win, and starts the timer.</summary>
    public void Entered()
    {
        ShowPrizes();
        battleStartTimeLeft = PreviewSeconds;
        battleTimeViewEndClientTime = UserData.ServerTime() + PreviewSeconds;
        shouldCheckTimer = true;
        lastSecond = 0;
    }

    void ShowPrizes()
    {
        battleStartTimerText.Text = UI_VillageMenu.Sec2Min((int)PreviewSeconds);
        battleStartTimerText.Style = battleStartTimerText.Style.In(Theme.White);
        var left = qz_battleresource.currentStageResource!.Left;
        for (var i = 0; i < prizes.Length; i++)
            prizes[i].Text = TFUtil.NumberFormat(left[i]);
        pvpCost.ShowPrice(Cost, 0);
        ShowPreview(true);
    }

    /// <summary>Counts down by the server's clock, so that putting the game in the background doesn't buy more time.</summary>
    protected override void OnFrame()
    {
        // Players whose session has expired while they were away can only sign in again
        if (!shouldCheckTimer || VillageCamera.instance is { isLogout: true })
            return;
        battleStartTimeLeft = battleTimeViewEndClientTime - UserData.ServerTime();
        if (battleStartTimeLeft <= 0)
        {
            StartFoundPVPBattle();
            return;
        }
        battleStartTimerText.Text = UI_VillageMenu.Sec2Min((int)battleStartTimeLeft);
        var isLate = battleStartTimeLeft <= LateSeconds;
        battleStartTimerText.Style = battleStartTimerText.Style.In(isLate ? Theme.BadOnDark : Theme.White);
        if (!isLate || lastSecond == (int)battleStartTimeLeft + 1)
            return;
        lastSecond = (int)battleStartTimeLeft + 1;
        SoundMng.Play("clock.last");
    }

    void ShowPreview(bool isShown)
    {
        battleInfo.Active = isShown;
        fightInfo.Active = !isShown;
    }

    void StopPreview()
    {
        battleStartTimeLeft = 0;
        shouldCheckTimer = false;
        if (battleInfo.Exists())
            ShowPreview(false);
        if (medals.Exists())
            medals.Object.Active = false;
    }
}
