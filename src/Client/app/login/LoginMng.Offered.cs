namespace Foothold.Client;

/// <summary>Ways in that only platforms with accounts have.</summary>
public sealed partial class LoginMng
{
    public void LoginSetting(bool _isLogin) => (_isLogin ? btnInGame : btnGuestLogin).Active = true;

    public void AttemptQuickLogin()
    {
        HidePlayformButton();
        _appleAuthManager?.QuickLogin(UseApple, Refuse);
    }

    public void CheckCredentialStatusForUserId(string appleUserId) =>
        _appleAuthManager?.GetCredentialState(
            appleUserId,
            state =>
            {
                if (state == IAppleAuthManager.CredentialState.Authorized)
                    SignIn("AL", appleUserId);
                else if (state != IAppleAuthManager.CredentialState.Transferred)
                {
                    ShowPlatformButton();
                    World.Settings.Delete("Platform_id");
                }
            },
            Refuse
        );

    public bool CheckingSpecialText(string txt) => Nickname.HasForbiddenLetter(txt);
}
