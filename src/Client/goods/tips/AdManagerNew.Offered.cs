namespace Foothold.Client;

public sealed partial class AdManagerNew
{
    /// <summary>Paints the background of the truck's film in advance, so that the film begins without a delay.</summary>
    public void RequestRewardVideo() => pell.Delivery.Prepare(World);

    /// <summary>Shows the film with the smallest crate.</summary>
    public void ShowAdmobRewarded(Action action) => ShowRewardedVideAdGeneric(0, action);
}
