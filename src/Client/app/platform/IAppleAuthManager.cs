namespace Foothold.Client;

/// <summary>Signing in with an Apple account, where the platform has it. Callbacks run during Update.</summary>
public interface IAppleAuthManager
{
    public enum CredentialState
    {
        Revoked,
        Authorized,
        NotFound,
        Transferred,
    }

    /// <param name="Codes">
    /// The authorization code and the identity token. Null if the credential isn't from an Apple account.
    /// </param>
    public sealed record Credential(string User, (string Authorization, string Identity)? Codes);

    void Update();
    void LoginWithAppleId(bool fullNameAndEmail, Action<Credential> success, Action<string> error);
    void QuickLogin(Action<Credential> success, Action<string> error);
    void GetCredentialState(string user, Action<CredentialState> success, Action<string> error);
    void SetCredentialsRevokedCallback(Action<string> revoked);
}
