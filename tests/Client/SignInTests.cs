using Foothold.Client;
using Foothold.Client.Talvo;
using Xunit;

namespace Foothold.Tests;

/// <summary>A player who comes back with the account of a platform.</summary>
public sealed class SignInTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose()
    {
        qz_socialhandler.Apple = null;
        client.Dispose();
    }

    [Theory]
    [InlineData("Platform_id")]
    [InlineData(Stage.Settings.DeviceFile)]
    public void One_changed_digit_does_not_make_the_player_a_newcomer(string place)
    {
        client.Login();
        var device = client.World.Settings.DeviceId;
        var changed = (device[0] == '0' ? '1' : '0') + device[1..];
        // If it is the device's own number that has changed, the settings still have the right one
        if (place != "Platform_id")
            client.Server.Host.Handler.BetweenRequests(players => players.Find(UserData.account_idx)!.Identity = $"AN:{changed}");
        LoginMng.Remember(client.World, "AN", changed);
        ServerConfigure.ServerInfo = ServerConfigure.ServerInfo with { m_serverStateUrl = ServerConfigure.GAME_SERVER_HOST };
        client.World.Scenes.Load("Login");
        client.Until(() => LoginMng.inst?.touchText.Object.Active == true, "the way into the village");
    }

    string[] Asked => [.. client.Server.Host.Handler.Log.Of("/User/Account").Select(fields => fields.Text("platform_type"))];

    [Theory]
    [InlineData(IAppleAuthManager.CredentialState.Authorized, "AL", false)]
    [InlineData(IAppleAuthManager.CredentialState.NotFound, "", true)]
    [InlineData(null, "", true)] // a device that can't ask
    public void Only_a_recognised_player_is_signed_in_automatically(IAppleAuthManager.CredentialState? state, string sent, bool hasKey)
    {
        if (state is { } known)
            qz_socialhandler.Apple = () => new Apple(known);
        ServerConfigure.ServerInfo = ServerConfigure.ServerInfo with { m_serverStateUrl = ServerConfigure.GAME_SERVER_HOST };
        LoginMng.Remember(client.World, "AL", "harper");
        client.World.Scenes.Load("Login");
        client.Until(() => Asked.Length > 0 || LoginMng.inst?.guestButton.Active == true, "the next step");
        Assert.Equal((sent, hasKey), (string.Concat(Asked), LoginMng.inst!.guestButton.Active));
    }

    sealed class Apple(IAppleAuthManager.CredentialState state) : IAppleAuthManager
    {
        public void Update() { }

        public void LoginWithAppleId(bool fullNameAndEmail, Action<IAppleAuthManager.Credential> success, Action<string> error) { }

        public void QuickLogin(Action<IAppleAuthManager.Credential> success, Action<string> error) { }

        public void GetCredentialState(string user, Action<IAppleAuthManager.CredentialState> success, Action<string> error) =>
            success(state);

        public void SetCredentialsRevokedCallback(Action<string> revoked) { }
    }
}
