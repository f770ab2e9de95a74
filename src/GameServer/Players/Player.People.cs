namespace Foothold.GameServer;

/// <summary>What a player has to do with others.</summary>
public sealed partial class Player
{
    /// <summary>Accounts of his friends, the oldest friendship first. Both sides keep it.</summary>
    public IEnumerable<int> Friends => tree["_friends"].Select(friend => friend.Int);

    public bool IsFriend(int account) => Friends.Contains(account);
}
