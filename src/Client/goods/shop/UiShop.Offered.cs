namespace Foothold.Client;

public sealed partial class UiShop
{
    /// <summary>Another name for the page with the boxes.</summary>
    public SceneObject layer_pakage => layer_arnory;

    public void Package() => Arnory();

    public static void AlertMsg(string msg) => PopUp.ShowAlert(msg);
}
