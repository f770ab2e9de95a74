namespace Foothold.Client;

/// <summary>Where parts come from beside the market: the factory makes some, the freighter finds some, and every star pays some.</summary>
static class PartsWays
{
    const int Stages = 15;

    static readonly string[] stars = ["mission_a", "mission_b", "mission_c"];

    extension(Row keys)
    {
        /// <summary>A key that leads to one of them.</summary>
        public Button Way(string icon, string words, Action go) =>
            keys.IconKey(icon, Lang.Get(words), Look.Field, go, Look.Body).Growing().High(150);
    }

    /// <summary>The factory opens with the part.</summary>
    public static void Make(int part)
    {
        if (Requirement.Find(SpecBuilding.exType.PRT) is not null)
            UI_Manager.inst!.Open<qz_popuparmory>("UI New/PopupArmory_t")!.Prefer(part);
    }

    public static void Sail()
    {
        if (Requirement.Find(SpecBuilding.exType.TRD) is { } dock)
            UI_Manager.inst!.Open<UI_Explore>("UI_2/UiExplorePopUp")!.Init(dock);
    }

    /// <summary>To the campaigns, and says which star there pays what is wanted.</summary>
    public static void Fight(string wanted)
    {
        TFGrid.instance!.CloseWindows();
        UI_Manager.inst!.ShowPve();
        UI_PopupBattle.instance.OrNone()?.InitWithCampaginSelect();
        if (NextStar(wanted) is { } star)
            UI_VillageMenu.SayOverWindows(Lang.Get("ui_parts_next_star", Lang.Get(star.Stage), TFUtil.NumberFormat(star.Count)));
    }

    /// <summary>The first star within reach that pays them: where it is to be won, and how many it brings.</summary>
    /// <param name="wanted">What is looked for: "PS" or "SK", and its number.</param>
    static (string Stage, int Count)? NextStar(string wanted)
    {
        foreach (var stage in qz_pvedata.GetAllStory().Keys.SelectMany(OpenStages))
            for (var star = 0; star < stars.Length; star++)
                if (stage.s_pts_id[star] == wanted && !HasWon(stage.id, stars[star]))
                    return (stage.desc, stage.s_pts_n[star]);
        return null;
    }

    /// <summary>Each stage opens with the one before it.</summary>
    static IEnumerable<qz_pvedata.PVEStageSpec> OpenStages(string campaign) =>
        Enumerable
            .Range(1, Stages)
            .Select(number => qz_pvedata.GetStageSpec($"{campaign}{number:000}"))
            .TakeWhile(stage => stage is not null && (stage.need_clear_stage == "0" || HasWon(stage.need_clear_stage, "clear_yn")))
            .OfType<qz_pvedata.PVEStageSpec>();

    static bool HasWon(string stage, string what) => UserData.instance!.GetPveStageData(stage)?[what].Text.Contains('Y') == true;
}
