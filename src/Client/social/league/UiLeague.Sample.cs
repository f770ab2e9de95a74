namespace Foothold.Client;

/// <summary>Sample data, only for pictures.</summary>
public sealed partial class UiLeague
{
    /// <summary>Shows a sample season, which needs no server.</summary>
    void ShowSample()
    {
        var ranks = Json.NewArray(
            Enumerable
                .Range(1, 40)
                .Select(rank =>
                {
                    var row = Json.NewObject();
                    row["rank"] = rank;
                    row["rankPrev"] = rank + rank % 3 - 1;
                    row.Account = 100 + rank;
                    row.Level = 20;
                    row.Nick = "Mara Stone";
                    row.Medals = 6500 - rank * 9;
                    row.ClanId = -1;
                    return row;
                })
        );
        var last = Json.NewObject();
        last["league_rank"] = ranks;
        UserData.instance!.BeforeSeasonInfo = last;
        seasonInfo = Json.NewObject();
        myLeagueInfo = ranks;
        topLeagueInfo = ranks;
        Show(Mine);
    }
}
