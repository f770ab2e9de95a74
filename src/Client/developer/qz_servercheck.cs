namespace Foothold.Client;

/// <summary>For developers: which server this is.</summary>
public sealed class qz_servercheck : Component
{
    protected override void OnStarted() => Object.Require<Label>().Text = "SERVER :" + Talvo.ServerConfigure.GAME_SERVER_HOST;
}
