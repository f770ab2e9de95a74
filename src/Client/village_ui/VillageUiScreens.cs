namespace Foothold.Client;

/// <summary>Windows about buildings, the signs above them, and the player's resources.</summary>
static class VillageUiScreens
{
    public static IEnumerable<Template> Templates =>
        [
            UI_PopupUpgrade.Template,
            UiTotalConstruct.Template,
            UI_PopupBuild.Template,
            UiBuildingDetail.Template,
            UI_PopupBuildingChange.Template,
            qz_resourcetext.Template,
            qz_levelupScreenEffect.Template,
            pell.NewsPopup.Template,
            pell.PopupProduct.Template,
            UI_Popup_RateUs.Template,
            UI_BuyResource.Template,
            CollectedGoods.Template,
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
