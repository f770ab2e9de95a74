using System.Globalization;

namespace Foothold.Client;

/// <summary>What costs something, or gives it up.</summary>
public sealed partial class qz_actionbuttonmanager
{
    const int WireAlong = 49;
    const int WireAcross = 50;
    const int FreeUpTo = 4;

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>In small bases the builders finish at once for nothing, as soon as they have begun.</summary>
    internal static bool FinishesFree => UserData.instance!.GetRefId(SpecBuilding.exType.COM) <= FreeUpTo;

    /// <summary>Gems for having done at once what a building works on.</summary>
    internal static int FinishPrice(Building target)
    {
        var remaining = (int)Math.Ceiling(target.infoJson!["act_end"].Double - UserData.ServerTime());
        var state = target.infoJson["act_state"].Int;
        return state switch
        {
            ActState.Research => TFUtil.GetRubyTimeResearch(remaining),
            ActState.Building when FinishesFree => 0,
            _ => TFUtil.GetRubyTimeBuild(remaining),
        };
    }

    public void BtnSpeedUp() => SpeedUp(Settled());

    internal static void SpeedUp(Building target)
    {
        var state = target.infoJson!["act_state"].Int;
        var price = FinishPrice(target);
        var isShip = target.pickingType == Building.PickingType.Ship;
        var what = state switch
        {
            ActState.Building => isShip ? "건조" : "건설",
            ActState.Research => "연구",
            ActState.Training => "생산",
            ActState.Ship => "건조",
            ActState.Parts => "파츠 생산",
            _ => null,
        };
        if (what is null)
        {
            Log.Error("ERROR!!! 건설 중도 아니고 연구 중도 아님.");
            return;
        }
        var question =
            state == ActState.Building && price <= 0
                ? Lang.Get($"무료로 {what}을 즉시 완료하겠습니까?")
                : Lang.Get(
                    $"다이아몬드 {{0}} 개를 사용해 {what}{(what is "연구" or "건조" ? "를" : "을")} 즉시 완료하겠습니까?",
                    Text(price)
                );
        PopUp.ShowPopUpBool(
            1,
            question,
            () =>
            {
                if (VillageMain.res!.MinusRes([0, 0, 0, 0, price]))
                    Finish(target, state, price);
                else
                    PopUp.ShowDiaPopup("");
                return true;
            }
        );
    }

    /// <summary>The answer belongs to the building for which the key was pressed, whatever is selected by then.</summary>
    static void Finish(Building target, int state, int price)
    {
        var ud = UserData.instance!;
        var record = target.infoJson!;
        UserData.dataComplete Then(Action? complete) =>
            answer =>
            {
                if (answer.IsRefused || target.IsDestroyed)
                    return;
                complete?.Invoke();
                if (target.isSelected)
                    target.UnsetSelectionState();
            };
        switch (state)
        {
            case ActState.Building when target.pickingType == Building.PickingType.Ship && record["lv"].Int != 0:
                ud.ShipCompletion(target, -1, 2, Then(target.ForceCompleteLevelup));
                break;
            case ActState.Building:
                ud.BuildingCompletion(
                    target,
                    0,
                    price,
                    Then(() =>
                    {
                        if (target.specBldInfo is null || target.specBldInfo.id == record["spec_bld_id"].Int)
                            target.ForceCompleteLevelup();
                        else
                            target.ForceCompleteTransform();
                    })
                );
                break;
            case ActState.Research:
                WWWHelper.PostQueue(
                    "Building/Complete",
                    new()
                    {
                        ["bd_idx"] = record["bd_idx"],
                        ["is_cash"] = 2,
                        ["exp"] = 0,
                    },
                    Then(() => target.Get<BuildingResearch>()?.CheckUnderResearching())
                );
                break;
            case ActState.Training:
                ud.BuildingUnitSpeedUp(target, price, Then(() => target.Get<BuildingUnitMake>()?.CashCompleteMaking()));
                break;
            case ActState.Ship:
                ud.ShipCompletion(target, 0, 2, Then(() => target.Get<BuildingShipMake>()?.ForceCompleteShipMake()));
                break;
            case ActState.Parts:
                ud.BuildingCompletion(target, 0, price, Then(() => target.Get<qz_buildingPartsMake>()?.CheckComplete()));
                break;
        }
    }

    public void BtnCancel()
    {
        Settled();
        if (BuildingEditMode.instance!.selectedBuilding.OrNone()?.Get<Building>() is not { } building)
            return;
        if (building.specBldInfo?.ex_type == SpecBuilding.exType.RMO)
            OffAllButton();
        else
            building.ActionCancel();
    }

    public void BtnDozer()
    {
        if (BuildingEditMode.instance!.selectedBuilding.OrNone()?.Get<Building>() is not { } obstacle)
            return;
        var level = obstacle.specBldInfo!.refLv[^1];
        var gold = obstacle.specBldInfo.priceGold[^1];
        if (UserData.instance!.GetRefId(SpecBuilding.exType.COM) < level)
        {
            UI_VillageMenu.instance!.SetOverlayMessage(Lang.Get("커맨드센터 {0} 레벨이 필요합니다", Text(level)), 2);
            return;
        }
        if (Res.resource[0] >= gold)
            Ask("gold", gold, 0);
        else
            VillageMain.res!.CheckResourceAndPopupAdd(
                [gold, 0, 0, 0],
                bought =>
                {
                    if (bought)
                        Ask("gem", TFUtil.GetRubyRes([gold, 0, 0, 0]), 1);
                }
            );

        void Ask(string icon, int price, int is_cash)
        {
            var label = qz_bundlemanager.GetSafePrefab("UI New/TreeResourceText")!.Make<qz_resourcetext>();
            label.icon.Picture = icon;
            label.text.Text = Text(price);
            PopUp.ShowPopUp(1, Lang.Get("ui_tree_remv_brd_title"), () => obstacle.DeleteObstacle(is_cash), label.Object);
        }
    }

    /// <summary>Turns a piece of wire.</summary>
    public void SwapDirection()
    {
        var target = currentSelected!;
        var record = target.infoJson!;
        var (id, shape) = target.specBldInfo!.id == WireAcross ? (WireAlong, (int[])[0, -1, 0, 1]) : (WireAcross, [-1, 0, 1, 0]);
        if (!Building.CheckGrid_Temp(target.gridPosX, target.gridPosZ, shape))
            return;
        var before = record["spec_bld_id"].Int;
        record["spec_bld_id"] = id;
        UserData.instance!.BuildingMod(
            target,
            [0, 0, 0, 0, 0],
            answer =>
            {
                if (answer.IsRefused)
                {
                    record["spec_bld_id"] = before;
                    return;
                }
                if (target.IsDestroyed)
                    return;
                target.DestroyBuilding(false, 0);
                if (TFGrid.instance!.CreateBuilding(record) is not { } turned)
                    return;
                ShowButton(turned);
                turned.SetSelectionState();
            },
            UserData.RequestType.NULL
        );
    }
}
