namespace Foothold.Client;

/// <summary>
/// The interface over a replay: the two sides face each other with the score between them, and the playback controls are
/// below.
/// </summary>
public sealed partial class qz_demoui : Component
{
    /// <summary>A setting of the speed button: its text, and the speed of the replay.</summary>
    public sealed record SpeedInfo(string infoText, float actSpeed);

    public SceneObject timeleft = null!;
    public SceneObject enemyDestroyed = null!;
    public SceneObject unitLost = null!;
    public SceneObject replayButtonText = null!;
    public SceneObject pauseButtonimage = null!;
    public SceneObject playButtonimage = null!;
    public Label attackerName = null!;
    public Label attackerLevel = null!;
    public Label defenderName = null!;
    public Label defenderLevel = null!;
    public Label attackerClan = null!;
    public Label defenderClan = null!;

    // The resources left in the base
    public LootGauge defenderGold = null!;
    public LootGauge defenderIron = null!;
    public LootGauge defenderTitanium = null!;
    public LootGauge defenderGas = null!;

    // The resources taken by the attacker
    public LootGauge gainGold = null!;
    public LootGauge gainIron = null!;
    public LootGauge gainTitanium = null!;
    public LootGauge gainGas = null!;

    public Bar attackerExp = null!;
    public Bar defenderExp = null!;
    public Image attackerMedal = null!;
    public Image defenderMedal = null!;
    public SceneObject star1 = null!;
    public SceneObject star2 = null!;
    public SceneObject star3 = null!;
    Bar timeBar = null!;

    public int goldstart;
    public int ironstart;
    public int gasstart;
    public int titaniumstart;
    public int goldGain;
    public int ironGain;
    public int gasGain;
    public int titaniumGain;
    public int currentStar;
    public int currentSpeed;
    public bool isPaused;
    public List<SpeedInfo> siList = [new("x1", 1), new("x2", 2), new("x4", 3.5f)];
    int shownSeconds = -1;

    protected override void OnCreated()
    {
        replayButtonText.Require<Label>().Text = siList[currentSpeed].infoText;
        ShowPaused(false);
    }

    /// <summary>Shows who fights, and what there is to take.</summary>
    public void Show(Json battle, bool attackerIsPlayer)
    {
        TFUtil.SetUiText(attackerName, Markup.Escape(battle["attacker_name"].Text));
        TFUtil.SetUiText(attackerLevel, Markup.Escape(battle["attacker_level"].Text));
        TFUtil.SetUiText(defenderName, Markup.Escape(battle["defender_name"].Text));
        TFUtil.SetUiText(defenderLevel, Markup.Escape(battle["defender_level"].Text));
        InitResources(battle["defenderres_0"].Int, battle["defenderres_1"].Int, battle["defenderres_2"].Int, battle["defenderres_3"].Int);
        var own = UserData.instance!.GetExpLv();
        var progress = qz_playerinfobinder.NextExpPer(own[0], own[1]);
        attackerExp.Value = attackerIsPlayer ? progress : 0;
        defenderExp.Value = attackerIsPlayer ? 0 : progress;
        attackerClan.Object.Active = defenderClan.Object.Active = false;
        attackerMedal.Picture = qz_playerinfobinder.GetExpClassSprite(attackerIsPlayer ? own[0] : battle["attacker_level"].Int);
        defenderMedal.Picture = qz_playerinfobinder.GetExpClassSprite(attackerIsPlayer ? battle["defender_level"].Int : own[0]);
        ShowDestroyed(0);
        ShowLost(0);
        timeleft.Require<Label>().Text = "";
        timeBar.Value = 0;
        shownSeconds = -1;
    }

    public void InitResources(int goldLeft, int ironLeft, int gasLeft, int titaniumLeft)
    {
        goldstart = goldLeft;
        ironstart = ironLeft;
        gasstart = gasLeft;
        titaniumstart = titaniumLeft;
        SetResourcesGain(0, 0, 0, 0);
        currentStar = 0;
        AddStar(0);
        InitReplaySpeed();
        isPaused = false;
        ShowPaused(false);
    }

    public void UpdateResTest()
    {
        Show(defenderGold, gainGold, goldstart, goldGain);
        Show(defenderIron, gainIron, ironstart, ironGain);
        Show(defenderGas, gainGas, gasstart, gasGain);
        Show(defenderTitanium, gainTitanium, titaniumstart, titaniumGain);
    }

    static void Show(LootGauge left, LootGauge gain, int start, int taken)
    {
        var part = start > 0 ? (float)taken / start : 0;
        left.Show(start - taken, start > 0 ? 1 - part : 0);
        gain.Show(taken, part);
    }

    /// <summary>Shows all the loot taken so far.</summary>
    public void SetResourcesGain(int gold, int iron, int gas, int titanium)
    {
        goldGain = gold;
        ironGain = iron;
        gasGain = gas;
        titaniumGain = titanium;
        UpdateResTest();
    }

    public void AddStar(int stars)
    {
        currentStar += stars;
        star1.Active = currentStar >= 1;
        star2.Active = currentStar >= 2;
        star3.Active = currentStar >= 3;
    }

    public void ShowDestroyed(int percent) =>
        enemyDestroyed.Require<Label>().Text = Lang.Get("ui_battle_dest_prcnt_title", TFUtil.NumberFormat(percent));

    public void ShowLost(int count) => unitLost.Require<Label>().Text = Lang.Get("ui_replay_losses", TFUtil.NumberFormat(count));

    /// <summary>Shows the time left, and updates it once a second.</summary>
    public void ShowTime(float now, float end)
    {
        var left = (int)MathF.Ceiling(MathF.Max(0, end - now));
        if (left == shownSeconds)
            return;
        shownSeconds = left;
        timeBar.Value = end > 0 ? MathF.Min(1, now / end) : 1;
        timeleft.Require<Label>().Text = $"{Lang.Get("ui_battle_end_limit_time")} {UI_VillageMenu.MinutesAndSeconds(left)}";
    }

    public void InitReplaySpeed()
    {
        currentSpeed = 0;
        SetSpeed();
    }

    public void ToggleReplaySpeed()
    {
        currentSpeed = (currentSpeed + 1) % siList.Count;
        SetSpeed();
    }

    void SetSpeed()
    {
        replayButtonText.Require<Label>().Text = siList[currentSpeed].infoText;
        Clock.Scale = siList[currentSpeed].actSpeed;
    }

    public void TogglePause()
    {
        isPaused = !isPaused;
        Clock.Scale = isPaused ? 0 : siList[currentSpeed].actSpeed;
        ShowPaused(isPaused);
    }

    /// <summary>Shows what the button will do when it is pressed: continue or pause.</summary>
    void ShowPaused(bool paused)
    {
        pauseButtonimage.Active = !paused;
        playButtonimage.Active = paused;
    }
}
