namespace Foothold.Client.pell;

/// <summary>The film that pays whoever sees its end, without the window of crates.</summary>
public sealed class AdmobDefault : MonoSingleton<AdmobDefault>
{
    /// <summary>It is the game's own, so there is always one.</summary>
    public bool GetLoaded() => true;

    public void Show(Action action) => AdManagerNew.instance.OrNone()?.ShowRewardedVideAdGeneric(0, action);
}
