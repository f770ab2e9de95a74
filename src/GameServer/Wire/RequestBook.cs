using Foothold.Rules;

namespace Foothold.GameServer;

public delegate Answer Handler(Player player, Fields fields);

delegate Answer BuildingHandler(Player player, Json building, Fields fields);

/// <summary>Which method handles which path.</summary>
public sealed class RequestBook
{
    readonly Dictionary<string, Handler> known = [];
    readonly Dictionary<string, Func<Fields, Answer>> open = [];

    /// <summary>Creates the book of all requests that the game can send.</summary>
    internal static RequestBook Of(Game game, Faults faults)
    {
        var book = new RequestBook();
        IRequests[] families =
        [
            new AccountRequests(game),
            new BuildingRequests(game),
            new CampaignRequests(game),
            new ClanFounding(game),
            new ClanRequests(game),
            new DeveloperRequests(game),
            new EquipmentRequests(game),
            new CrateRequests(game),
            new FriendRequests(game),
            new GoalRequests(game),
            new LeagueRequests(game),
            new LoginRequests(game, book),
            new MailRequests(game),
            new PatchRequests(game, faults),
            new RaidRequests(game),
            new ReportRequests(game),
            new ResearchRequests(game),
            new ShipRequests(game),
            new ShopRequests(game),
            new SpyRequests(game),
            new UnitRequests(game),
            new VisitRequests(game),
            new VoyageRequests(game),
        ];
        foreach (var family in families)
            family.AddTo(book);
        return book;
    }

    public void Add(string path, Handler handler) => known.Add(path, handler);

    /// <summary>Adds a request about one of the player's buildings.</summary>
    internal void Add(string path, BuildingHandler handler) =>
        Add(
            path,
            (Player player, Fields fields) =>
                player.Building(fields.UniqueId) is { } building ? handler(player, building, fields) : ResultCode.ERR_NOT_FOUND
        );

    /// <summary>Adds a request that anyone can send, even before the login.</summary>
    public void AddOpen(string path, Func<Fields, Answer> handler) => open.Add(path, handler);

    /// <summary>All known paths.</summary>
    public IEnumerable<string> Paths => open.Keys.Concat(known.Keys);

    internal Handler? Find(string path) => known.GetValueOrDefault(path);

    internal Func<Fields, Answer>? FindOpen(string path) => open.GetValueOrDefault(path);
}
