namespace Foothold.Client;

/// <summary>For developers: shows the address of the server.</summary>
public sealed class qz_servercheck : Component
{
    protected override void OnStarted() => Object.Require<Label>().Text = "SERVER :" + Talvo.ServerConfigure.GAME_SERVER_HOST;
}
