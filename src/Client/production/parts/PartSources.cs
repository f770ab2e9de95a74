using System.Globalization;

namespace Foothold.Client;

/// <summary>
/// The sources of parts besides the market: the factory makes them, the freighter finds them, and stars in the campaigns pay
/// them.
/// </summary>
static class PartSources
{
    extension(Row buttons)
    {
        /// <summary>Adds a button that leads to one of the sources.</summary>
        public Button Way(string icon, string words, Action go) =>
            buttons.IconButton(icon, Lang.Get(words), Theme.Field, go, Theme.Body).Growing().Height(150);
    }

    /// <summary>Opens the factory with this part selected. Without a factory, the player stays where they are.</summary>
    /// <param name="leave">Closes the window that the player comes from.</param>
    public static void Make(int part, Action leave)
    {
        if (Requirement.Find(SpecBuilding.exType.PRT) is null)
            return;
        leave();
        UI_Manager.inst!.Open<qz_popuparmory>("UI New/PopupArmory_t")!.Prefer(part);
    }

    /// <summary>Opens the freighter's next voyage. Without a dock, the player stays where they are.</summary>
    /// <param name="leave">Closes the window that the player comes from.</param>
    public static void Sail(Action leave)
    {
        if (Requirement.Find(SpecBuilding.exType.TRD) is not { } dock)
            return;
        leave();
        UI_Manager.inst!.Open<UI_Explore>("UI_2/UiExplorePopUp")!.Init(dock);
    }

    /// <summary>Leads to the campaigns, and says which star there pays the part.</summary>
    public static void Fight(string wanted)
    {
        TFGrid.instance!.CloseWindows();
        UI_Manager.inst!.ShowPve();
        UI_PopupBattle.instance.OrNull()?.InitWithCampaginSelect();
        if (NextStar(wanted) is { } star)
            UI_VillageMenu.ShowToast(Lang.Get("ui_parts_next_star", star.Place, TFUtil.NumberFormat(star.Count)));
    }

    /// <summary>
    /// The next star that pays this part: its campaign and stage, and how many it pays. Other stages may have to be won first.
    /// </summary>
    /// <param name="wanted">The code of the part: "PS" or "SK", and its number.</param>
    static (string Place, int Count)? NextStar(string wanted)
    {
        foreach (var (story, campaign) in qz_pvedata.GetAllStory())
        foreach (var stage in CampaignStage.Of(int.Parse(story, CultureInfo.InvariantCulture)))
        {
            var row = stage.Row!;
            for (var star = 0; star < row.s_pts_id.Length; star++)
                if (row.s_pts_id[star] == wanted && stage.Progress?[CampaignRules.MissionFields[star]].Text.Contains('Y') != true)
                    return ($"{Lang.Get(campaign.story_name)} · {Lang.Get(row.desc)}", row.s_pts_n[star]);
        }
        return null;
    }
}
