using System.Globalization;

namespace Foothold.Client;

/// <summary>Two ways to reach the next level: over time, or at once for gems.</summary>
public sealed partial class UI_PopupUpgrade
{
    /// <summary>
    /// The server's code for an upgrade at once. An upgrade over time is 0, or 1 if gems pay for missing resources.
    /// </summary>
    internal const int AtOnce = 2;

    /// <summary>Whether the level was bought for gems and has taken effect.</summary>
    public bool speedUp;

    public void TryUpgrade()
    {
        if (building is { IsDestroyed: false } target)
            VillageMain.res!.Pay(costRes, is_cash => Send(target, is_cash));
    }

    public void SpeedUpgrade() =>
        PopUp
            .ShowPopUp(1, Lang.Get("{0}를 소모하여 즉시 업그레이드.", TFUtil.NumberFormat(costInstant)), BuyLevel)!
            .Require<MessageBox>()
            .AskForGems();

    void BuyLevel()
    {
        if (building is not { IsDestroyed: false } target)
            return;
        // Getting more gems means leaving the building
        if (!Res.CheckDia(costInstant))
            target.UnsetSelectionState();
        Res.PayGems(costInstant, () => Send(target, AtOnce));
    }

    void Send(Building target, int is_cash)
    {
        // Both buttons order the same level: the second press comes too late
        if (UserData.IsOrdered(target))
            return;
        if (!IsDestroyed)
            foreach (var button in actionField.GetInChildren<Button>())
                button.BeginBusy();
        UserData.instance!.BuildingUpgrade(target, is_cash, answer => OnAnswered(target, is_cash, answer));
    }

    /// <summary>
    /// Carries out the upgrade on the field, unless the player has left the village in the meantime. The building is rebuilt when
    /// they come back.
    /// </summary>
    void OnAnswered(Building target, int is_cash, WWWHelper.Res answer)
    {
        Close();
        if (target.IsDestroyed)
            return;
        if (answer.data.ResultCode <= 0)
        {
            speedUp = is_cash == AtOnce;
            Upgrade(target);
        }
        target.LeaveAfterOrder(answer);
    }

    public void Upgrade(Building target)
    {
        if (target.specBldInfo!.isCommandCenter)
            qz_socialhandler.Instance?.AdbrixActivity("Hqlv_ac", targetLevel.ToString(CultureInfo.InvariantCulture));
        if (speedUp)
            target.SetSpeedUpgrade(targetLevel);
        else
            target.SetUpgrade(targetLevel, costTime, 1, target.infoJson!.BuildingType);
    }
}
