namespace Foothold.Client;

public sealed partial class UI_Profile
{
    public static void PopupProfile(Json who, int tabIndex, bool isSub) => PopupProfile(new UserInfoHolder(who), tabIndex, isSub);
}
