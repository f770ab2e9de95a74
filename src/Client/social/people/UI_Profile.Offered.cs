namespace Foothold.Client;

public sealed partial class UI_Profile
{
    /// <summary>The card with the buttons. The player's own has none.</summary>
    PersonCard? OthersCard => othersProfile ? profile!.Card : null;

    public static void PopupProfile(Json person, int tabIndex, bool isSub) => PopupProfile(new UserInfoHolder(person), tabIndex, isSub);

    /// <summary>Opens the search for players, which is in the clan's window.</summary>
    public static void FindFriend() => SetFriendTab(Find);

    public void ButtonInviteFriend()
    {
        if (othersProfile && UserData.CheckIsMyFriend(othersProfileInfo!.account_idx))
            PopUp.ShowAlert(Lang.Get("ui_already_my_friend"));
        else
            OthersCard?.ButtonInviteFriend();
    }

    public void ButtonInviteClan() => OthersCard?.ButtonInviteClan();

    public void ButtonVisit() => OthersCard?.ButtonVisit();

    public static void ButtonAskJoinClanWar() => PopUp.ShowAlert(Lang.Get("error_not_supported_this_version"));

    /// <summary>Closes the person's clan, and returns to the profile from which it was opened.</summary>
    public static void ClanInfoBackButton() => World.The<UiClan>()?.Close();

    public void CopyPlayerCodeToClipboard() =>
        PersonCard.CopyPlayerCodeToClipboard(
            othersProfile ? othersProfileInfo!.player_code : UserData.StaticGetData()!["player_code"].Text
        );
}
