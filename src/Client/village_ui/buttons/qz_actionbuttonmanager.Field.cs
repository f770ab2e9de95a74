namespace Foothold.Client;

/// <summary>Buttons that change the field: they cancel work, clear trees and rocks, and rotate wire.</summary>
public sealed partial class qz_actionbuttonmanager
{
    static Building? Selected => BuildingEditMode.instance!.selectedBuilding.OrNull()?.Get<Building>();

    public void BtnCancel()
    {
        SettleSelected();
        if (Selected is not { } building)
            return;
        if (building.specBldInfo?.ex_type == SpecBuilding.exType.RMO)
            OffAllButton();
        // This only tells the player that parts can't be stopped
        else if (building.infoJson!.ActionState == ActState.Parts)
            building.ActionCancel();
        else
            AskToStop(building);
    }

    static void AskToStop(Building building)
    {
        var state = building.infoJson!.ActionState;
        PopUp.ShowPopUp(Question, building.ActionCancel).WarnOfLoss();

        // The work may end while the player is thinking about it
        string? Question() => building.IsDestroyed || building.infoJson!.ActionState != state ? null : Lang.Get("ui_ask_stop");
    }

    public void BtnDozer()
    {
        if (Selected is not { } obstacle)
            return;
        var level = obstacle.specBldInfo!.refLv[^1];
        var gold = obstacle.specBldInfo.priceGold[^1];
        if (UserData.instance!.GetRefId(SpecBuilding.exType.COM) < level)
            UI_VillageMenu.instance!.SetOverlayMessage(
                $"<color=red>{Lang.Get("커맨드센터 {0} 레벨이 필요합니다", TFUtil.NumberFormat(level))}</color>",
                2
            );
        else if (Res.Holds([gold]))
            AskToClear(obstacle, "gold", gold, is_cash: 0);
        else
            VillageMain.res!.CheckResourceAndPopupAdd(
                [gold, 0, 0, 0],
                bought =>
                {
                    if (bought)
                        AskToClear(obstacle, "gem", TFUtil.GetRubyRes([gold, 0, 0, 0]), is_cash: 1);
                }
            );
    }

    static void AskToClear(Building obstacle, string icon, int price, int is_cash)
    {
        var label = qz_bundlemanager.GetSafePrefab("UI New/TreeResourceText")!.Make<qz_resourcetext>();
        label.icon.Picture = icon;
        label.text.Text = TFUtil.NumberFormat(price);
        var box = PopUp.ShowPopUp(1, Lang.Get("ui_tree_remv_brd_title"), () => obstacle.DeleteObstacle(is_cash), label.Object);
        if (is_cash == 1)
            box?.Require<MessageBox>().AskForGems();
    }

    /// <summary>Rotates wire, which has a separate table row for each of its two directions.</summary>
    public void SwapDirection()
    {
        var target = SettleSelected();
        var record = target.infoJson!;
        var turned = SpecBuilding.GetSpec(target.specBldInfo!.transformTo[0]);
        if (!target.HasRoomFor(turned))
        {
            SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Warn);
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("ui_popup_error_bldposition_msg"), 2);
            return;
        }
        var before = record.BuildingType;
        record.BuildingType = turned.id;
        UserData.instance!.BuildingMod(
            target,
            [0, 0, 0, 0, 0],
            answer =>
            {
                if (answer.IsRefused)
                    record.BuildingType = before;
                else if (!target.IsDestroyed)
                    target.Rebuild();
            },
            UserData.RequestType.NULL
        );
    }
}
