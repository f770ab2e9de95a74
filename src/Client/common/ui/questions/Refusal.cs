namespace Foothold.Client;

/// <summary>Shows players why something isn't available now.</summary>
static class Refusal
{
    /// <summary>
    /// Shakes the button, and shows the reason on top of open windows. The reason of a disabled button disappears as soon as the
    /// button works.
    /// </summary>
    public static void Refuse(this Button button, string reason)
    {
        button.Deny();
        // Whatever was refused before no longer matters
        UI_VillageMenu.ShowToast(reason, nameof(Refuse));
        if (button.State == State.Disabled)
            button.StateChanged += Withdraw;

        void Withdraw()
        {
            if (button.State == State.Disabled)
                return;
            button.StateChanged -= Withdraw;
            UI_VillageMenu.WithdrawToast(reason);
        }
    }

    /// <summary>Shakes the button without a message: the reason is shown elsewhere.</summary>
    public static void Deny(this Button button)
    {
        button.Refuse();
        SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Warn);
    }
}
