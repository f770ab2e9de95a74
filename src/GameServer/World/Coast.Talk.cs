using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What they say.</summary>
public sealed partial class Coast
{
    const string Greeting = "greet";
    const string Chat = "talk";
    const string Answer = "answer";
    const string Grumble = "grumble";
    const string Reply = "reply";
    const string Echo = "echo";
    const string SeasonEnd = "season";
    const string Sentences = "talk_chat";

    const int RemembersRaids = 3 * 86400;

    /// <summary>Whoever comes back sooner has only been to the door, and nobody greets him twice.</summary>
    const int ShortBreak = 900;

    /// <summary>Somebody signs in. Called before it counts that he is here.</summary>
    internal void Welcome(Player player)
    {
        if (player.IsSimulated)
            return;
        var away = game.Clock.Second - player.Seen;
        if (away > ShortBreak)
            PlanAnew(Greeting, 20, 60, player.Account, (int)Math.Min(int.MaxValue, away));
        PlanAnew(Chat, 180, 480);
        if (Season.At(game.Clock).Playing is > 0 and var left)
            PlanAnew(SeasonEnd, left, left + 60);
        if (game.Clans.Of(player) is { } clan)
            PlanAnew(ClanChat, 90, 300, clan.Number);
    }

    /// <summary>Who has to do with him speaks first: whoever has raided him, was raided by him, or is his friend.</summary>
    void Greet(Errand errand)
    {
        var player = game.Players.Look(errand.Whom)!;
        var reports = player.Reports.Where(report => game.Clock.Second - report["reg_date"].Long < RemembersRaids).ToArray();
        var raid = reports.FirstOrDefault(report => report["my_side"].Text == "D");
        var attack = reports.FirstOrDefault(report => report["my_side"].Text == "A");
        if (raid is not null && game.Clock.Second - raid["reg_date"].Long < errand.More && Opponent(raid) is { } visitor)
        {
            SayTo(visitor, player, raid["atk_star_cnt"].Int > 0 ? "talk_overrun" : "talk_held");
            return;
        }
        var all = new List<(Player Who, string Group)>();
        Add(Around(player).FirstOrDefault(), "talk_greeting");
        Add(Opponent(raid), "talk_greeting_raider");
        Add(Opponent(attack), "talk_greeting_victim");
        Add(player.Friends.Select(Neighbour).OfType<Player>().OrderBy(_ => dice.Next()).FirstOrDefault(), "talk_greeting_friend");
        if (all.Count == 0)
            return;
        var (who, how) = all[dice.Next(all.Count)];
        SayTo(who, player, how);

        void Add(Player? one, string group)
        {
            if (one is not null)
                all.Add((one, group));
        }
    }

    /// <summary>What a friend says is for him alone.</summary>
    void SayTo(Player who, Player player, string group)
    {
        if (who.IsFriend(player.Account))
            game.Rooms.TalkTo(who, player, Sentence(group, Rooms.Private(who.Account, player.Account), player));
        else
            game.Rooms.Talk(who, Sentence(group, Rooms.World, player));
    }

    /// <summary>The neighbour on the other side of a battle.</summary>
    Player? Opponent(Json? report) =>
        report is null ? null : Neighbour(report[report["my_side"].Text == "A" ? "def_account_idx" : "atk_account_idx"].Int);

    Player? Neighbour(int account) => game.Players.Look(account) is { IsSimulated: true } one ? one : null;

    /// <summary>Small talk, whenever somebody is there to hear it.</summary>
    void Say(Errand errand)
    {
        Plan(Chat, 180, 480);
        if (game.Rooms.Listeners.FirstOrDefault() is not { } listener || Around(listener).Take(2).ToArray() is not [var one, var other])
            return;
        var number = Fresh(Sentences, Rooms.World);
        game.Rooms.Talk(one, new("", $"{Sentences}_{number}"));
        if (dice.Next(3) == 0)
            Plan(Answer, 8, 20, other.Account, more: number);
    }

    void SayBack(Errand errand) => game.Rooms.Talk(game.Players.Look(errand.Who)!, new("", $"{Sentences}_{errand.More}_answer"));

    /// <summary>A battle is over.</summary>
    /// <param name="rises">The raider has come into a higher league.</param>
    internal void Raided(Player raider, Player target, int stars, bool rises)
    {
        if (raider.IsSimulated || !target.IsSimulated)
            return;
        PlanOnce(Grumble, 20, 90, target.Account, raider.Account, stars);
        if (stars > 0)
            OfferLater(raider, 600);
        if (rises || stars == 3)
            CheerFor(raider, rises);
    }

    void SayAfterRaid(Errand errand) => SayTo(game.Players.Look(errand.Who)!, game.Players.Look(errand.Whom)!, $"talk_raid_{errand.More}");

    /// <summary>Somebody has written to his friend. A neighbour answers once, whatever was written in between.</summary>
    internal void Hear(Player who, Player friend)
    {
        if (friend.IsSimulated && !who.IsSimulated)
            PlanOnce(Reply, 5, 25, friend.Account, who.Account);
    }

    /// <summary>
    /// Somebody has spoken to everybody. While there is no other player to answer him, a
    /// neighbour does: whom he met last in battle, or somebody near.
    /// </summary>
    internal void Hear(Player who)
    {
        if (!who.IsSimulated && game.Rooms.Listeners.All(one => one.Account == who.Account))
            PlanOnce(Echo, 5, 20, whom: who.Account);
    }

    void CallBack(Errand errand)
    {
        var player = game.Players.Look(errand.Whom)!;
        var met = player.Reports.Take(1).Select(Opponent).OfType<Player>();
        if (met.Concat(Around(player)).FirstOrDefault() is { } one)
            game.Rooms.Talk(one, Sentence("talk_private", Rooms.World));
    }

    void WriteBack(Errand errand) =>
        game.Rooms.TalkTo(
            game.Players.Look(errand.Who)!,
            game.Players.Look(errand.Whom)!,
            Sentence("talk_private", Rooms.Private(errand.Who, errand.Whom))
        );

    void CloseSeason(Errand errand)
    {
        if (game.Rooms.Listeners.FirstOrDefault() is { } listener && Around(listener).FirstOrDefault() is { } one)
            game.Rooms.Talk(one, Sentence("talk_season", Rooms.World));
    }
}
