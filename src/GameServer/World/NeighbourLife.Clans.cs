using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The neighbours' clans, and what they do in those of players.</summary>
public sealed partial class NeighbourLife
{
    const string Admission = "admit";
    const string Application = "apply";
    const string ClanChat = "clan talk";
    const string ClanAnswer = "clan answer";
    const string Cheer = "cheer";
    const string Hello = "hello";
    const string Invitation = "invitation";
    const string ClanSentences = "talk_clan_chat";

    /// <summary>How many neighbours join a player's clan on their own.</summary>
    const int MaxFollowers = 12;

    /// <summary>
    /// The names of the neighbours' clans, whom they accept, and the medals required. The texts describe them. Some take beginners,
    /// who have no medals.
    /// </summary>
    static readonly (string Name, string Mark, int JoinType, int Medals, int People)[] clans =
    [
        ("Sea Wolves", "1|3|1", ClanRules.OnRequest, 300, 12),
        ("Tin Pot Navy", "11|8|4", ClanRules.Open, 100, 15),
        ("The Lighthouse", "7|2|1", ClanRules.Open, 0, 14),
        ("Iron Ducks", "3|4|0", ClanRules.OnRequest, 1250, 13),
        ("Kitchen Company", "16|0|2", ClanRules.Open, 0, 8),
        ("Low Tide", "5|11|9", ClanRules.Closed, 600, 9),
    ];

    /// <summary>
    /// Creates the neighbours' clans, with their members' medals. Clans from older versions had started counting at zero, and
    /// wanted medals from everybody; nobody applied to those of players any more once twelve had.
    /// </summary>
    void SettleClans()
    {
        game.Save();
        if (game.Store.Clans("", "").Count < clans.Length)
            FoundClans();
        foreach (var clan in game.Store.Clans("", "").Select(game.Clans.Peek).OfType<Clan>())
        {
            if (clan.Tree.IntroductionKey.Length == 0)
            {
                PlanOnce(Application, 180, 240, whom: clan.Number);
                continue;
            }
            if (!clan.Tree.AreOldWinsCounted)
                CountWins(game.Clans.Find(clan.Number)!);
            if (Array.Find(clans, one => one.Name == clan.Name) is { Name: not null } now && clan.MedalsNeeded != now.Medals)
                game.Clans.Find(clan.Number)!.Tree.MedalsNeeded = now.Medals;
        }
    }

    static void CountWins(Clan clan)
    {
        clan.Tree.AreOldWinsCounted = true;
        clan.Tree.ClanWins = Math.Max(clan.Tree.ClanWins, clan.People.Sum(one => one.Wins("A")));
    }

    /// <summary>Founds the neighbours' clans. Each has members of all strengths, and the strongest is its leader.</summary>
    void FoundClans()
    {
        var free = new Queue<Player>(
            game.Store.SimulatedAccounts()
                .Select(account => game.Players.Find(account)!)
                .Where(one => one.User.ClanId == 0)
                .OrderBy(_ => dice.Next())
        );
        for (var i = 0; i < clans.Length; i++)
        {
            var (name, mark, type, medals, count) = clans[i];
            if (!game.Store.IsClanNameFree(name))
                continue;
            List<Player> people = [];
            while (people.Count < count && free.TryDequeue(out var one))
                people.Add(one);
            if (people.Count == 0)
                return;
            people.Sort((one, other) => other.User.Medals.CompareTo(one.User.Medals));
            var clan = game.Clans.Found(people[0], name, mark, "", type, medals);
            clan.Tree.IntroductionKey = $"clan_about_{i + 1}";
            for (var place = 1; place < people.Count; place++)
                game.Clans.Enter(
                    clan,
                    people[place],
                    place == 1 ? Clan.Deputy
                        : place < 4 ? Clan.Officer
                        : Clan.Member
                );
            CountWins(clan);
        }
    }

    /// <summary>The clan's leader, if that is a neighbour.</summary>
    Player? LeaderOf(Clan clan) =>
        clan.People.FirstOrDefault(one => clan.GradeOf(one.Account) == Clan.Leader) is { IsSimulated: true } leader ? leader : null;

    /// <summary>Plans the answer to a player's application to a neighbours' clan.</summary>
    internal void OnApplication(Player player, Clan clan)
    {
        if (LeaderOf(clan) is { } leader)
            PlanOnce(Admission, 60, 300, leader.Account, player.Account, clan.Number);
    }

    void Admit(Errand errand)
    {
        var player = game.Players.Find(errand.Whom)!;
        if (game.Clans.Find(errand.More) is not { } clan || !clan.HasApplied(player.Account) || LeaderOf(clan) is not { } leader)
            return;
        var isAccepted = clan.HasRoom && player.User.Medals >= clan.MedalsNeeded;
        game.Clans.Decide(clan, player, leader, isAccepted, Words(isAccepted ? "talk_clan_yes" : "talk_clan_no", player));
    }

    /// <summary>
    /// Reacts to a new member of a clan: a neighbour says hello, and the others soon talk, even in a clan that has only just been founded.
    /// </summary>
    /// <param name="by">Who accepted them.</param>
    internal void OnJoined(Player player, Clan clan, Player? by = null)
    {
        if (player.IsSimulated)
            Plan(Hello, 5, 15, player.Account, clan.Number, by?.Account ?? 0);
        PlanOnce(ClanChat, 60, 180, whom: clan.Number);
    }

    /// <summary>Plans a neighbour's answer to an invitation to a player's clan.</summary>
    internal void OnInvitation(Clan clan, Player neighbour)
    {
        if (neighbour.IsSimulated)
            PlanOnce(Invitation, 60, 240, neighbour.Account, clan.Number);
    }

    /// <summary>Lets a neighbour accept an invitation, unless they are in another clan by now, or the clan is full.</summary>
    void Accept(Errand errand)
    {
        var neighbour = game.Players.Find(errand.Who)!;
        if (neighbour.User.ClanId == 0 && game.Clans.Find(errand.Whom) is { HasRoom: true } clan)
            Enter(neighbour, clan);
    }

    /// <summary>
    /// Plans the first neighbour's application to a clan that a player has founded. It may have the number of one that no longer exists.
    /// </summary>
    internal void OnFounded(Clan clan) => Replan(Application, 180, 240, clan.Number);

    void Apply(Errand errand)
    {
        if (game.Clans.Find(errand.Whom) is not { } clan || clan.People.FirstOrDefault(one => !one.IsSimulated) is not { } player)
            return;
        // The leader may refuse some of them, and then others come
        Plan(Application, Day, 1.2 * Day, whom: clan.Number);
        var followers = clan.People.Count(one => one.IsSimulated) + clan.Applications.Count;
        if (followers >= MaxFollowers || clan.JoinType == ClanRules.Closed || !clan.HasRoom)
            return;
        if (Around(player).FirstOrDefault(MayCome) is { } follower)
            Come(game.Players.Find(follower.Account)!, clan);

        // Someone who has been invited will come anyway
        bool MayCome(Player one) =>
            one.User.ClanId == 0
            && one.User.Medals >= clan.MedalsNeeded
            && !clan.HasApplied(one.Account)
            && !IsPlanned(Invitation, one.Account, clan.Number);
    }

    /// <summary>Lets a neighbour join a player's clan, or apply if it isn't open.</summary>
    public void Come(Player neighbour, Clan clan)
    {
        if (clan.JoinType == ClanRules.OnRequest)
            game.Clans.Apply(clan, neighbour);
        else
            Enter(neighbour, clan);
    }

    void Enter(Player neighbour, Clan clan)
    {
        game.Clans.Enter(clan, neighbour);
        neighbour.MarkPresent();
        game.ChatRooms.Pin(clan, "MRI", neighbour);
        OnJoined(neighbour, clan, clan.People.FirstOrDefault(one => !one.IsSimulated));
    }

    void SayHello(Errand errand) =>
        InClan(
            errand.Who,
            errand.Whom,
            clan => Sentence("talk_clan_hello", clan.Room, game.Players.Peek(errand.More) ?? clan.People.First())
        );

    void InClan(int who, int clan_idx, Func<Clan, ChatRooms.Message> speech)
    {
        if (game.Clans.Peek(clan_idx) is { } clan)
            game.ChatRooms.SendTo(game.Players.Peek(who)!, clan, speech(clan));
    }

    void SayInClan(Errand errand)
    {
        if (game.Clans.Peek(errand.Whom) is not { } clan || clan.People.All(one => one.IsSimulated))
            return;
        Plan(ClanChat, 300, 900, whom: clan.Number);
        if (!game.ChatRooms.Listeners.Any(one => clan.GradeOf(one.Account) > 0))
            return;
        if (
            Fresh(ClanSentences, clan.Room) is not { } number
            || clan.People.Where(one => one.IsSimulated).OrderBy(_ => dice.Next()).Take(2).ToArray() is not [var one, .. var others]
        )
            return;
        game.ChatRooms.SendTo(one, clan, new("", $"{ClanSentences}_{number}"));
        if (others.Length > 0 && dice.Next(3) == 0)
            Plan(ClanAnswer, 8, 20, others[0].Account, clan.Number, number);
    }

    void SayBackInClan(Errand errand) => InClan(errand.Who, errand.Whom, _ => new("", $"{ClanSentences}_{errand.More}_answer"));

    /// <param name="target">Whose base it was: not the one to cheer.</param>
    void CheerFor(Player player, Player target, bool rises)
    {
        if (
            game.Clans.Of(player) is { } clan
            && clan.People.Where(one => one.IsSimulated && one != target).OrderBy(_ => dice.Next()).FirstOrDefault() is { } friend
        )
            Plan(Cheer, 30, 90, friend.Account, player.Account, rises ? 1 : 0);
    }

    void SayCheer(Errand errand)
    {
        var player = game.Players.Peek(errand.Whom)!;
        InClan(
            errand.Who,
            player.User.ClanId,
            clan => Sentence(errand.More > 0 ? "talk_clan_league" : "talk_clan_stars", clan.Room, player)
        );
    }
}
