using System.Globalization;

namespace Foothold.Client;

/// <summary>The battle's clock, the retreat, and the way home.</summary>
public sealed partial class UI_VillageMenu
{
    public bool isSceneLoading;
    public bool isReplay;
    public Routine? timerCoroutine;
    public float remainTime;
    const int LastSeconds = 10;
    double timerStart;

    /// <summary>The second that was beaten last.</summary>
    int hurried;

    /// <summary>Their people, by the squad's place in the deck. They are made before the battle begins.</summary>
    public readonly Dictionary<int, PoolManager> poolUnits = [];

    /// <summary>Lies under those who listen to the next order.</summary>
    public Template? targetMark = BattleMarks.Chosen;
    internal BattleHud? fight;

    public void SetDropIconsNew()
    {
        poolUnits.Clear();
        TFUtil.DestroyChildren(UGUILandGrid);
        TFUtil.DestroyChildren(UGUIAirGrid);
        DropUnitButton.Forget();
        foreach (var stack in Squads())
        {
            var slot = stack["idx"].Int;
            var isAir = stack["isAir"].Bool;
            var button = qz_bundlemanager
                .GetSafePrefab("UI/Final/Drop Unit Button")!
                .Make<DropUnitButton>(isAir ? UGUIAirGrid : UGUILandGrid);
            var holder = ud.MyUnitHolderNew(stack);
            button.Init(holder);
            if (TFGrid.GetUnitPrefab(holder.unitSpecId) is { } template)
                (poolUnits[slot] = new()).InitPool(template, holder.count, UnitBattle.unitContainner!, false);
        }
    }

    /// <summary>Who goes into battle: the army, or in the very first battle those whom its story has.</summary>
    IEnumerable<Json> Squads()
    {
        var deck = ud.GetUnitDeck();
        foreach (
            var (id, count, slot, level) in qz_tutorialmanager.playIntro
                ? ud.GetBarrackData()
                    .Select(squad => (squad["holding_unit_id"].Int, squad["holding_units"].Int, squad["bd_idx"].Int, squad["act_lv"].Int))
                : Enumerable.Range(1, 10).Select(slot => (deck[$"id{slot}"].Int, deck[$"n{slot}"].Int, slot, 0))
        )
        {
            if (count <= 0)
                continue;
            var stack = Json.NewObject();
            stack["id"] = id;
            stack["num"] = count;
            stack["idx"] = slot;
            stack["isAir"] = SpecUnit.GetSpecWithId(id).parachute != 0;
            stack["act_lv"] = level;
            yield return stack;
        }
    }

    /// <summary>Everybody who is ashore listens to the next order.</summary>
    public static void ClickAllBtn() => DropUnitButton.ActivateAllControl();

    /// <summary>One line over the bars: what the next tap does. Without words it is gone.</summary>
    public static void ShowHint(string icon, string words)
    {
        if (instance.OrNone()?.fight is not { } fight)
            return;
        fight.Hint.Active = words.Length > 0;
        fight.HintIcon.Picture = icon;
        fight.HintWords.Text = words;
    }

    public void UnitButtonLayerShowHide(bool show) => UnitButtonLayer.Active = show;

    public void StartTimer(float seconds)
    {
        timerLabel.Active = true;
        remainTime = seconds;
        timerStart = UserData.ServerTime();
        StopTimer();
        timerCoroutine = Run(Count());
    }

    public void StopTimer()
    {
        timerCoroutine?.Stop();
        Calm();
    }

    /// <summary>Seconds on the battle's clock.</summary>
    public double TimeLeft => remainTime - (UserData.ServerTime() - timerStart);

    IEnumerator<Wait> Count()
    {
        timerLabelText.Text = Sec2Min((int)remainTime);
        yield return Wait.Seconds(2);
        for (timerStart = UserData.ServerTime(); ; )
        {
            yield return Wait.Seconds(0.5);
            // Nobody loses time by listening
            if (qz_tutorialmanager.isTutorialRunning)
                timerStart = UserData.ServerTime();
            var remain = TimeLeft;
            timerLabelText.Text = remain > 0 ? Sec2Min((int)remain) : "00";
            Hurry((int)Math.Ceiling(remain));
            if (remain > 0 || qz_tutorialmanager.playIntro || qz_tutorialmanager.isTutorialRunning)
                continue;
            BattleCourse.Now.battleGameOver = true;
            BattleCourse.Now.timeEnd = true;
            ShowResultPopup();
            yield break;
        }
    }

    /// <summary>The last seconds: a red clock, a red glow that breathes, and a beat for each.</summary>
    void Hurry(int left)
    {
        if (left > LastSeconds || left == hurried || fight is null)
            return;
        if (hurried == 0 && left > 0)
        {
            timerLabelText.Style = timerLabelText.Style.In(Look.BadOnDark);
            fight.Alarm.Active = true;
            World.Tweens.Alpha(fight.Alarm.GetOrAdd<Layer>()).Stop().From(.25f, .5).Repeat(Loop.YoYo);
            // Whoever is still busy out there needs to see the field
            if (qz_battleresource.instance.OrNone()?.missionStatus is { Active: true })
                qz_battleresource.instance!.ToggleOrders();
        }
        hurried = left;
        SoundMng.inst.OrNone()?.Effect(World.Sounds.Find(left > 0 ? "clock.last" : "clock.end"), 0, 100);
    }

    void Calm()
    {
        hurried = 0;
        timerLabelText.Style = timerLabelText.Style.In(Look.White);
        if (fight is not null)
            fight.Alarm.Active = false;
    }

    public static string Sec2Min(int seconds) =>
        seconds < 60
            ? seconds.ToString("D2", CultureInfo.InvariantCulture)
            : string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:D2}");

    /// <summary>The player wants to leave the field.</summary>
    public void ExitBattle()
    {
        if (
            isSceneLoading
            || BattleCourse.Now is { isRetreat: true } or { battleGameOver: true } or { isShowPopUp: true }
            || VillageMain.nowLoading
        )
            return;
        if (qz_pvpbattle.IsAhead)
        {
            // The server has been asked to begin, or for another base: what it answers would find the player at home
            if (qz_pvpbattle.s_instance is not { shouldCheckTimer: true })
                return;
            StopTimer();
            qz_pvpbattle.Exited();
            DoExitBattle(null);
            return;
        }
        VillageMain.uiCommon!.ShowDial(null, Lang.Get("ui_battle_retreat_text_explain"), ExitUnit, null);
    }

    /// <summary>With nobody left out there the battle is over; otherwise the troops withdraw first.</summary>
    public static void ExitUnit()
    {
        BattleCourse.Now.isRetreat = true;
        if (UnitBattle.unitList.Count == 0 && !qz_tutorialmanager.playIntro)
        {
            ShowResultPopup();
            return;
        }
        // Nobody lands any more
        BattleCourse.Now.Hand.PutDown();
        ShowHint("boat", Lang.Get("ui_battle_retreating"));
    }

    public void DoExitBattle(Action? completion)
    {
        Clock.Scale = 1;
        if (TFGrid.gridMyVill)
            completion?.Invoke();
        else
            GoHome(completion);
    }

    /// <summary>From a recorded battle: the list of all of them opens again.</summary>
    public void DemoExit(Action? completion)
    {
        isReplay = true;
        Clock.Scale = 1;
        GoHome(completion);
    }

    void GoHome(Action? completion) =>
        UICommon.ShowLoadingBlock(
            () =>
            {
                isSceneLoading = true;
                qz_tutorialmanager.instance.OrNone()?.EmptyReusableKey();
                qz_playerinfobinder._instance.OrNone()?.SetAsPlayerName();
                VillageMain.instance!.LevelChangePrepare();
                VillageMain.instance.LoadVillage(
                    "MyVillage",
                    true,
                    () =>
                    {
                        VillageMain.instance.ReadyToStartGame();
                        completion?.Invoke();
                        isSceneLoading = false;
                    },
                    false,
                    false
                );
            },
            1,
            false
        );
}
