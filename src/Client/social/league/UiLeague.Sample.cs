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
                    row["account_idx"] = 100 + rank;
                    row.Level = 20;
                    row["nick"] = "Mara Stone";
                    row["match_score"] = 6500 - rank * 9;
                    row["clan_idx"] = -1;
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
