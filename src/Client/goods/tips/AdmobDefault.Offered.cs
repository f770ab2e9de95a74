namespace Foothold.Client.pell;

/// <summary>The film that rewards anyone who watches it to the end, without the window of crates.</summary>
public sealed class AdmobDefault : MonoSingleton<AdmobDefault>
{
    /// <summary>Always true: the film is part of the game.</summary>
    public bool GetLoaded() => true;

    public void Show(Action action) => AdManagerNew.instance.OrNull()?.ShowRewardedVideAdGeneric(0, action);
}
