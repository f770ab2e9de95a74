namespace Foothold.Client.pell;

/// <summary>Keeps the stored Apple account current.</summary>
public sealed class SignInApple : Component
{
    public const string AppleUserIdKey = "AppleUserId";

    public static SignInApple? inst => World.The<SignInApple>();
    IAppleAuthManager? manager;

    protected override void OnStarted()
    {
        manager = qz_socialhandler.Apple?.Invoke();
        if (manager is null)
        {
            Log.Debug("미지원 플랫폼");
            return;
        }
        manager.SetCredentialsRevokedCallback(why =>
        {
            Log.Debug($"Received revoked callback {why}");
            World.Settings.Delete(AppleUserIdKey);
        });
        if (World.Settings.GetText(AppleUserIdKey) is { Length: > 0 } user)
            manager.GetCredentialState(
                user,
                state =>
                {
                    if (state is IAppleAuthManager.CredentialState.Revoked or IAppleAuthManager.CredentialState.NotFound)
                        World.Settings.Delete(AppleUserIdKey);
                },
                error => Log.Warning("Error while trying to get credential state " + error)
            );
        else
            manager.QuickLogin(
                credential =>
                {
                    if (credential.Codes is not null)
                        World.Settings.SetText(AppleUserIdKey, credential.User);
                },
                error => Log.Warning("Quick Login Failed " + error)
            );
    }

    protected override void OnFrame() => manager?.Update();
}
