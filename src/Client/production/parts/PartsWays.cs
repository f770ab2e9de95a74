using System.Globalization;

namespace Foothold.Client;

/// <summary>Where parts come from beside the market: the factory makes some, the freighter finds some, and every star pays some.</summary>
static class PartsWays
{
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
        foreach (var story in qz_pvedata.GetAllStory().Keys)
        foreach (var stage in CampaignStage.Of(int.Parse(story, CultureInfo.InvariantCulture)))
        {
            var row = stage.Row!;
            // Each stage opens with the one before it
            if (!CampaignStage.IsReached(row.need_clear_stage))
                break;
            for (var star = 0; star < row.s_pts_id.Length; star++)
                if (row.s_pts_id[star] == wanted && stage.Progress?[CampaignTerms.Orders[star]].Text.Contains('Y') != true)
                    return (row.desc, row.s_pts_n[star]);
        }
        return null;
    }
}
