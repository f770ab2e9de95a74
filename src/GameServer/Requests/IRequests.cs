namespace Foothold.GameServer;

/// <summary>
/// Requests that belong together. Each is a method that takes the player and what he says, and gives the answer. A new one is
/// written beside its like and gets its path in <see cref="AddTo"/>; a new family also gets a place in <see cref="RequestBook.Of"/>.
/// </summary>
interface IRequests
{
    void AddTo(RequestBook book);
}
