using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Clans: who is in which, and who may do what there.</summary>
public sealed class ClanRequests
{
    public ClanRequests(Game game, RequestBook book)
    {
        book.Add("/Clan/MyClanInfo", (_, _) => new Answer());
        book.Add("/Clan/Search", (_, _) => new Answer().With("clan_list", Json.NewArray()));
        book.Add("/Clan/GetBoard", (_, _) => new Answer().With("board_list", Json.NewArray()));
    }
}
