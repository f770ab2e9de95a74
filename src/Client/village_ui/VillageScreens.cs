namespace Foothold.Client;

/// <summary>Windows about buildings, and the signs over them.</summary>
static class VillageScreens
{
    public static IEnumerable<Template> Templates =>
        [
            UI_PopupUpgrade.Template,
            UiTotalConstruct.Template,
            UiBuildingDetail.Template,
            UI_PopupBuildingChange.Template,
            qz_resourcetext.Template,
            UI_PopupBuild.Template,
            UI_BuildScrollItem.Template,
            UI_BuildScrollItem.AirTemplate,
            qz_Airpopupui.Template,
            qz_levelupScreenEffect.Template,
            UI_BuildFollow.Template,
            UI_ProgressBarBuilding.Template,
            Do_Havest.Template,
            UiHpBar.Template,
            UpgradeSign.Template,
            qz_spyProgress.Template,
            qz_notitext.Template,
            Signs.Waiting,
            Signs.Repair,
            Signs.Upgrade,
            Signs.Number,
            Signs.Star,
        ];
}
