namespace Foothold.Client;

/// <summary>Why something can't be had now, told so that nobody misses it.</summary>
static class Refusal
{
    /// <summary>The key shakes, and the reason is seen over open windows.</summary>
    public static void Refuse(this Button key, string reason)
    {
        key.Deny();
        UI_VillageMenu.SayOverWindows(reason);
    }

    /// <summary>The same without a word: the reason stands elsewhere.</summary>
    public static void Deny(this Button key)
    {
        key.Refuse();
        SoundMng.inst.OrNone()?.BtnSound(SoundMng.BtnSoundType.Warn);
    }
}
