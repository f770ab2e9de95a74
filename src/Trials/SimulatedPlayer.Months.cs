using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>Months of evenings: the player meets other people, and notices whatever is wrong with their world.</summary>
public sealed partial class SimulatedPlayer
{
    /// <summary>How many evenings in a row a neighbour may have the same number of medals. A few can be chance.</summary>
    const int MaxStandstill = 5;

    /// <summary>How many evenings in a row the player may be the best in the league.</summary>
    const int MaxLead = 7;

    /// <summary>How many stores of a resource may wait in the mail, for example after several goals at once.</summary>
    const int MaxStoresInMail = 3;

    const string SeasonPrize = "mail_season_reward";

    /// <summary>What the player would complain about.</summary>
    public enum Complaint
    {
        /// <summary>A neighbour's medals don't change, or their victories get fewer.</summary>
        Standstill,

        /// <summary>Nobody in the league is left to catch up with.</summary>
        Lead,

        /// <summary>Friends or members of the player's clan fight the player.</summary>
        Betrayal,

        /// <summary>The same sentence twice in one evening.</summary>
        Repetition,

        /// <summary>A missing prize, or one too many.</summary>
        Prize,

        /// <summary>More than fits in the stores, or a fortune in the mail.</summary>
        Hoard,
    }

    public List<(Complaint About, string What)> Complaints { get; } = [];

    /// <summary>The raids on the player, by evening.</summary>
    public List<Defence[]> Defences { get; } = [];

    /// <summary>By account, the neighbours' medals and victories, and for how many evenings the medals have been the same.</summary>
    readonly Dictionary<int, (int Medals, int Wins, int Evenings)> rivals = [];

    /// <summary>The player's friends and clan as of the last evening.</summary>
    readonly HashSet<int> allies = [];
    readonly HashSet<int> knownReports = [];
    readonly HashSet<string> knownPrizes = [];
    int season;

    /// <summary>For how many evenings the player has been the best in the league.</summary>
    int lead;

    /// <summary>How many prizes the player has won in the league.</summary>
    public int Prizes => knownPrizes.Count;

    /// <summary>Leaves the game closed for some days.</summary>
    public void StayAway(int days) => begin += days * Day;

    void Complain(Complaint about, FormattableString what) =>
        Complaints.Add((about, $"day {(int)((Clock.Now - begin) / Day) + 1}: {FormattableString.Invariant(what)}"));

    /// <summary>Makes friends, joins a clan, and looks for the last season's prize.</summary>
    void MeetOthers()
    {
        AskForFriendship();
        foreach (var request in Me.Letters.Where(letter => letter["type"].Text == Player.Request).ToArray())
            Ask("/Gift/GiftAction", ("gift_idx", request["id"].Text), ("action_type", "Y"));
        if (Me.User.ClanId == 0)
            foreach (var clan in server.Game.Store.Clans("", ""))
                if (Ask("/Clan/Join", ("target_clan_idx", clan)) is not null)
                    break;
        CheckPrizes();
    }

    /// <summary>Compares the letters with the player's rank in the last season.</summary>
    void CheckPrizes()
    {
        var prizes = Me.Letters.Count(letter => letter["title"].Text == SeasonPrize && knownPrizes.Add(letter["id"].Text));
        var now = Season.At(Clock).Number;
        var isNew = season > 0 && now > season;
        season = now;
        var ranks = Ask("/Pvp/LeagueRank", ("rank_type", LeagueTable.LastSeason))!["league_rank"];
        var rank = ranks.FirstOrDefault(row => row.Account == account)?["rank"].Int ?? 0;
        var expected = isNew && Tables.Prizes.Any(row => row.rnk == rank && row.prwd_amt > 0) ? 1 : 0;
        if (prizes != expected)
            Complain(Complaint.Prize, $"{prizes} prizes instead of {expected} for rank {rank}");
    }

    /// <summary>Looks back at an evening.</summary>
    void LookBack()
    {
        WatchLeague();
        WatchFights();
        WatchChat(ChatRooms.World);
        if (server.Game.Clans.Of(Me) is { } clan)
            WatchChat(clan.Room);
        foreach (var friend in Me.Friends)
            WatchChat(ChatRooms.Private(account, friend));
        foreach (var (type, cap) in Me.Caps().Index())
        {
            if (Me.Resources[type] > cap)
                Complain(Complaint.Hoard, $"{Me.Resources[type]} of resource {type} where {cap} fit");
            var code = new Goods(GoodsKind.Resource, type, 1).Code;
            var mailed = Me.Letters.Where(letter => letter["goods"].Text == code).Sum(letter => letter["count"].Double);
            if (mailed > MaxStoresInMail * cap)
                Complain(Complaint.Hoard, $"{mailed} of resource {type} in the mail where {cap} fit into the stores");
        }
    }

    void WatchLeague()
    {
        foreach (var one in server.Game.Store.SimulatedAccounts().Select(server.Game.Players.Peek).OfType<Player>())
        {
            var before = rivals.GetValueOrDefault(one.Account);
            var now = (one.User.Medals, Wins: one.Wins("A"), Evenings: one.User.Medals == before.Medals ? before.Evenings + 1 : 0);
            rivals[one.Account] = now;
            // Nobody has less than one: the weakest may stay there for days
            if (now.Evenings == MaxStandstill && now.Medals > 1)
                Complain(Complaint.Standstill, $"{one.User.Nick} still has {now.Medals} medals");
            if (now.Wins < before.Wins)
                Complain(Complaint.Standstill, $"{one.User.Nick} had {before.Wins} victories, and now has {now.Wins}");
        }
        lead = rivals.Values.All(rival => rival.Medals < Me.User.Medals) ? lead + 1 : 0;
        if (lead == MaxLead)
            Complain(Complaint.Lead, $"nobody has more than {Me.User.Medals} medals");
    }

    void WatchFights()
    {
        var reports = Me.Reports.Where(report => knownReports.Add(report.ReportId)).ToArray();
        Defences.Add([.. reports.Where(report => report.Side == "D").Select(ReadDefence)]);
        foreach (var report in reports)
        {
            var other = server.Game.Players.Peek(report[report.Side == "A" ? "def_account_idx" : "atk_account_idx"].Int)!;
            if (allies.Contains(other.Account))
                Complain(Complaint.Betrayal, $"{other.User.Nick} {(report.Side == "A" ? "was raided by" : "has raided")} the player");
        }
        allies.Clear();
        allies.UnionWith(Me.Friends);
        if (server.Game.Clans.Of(Me) is { } clan)
            allies.UnionWith(clan.People.Select(one => one.Account));
    }

    void WatchChat(string room)
    {
        var today = Clock.Now - Day / 2;
        var repeated = server
            .Game.Store.Lines(room, ChatRooms.MaxLines)
            .Select(Json.Parse)
            .Where(line => line.Has("key") && line["date"].Double > today)
            .CountBy(line => line["key"].Text)
            .Where(line => line.Value > 1);
        foreach (var (key, count) in repeated)
            Complain(Complaint.Repetition, $"{key} was said {count} times");
    }
}
