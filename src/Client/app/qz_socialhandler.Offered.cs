namespace Foothold.Client;

public sealed partial class qz_socialhandler
{
    public void ForceLogin() => WWWHelper.SendToLoginScene();
}
