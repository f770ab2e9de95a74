namespace Foothold.Client;

public sealed partial class LeftMenu
{
    public void SetRank(int num) => SetRank(num, UserData.instance!.GetData());

    public void CvC() => PopUp.ShowAlert(Lang.Get("not_support_version"));
}
