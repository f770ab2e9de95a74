namespace Foothold.GameServer;

/// <summary>
/// A family of related requests. Each is a method that takes the player and the request's fields, and returns the answer. Put
/// a new one next to similar ones and add its path in <see cref="AddTo"/>; add a new family in <see cref="RequestBook.Of"/>.
/// </summary>
interface IRequests
{
    void AddTo(RequestBook book);
}
