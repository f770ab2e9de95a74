using SkiaSharp;

namespace Foothold.Client;

/// <summary>
/// A row for one battle: its result, the opponent, the loot, the losses, and the buttons to replay or avenge it.
/// </summary>
public sealed partial class qz_replaylistitem : Component
{
    public Json data = Json.NewObject();
    public qz_popupReplayList? mainList;
    public Label infoText = null!;
    public Label medalDelta = null!;
    public Label resultText = null!;
    public Label recordedTimeText = null!;
    public Label targetLevel = null!;
    public Label avenged = null!;
    public Image targetLevelIcon = null!;
    public SceneObject winpanel = null!;
    public SceneObject losepanel = null!;
    public SceneObject destroyed = null!;
    public SceneObject deadUnitGrid = null!;
    public SceneObject revengeButton = null!;
    public SceneObject replayBtn = null!;
    public string winmedalformat = "{0}";
    public string lostmedalformat = "{0}";
    public SceneObject[] res = [];
    public Stars stars = null!;

    public string demoId = "";
    public string demoshardId = "";
    public string demotime = "";
    public double rec_Time;
    public int report_idx;
    public bool attackerIsMe;
    public bool isDownloading;

    /// <summary>Whether the server may still have the replay.</summary>
    public bool isActiveFile => UserData.ServerTime() - rec_Time < RaidRules.ReportSeconds;

    public void SetInfo(Json _info)
    {
        // The row is reused for other battles while the list scrolls
        if (data != _info)
        {
            StopRoutines();
            isDownloading = false;
        }
        data = _info;
        attackerIsMe = !data.Side.Contains('D');
        demoId = $"{data.ReplayId}";
        demoshardId = data["replay_shard_no"].Text;
        demotime = data["reg_date"].Text;
        rec_Time = data["reg_date"].Double;
        report_idx = data.ReportId;
        recordedTimeText.ShowAge(rec_Time);
        replayBtn.Active = data.ReplayId >= 0;
        revengeButton.Active = !attackerIsMe && data.RevengeCount == 0;
        avenged.Object.Active = !attackerIsMe && !revengeButton.Active;
        avenged.Text = Lang.Get(data.IsRevengeLost ? "ui_reports_revenge_lost" : "ui_reports_avenged");
        ShowOpponent();
        ShowResult();
        ShowLoot();
        ShowLosses();
    }

    /// <summary>The prefix that the report uses for the fields of the player's opponent.</summary>
    string OpponentPrefix => attackerIsMe ? "def" : "atk";

    void ShowOpponent()
    {
        TFUtil.SetUiText(infoText, Markup.Escape(data[$"{OpponentPrefix}_nick"].Text));
        targetLevel.Text = Lang.Get("ui_level_sign", data[$"{OpponentPrefix}_lv"].Text);
        targetLevelIcon.Picture = qz_playerinfobinder.GetExpClassSprite(data[$"{OpponentPrefix}_lv"].Int);
    }

    void ShowResult()
    {
        var hasWon = attackerIsMe == data.Stars > 0;
        winpanel.Active = hasWon;
        losepanel.Active = !hasWon;
        var title = (attackerIsMe, hasWon) switch
        {
            (true, true) => "ui_pvp_attack_win_title",
            (true, false) => "ui_pvp_attack_lose_title",
            (false, true) => "ui_pvp_defense_win_title",
            _ => "ui_pvp_defense_lose_title",
        };
        var format = hasWon ? winmedalformat : lostmedalformat;
        var medals = attackerIsMe ? data.AttackerMedals : data.DefenderMedals;
        TFUtil.SetUiText(resultText, Fill(format, Lang.Get(title)));
        qz_medalinfo.Show(medalDelta, medals);
        medalDelta.Text = Fill(format, medalDelta.Text);
        destroyed.Require<Label>().Text = $"{data.DestroyedPercent}{World.Language.PercentSign}";
        stars.Earned = Math.Clamp(data.Stars, 0, 3);
    }

    static string Fill(string format, string value) => format.Replace("{0}", value, StringComparison.Ordinal);

    /// <summary>Shows the attacker's loot, as a gain for a player who attacked and as a loss for one who was attacked.</summary>
    void ShowLoot()
    {
        for (var type = 0; type < res.Length; type++)
        {
            var amount = data[$"stolen_res_{type}"].Int;
            var label = res[type].GetInChildren<Label>(alsoInactive: true).First();
            label.Text = amount < 1 ? "0" : (attackerIsMe ? "+" : "−") + TFUtil.NumberFormat(amount);
            label.Style = label.Style.In(LootColour(amount));
        }
    }

    SKColor LootColour(int amount)
    {
        if (amount < 1)
            return Theme.InkFaint;
        return attackerIsMe ? Theme.Ink : Theme.Bad;
    }

    void ShowLosses()
    {
        var room = attackerIsMe ? WideLossesWidth : LossesWidth;
        deadUnitGrid.Require<Row>().At(900, 18, room, 111);
        ReplayUnitItem.Fill(deadUnitGrid, data.AttackerLosses, room);
    }

    public void Revenge() => UserData.AfterOrders(TakeRevenge, this, withArmy: true);

    void TakeRevenge()
    {
        if (VillageMain.instance!.CheckUnitReword())
        {
            ArmyCheck.Warn(
                "ERR_NOT_ENOUGH_UNIT",
                () =>
                {
                    // The player may have closed the reports meanwhile
                    if (!IsDestroyed && Object.ActiveInTree)
                        Revenge();
                }
            );
            return;
        }
        qz_pvpbattle.s_instance!.EnterRevengeBattle(
            data[$"{OpponentPrefix}_account_idx"].Int,
            data[$"{OpponentPrefix}_user_idx"].Int,
            data[$"{OpponentPrefix}_shard_no"].Int,
            report_idx
        );
    }
}
