using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http.Features;

namespace Foothold.GameServer;

/// <summary>
/// Limits the number of open connections. A new one is always let in, and the one that has been silent the longest has to go:
/// otherwise, somebody who opens them all and says nothing would keep everybody else out.
/// </summary>
sealed class OpenConnections(int max)
{
    /// <summary>All connections that count. The one that has been silent the longest comes first.</summary>
    readonly LinkedList<ConnectionContext> open = [];

    public async Task Serve(ConnectionContext connection, Func<Task> next)
    {
        var place = new LinkedListNode<ConnectionContext>(connection);
        connection.Features.Set(place);
        ConnectionContext? silent = null;
        lock (open)
        {
            open.AddLast(place);
            if (open.Count > max)
            {
                silent = open.First!.Value;
                open.RemoveFirst();
            }
        }
        silent?.Abort();
        try
        {
            await next();
        }
        finally
        {
            Remove(place);
        }
    }

    /// <summary>Marks a connection as no longer silent, because a request has arrived.</summary>
    public void Renew(HttpContext context)
    {
        var place = PlaceOf(context);
        lock (open)
            if (Remove(place))
                open.AddLast(place);
    }

    /// <summary>Stops counting a connection, so that it never has to make room for others.</summary>
    public void Exempt(HttpContext context) => Remove(PlaceOf(context));

    static LinkedListNode<ConnectionContext> PlaceOf(HttpContext context) =>
        context.Features.GetRequiredFeature<LinkedListNode<ConnectionContext>>();

    /// <returns>Whether it was still there.</returns>
    bool Remove(LinkedListNode<ConnectionContext> place)
    {
        lock (open)
        {
            if (place.List is null)
                return false;
            open.Remove(place);
            return true;
        }
    }
}
