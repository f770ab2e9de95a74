namespace Foothold.Client;

public sealed partial class WWWHelper
{
    /// <summary>Asks in turn: after everything that the player has ordered before. See <see cref="WWWHelper"/>.</summary>
    /// <param name="apiUrl">The path: "Clan/Create".</param>
    /// <param name="granted">Runs when the server has agreed.</param>
    /// <param name="refused">Runs when the player has been told why not: for giving back what was taken.</param>
    /// <param name="asker">Who asks. Once it is gone, neither runs.</param>
    /// <param name="building">Whose order this is: its record is the one that the answer changes or brings.</param>
    public static void PostQueue(
        string apiUrl,
        Form fields,
        UserData.dataComplete? granted = null,
        UserData.dataComplete? refused = null,
        Component? asker = null,
        Building? building = null
    )
    {
        Log.Debug(apiUrl);
        UserData.Enqueue(
            UserData.LazyNetworkType.CUSTOM,
            apiUrl,
            fields,
            building,
            answer =>
            {
                if (asker is not { IsDestroyed: true })
                    (answer.IsRefused ? refused : granted)?.Invoke(answer);
            }
        );
    }
}
