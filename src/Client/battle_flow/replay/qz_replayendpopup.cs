namespace Foothold.Client;

/// <summary>The window at the end of a replay: both sides and how they fared, and buttons to watch it again or leave.</summary>
public sealed partial class qz_replayendpopup : Component
{
    public static readonly Template Template = new(
        "UI_2/ReplayEndPopup",
        root => root.OnCanvas(Screens.Popups).Add<qz_replayendpopup>().Build()
    )
    {
        Sample = root =>
            root.Require<qz_replayendpopup>()
                .SetData(
                    Json.Parse(
                        """
                        {"attacker_name":"Col. Harper","attacker_level":27,"defender_name":"Oberst Falk","defender_level":31,"defenderres_0":248600,"defenderres_1":131400,"defenderres_2":72900,"defenderres_3":3250,
                        "res_0":178992,"res_1":59130,"res_2":21870,"res_3":325,"destroyedPctg":74,"atk_star_cnt":2,"atk_delta_medal":21,"def_delta_medal":-21,"deadUnit":"[{\"id\":0,\"dead\":18},{\"id\":10,\"dead\":3}]"}
                        """
                    ),
                    true
                ),
    };

    public Json data = Json.NewObject();
    public bool attackerIsMe;
    public Label attackername = null!;
    public Label attackerlevel = null!;
    public Label defendername = null!;
    public Label defenderlevel = null!;
    public Label attackermedal = null!;
    public Label defendermedal = null!;
    public Label destroypctg = null!;
    public Label defender_gold_left = null!;
    public Label defender_iron_left = null!;
    public Label defender_gas_left = null!;
    public Label defender_titanium_left = null!;
    public Label attacker_gold_left = null!;
    public Label attacker_iron_left = null!;
    public Label attacker_gas_left = null!;
    public Label attacker_titanium_left = null!;
    public SceneObject star1 = null!;
    public SceneObject star2 = null!;
    public SceneObject star3 = null!;
    public SceneObject deadUnitGrid = null!;
    public SceneObject winText = null!;
    public SceneObject loseText = null!;
    public SceneObject winImage = null!;
    public SceneObject loseImage = null!;
    SceneObject noLosses = null!;

    public void SetData(Json _data, bool _attackerIsPlayer)
    {
        data = _data;
        attackerIsMe = _attackerIsPlayer;
        // The window is shown later, and then has to be right from its first frame on
        Show();
    }

    protected override void OnStarted() => Clock.Scale = 0;

    void Show()
    {
        ReplayUnitItem.Fill(deadUnitGrid, data["deadUnit"].Text);
        noLosses.Active = deadUnitGrid.Children.Count == 0;
        TFUtil.SetUiText(attackername, Markup.Escape(data["attacker_name"].Text));
        TFUtil.SetUiText(attackerlevel, Markup.Escape(data["attacker_level"].Text));
        TFUtil.SetUiText(defendername, Markup.Escape(data["defender_name"].Text));
        TFUtil.SetUiText(defenderlevel, Markup.Escape(data["defender_level"].Text));
        qz_medalinfo.Show(attackermedal, data.AttackerMedals);
        qz_medalinfo.Show(defendermedal, data.DefenderMedals);
        ShowLoot();
        destroypctg.Text = data["destroyedPctg"].Text + World.Language.PercentSign;
        ShowVerdict();
    }

    void ShowLoot()
    {
        Label[] left = [defender_gold_left, defender_iron_left, defender_gas_left, defender_titanium_left];
        Label[] taken = [attacker_gold_left, attacker_iron_left, attacker_gas_left, attacker_titanium_left];
        for (var type = 0; type < left.Length; type++)
        {
            var loot = data[$"res_{type}"].Int;
            left[type].Text = TFUtil.NumberFormat(data[$"defenderres_{type}"].Int - loot);
            // The report only counts what fitted into the attacker's stores
            var kept = data.Has($"stolen_res_{type}") ? data[$"stolen_res_{type}"].Int : loot;
            taken[type].Text = (kept > 0 ? "+" : "") + TFUtil.NumberFormat(kept);
        }
    }

    void ShowVerdict()
    {
        // Without a report, the recording itself says which missions were completed
        var stars = data.Has("atk_star_cnt") ? data.Stars : CampaignStage.StarsOf(data);
        star1.Active = stars >= 1;
        star2.Active = stars >= 2;
        star3.Active = stars >= 3;
        if (!attackerIsMe)
        {
            // Players who were attacked see the same titles as in their reports
            winText.Require<Label>().Text = Lang.Get("ui_pvp_defense_win_title");
            loseText.Require<Label>().Text = Lang.Get("ui_pvp_defense_lose_title");
        }
        winText.Active = winImage.Active = attackerIsMe == stars > 0;
        loseText.Active = loseImage.Active = !winText.Active;
    }

    public void Replay() => qz_demomanager.ReplayLastSeenReplay();

    public void Exit()
    {
        qz_demomanager.OutDemo();
        Clock.Scale = 1;
        Object.Destroy();
    }
}
