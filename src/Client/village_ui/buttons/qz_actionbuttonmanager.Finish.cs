namespace Foothold.Client;

/// <summary>Anything a building is working on can be finished at once for gems.</summary>
public sealed partial class qz_actionbuttonmanager
{
    /// <summary>Whether building work can be finished for free as soon as it has begun, as in small bases.</summary>
    internal static bool FinishesFree => UserData.instance!.GetRefId(SpecBuilding.exType.COM) <= SpecBuilding.LastFreeCentre;

    internal static int FinishPrice(Building target)
    {
        var remaining = WorkProgress.SecondsLeft(target.infoJson!);
        return target.infoJson!.ActionState switch
        {
            ActState.Research => TFUtil.GetRubyTimeResearch(remaining),
            ActState.Building when FinishesFree => 0,
            _ => TFUtil.GetRubyTimeBuild(remaining),
        };
    }

    public void BtnSpeedUp() => SpeedUp(SettleSelected());

    internal static void SpeedUp(Building target)
    {
        var state = target.infoJson!.ActionState;
        if (WorkName(target, state) is not { } work)
        {
            Log.Error("ERROR!!! 건설 중도 아니고 연구 중도 아님.");
            return;
        }
        var box = PopUp.ShowPopUp(Question, Pay);
        if (FinishPrice(target) > 0)
            box.AskForGems();

        // The work may end while the player is thinking about it
        string? Question()
        {
            if (target.IsDestroyed || target.infoJson!.ActionState != state)
                return null;
            var price = FinishPrice(target);
            return state == ActState.Building && price <= 0
                ? Lang.Get($"무료로 {work}을 즉시 완료하겠습니까?")
                : Lang.Get($"다이아몬드 {{0}} 개를 사용해 {work}{ObjectParticle(work)} 즉시 완료하겠습니까?", TFUtil.NumberFormat(price));
        }

        void Pay()
        {
            var price = FinishPrice(target);
            Res.PayGems(price, () => Finish(target, state, price));
        }
    }

    /// <summary>The name of the work in the question. The texts have a complete question for each kind of work.</summary>
    static string? WorkName(Building target, int state) =>
        state switch
        {
            ActState.Building when target.pickingType == Building.PickingType.Ship => "건조",
            ActState.Building => "건설",
            ActState.Research => "연구",
            ActState.Training => "생산",
            ActState.Ship => "건조",
            ActState.Parts => "파츠 생산",
            _ => null,
        };

    /// <summary>Returns the Korean particle that marks the object: it depends on the last letter of the word.</summary>
    static string ObjectParticle(string work) => work is "연구" or "건조" ? "를" : "을";

    static void Finish(Building target, int state, int price)
    {
        var ud = UserData.instance!;
        var record = target.infoJson!;
        switch (state)
        {
            case ActState.Building when target.pickingType == Building.PickingType.Ship && record.Level != 0:
                ud.ShipCompletion(target, -1, 2, Then(target.ForceCompleteLevelup));
                break;
            case ActState.Building:
                // Once the answer has settled the record, it no longer shows whether this was a conversion
                Action end = target.IsConversion ? target.ForceCompleteTransform : target.ForceCompleteLevelup;
                ud.BuildingCompletion(target, 0, price, Then(end));
                break;
            case ActState.Research:
                WWWHelper.PostQueue(
                    "Building/Complete",
                    new()
                    {
                        UniqueId = record.UniqueId,
                        PaymentType = 2,
                        Experience = 0,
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

        // The answer applies to the building whose button was pressed, whatever is selected by then
        UserData.dataComplete Then(Action complete) =>
            answer =>
            {
                if (answer.IsRefused || target.IsDestroyed)
                    return;
                complete();
                target.LeaveAfterOrder(answer);
            };
    }
}
