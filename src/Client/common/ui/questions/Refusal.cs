namespace Foothold.Client;

/// <summary>Says why something isn't available now, so that nobody misses it.</summary>
static class Refusal
{
    /// <summary>Shakes the button, and shows the reason on top of open windows.</summary>
    public static void Refuse(this Button button, string reason)
    {
        button.Deny();
        UI_VillageMenu.ShowToast(reason);
    }

    /// <summary>The same without words: the reason is shown elsewhere.</summary>
    public static void Deny(this Button button)
    {
        button.Refuse();
        SoundMng.inst.OrNull()?.BtnSound(SoundMng.BtnSoundType.Warn);
    }
}
