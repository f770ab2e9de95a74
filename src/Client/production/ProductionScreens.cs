namespace Foothold.Client;

/// <summary>All screens for assembling, refilling and training an army.</summary>
static class ProductionScreens
{
    public static IEnumerable<Template> Templates =>
        [
            UiTotalDeployMent.Template,
            UiUnitBox.Template,
            UiShipBox.Template,
            qz_unitcardanimobject.Template,
            qz_popupAssembly.Template,
            PopUpUnitProduce.Template,
            UI_PopupUnitConfirm.Template,
            UnitLayer.Template,
            UI_PopupUnit.Template,
            UI_UnitListScrollItem.Template,
            qz_popupAssemblyComplete.Template,
            UI_CommonPopUp.Template,
            UI_UnitListScrollItem.InResearch,
            UiFactory.Template,
            UiFactoryLayer.Template,
            UpgradePopup.Template,
            qz_popuparmory.Template,
            qz_listpartsmake.Template,
            qz_partsresourcebuy.Template,
            qz_needpartsitem.Template,
            UiNotEnoughParts.Template,
            UI_Explore.Template,
            UI_PopupShipConstruct.Template,
            UI_ShipScrollItem.Template,
            UI_ShipArrange.Template,
            UI_DockListItem.Template,
            UI_ShipSelect.Template,
            qz_listitemShiparrange.Template,
        ];
}
