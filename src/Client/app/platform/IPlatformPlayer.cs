namespace Foothold.Client;

/// <summary>The player's account with the platform's game service. No desktop we know of has one.</summary>
public interface IPlatformPlayer
{
    bool IsAuthenticated { get; }
    string Id { get; }
    void Authenticate(Action<bool> answer);
}
