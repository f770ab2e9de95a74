namespace Foothold.Client;

public sealed partial class UiShop
{
    public void Package() => Arnory();

    public static void AlertMsg(string msg) => PopUp.ShowAlert(msg);
}
