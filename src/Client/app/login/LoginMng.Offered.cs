namespace Foothold.Client;

/// <summary>Ways to sign in that only exist on platforms with accounts.</summary>
public sealed partial class LoginMng
{
    public bool canSigninApple => _appleAuthManager is not null;

    public void LoginSetting(bool _isLogin) => (_isLogin ? btnInGame : btnGuestLogin).Active = true;

    public void AttemptQuickLogin()
    {
        if (_appleAuthManager is null)
        {
            ShowPlatformButton();
            return;
        }
        HidePlayformButton();
        _appleAuthManager.QuickLogin(UseApple, AppleLoginFailed);
    }

    public bool CheckingSpecialText(string txt) => Nickname.HasForbiddenLetter(txt);
}
