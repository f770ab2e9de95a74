namespace Foothold.Client;

public sealed partial class UI_Profile
{
    public static void PopupProfile(Json person, int tabIndex, bool isSub) => PopupProfile(new UserInfoHolder(person), tabIndex, isSub);
}
