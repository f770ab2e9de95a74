using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What the neighbours say.</summary>
public sealed partial class NeighbourLife
{
    const string Greeting = "greet";
    const string Chat = "talk";
    const string Answer = "answer";
    const string Grumble = "grumble";
    const string Reply = "reply";
    const string Echo = "echo";
    const string SeasonEnd = "season";
    const string Sentences = "talk_chat";
    const string Replies = "talk_private";

    const int RaidMemorySeconds = 3 * 86400;

    /// <summary>The clan cheers for one in this many raids with three stars.</summary>
    const int CheerEvery = 4;

    /// <summary>Players who return within this many seconds aren't greeted again.</summary>
    const int ShortBreak = 900;

    /// <summary>Called when a player signs in, before they count as online.</summary>
    internal void OnLogin(Player player)
    {
        if (player.IsSimulated)
            return;
        var away = game.Clock.Second - player.Seen;
        if (away > ShortBreak)
            Replan(Greeting, 20, 60, player.Account, (int)Math.Min(int.MaxValue, away));
        Replan(Chat, 180, 480);
        if (Season.At(game.Clock).SecondsOfPlay is > 0 and var left)
            Replan(SeasonEnd, left, left + 60);
        if (game.Clans.Of(player) is { } clan)
            Replan(ClanChat, 90, 300, clan.Number);
    }

    /// <summary>Acquaintances speak first: neighbours who have raided the player, were raided by them, or are friends.</summary>
    void Greet(Errand errand)
    {
        var player = game.Players.Peek(errand.Whom)!;
        var reports = player.Reports.Where(report => game.Clock.Second - report["reg_date"].Long < RaidMemorySeconds).ToArray();
        var raid = reports.FirstOrDefault(report => report.Side == "D");
        var attack = reports.FirstOrDefault(report => report.Side == "A");
        if (raid is not null && game.Clock.Second - raid["reg_date"].Long < errand.More && Opponent(raid) is { } visitor)
        {
            SayTo(visitor, player, raid.Stars > 0 ? "talk_overrun" : "talk_held");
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

    /// <summary>Lets a neighbour write to a player: privately to friends, otherwise in the public chat.</summary>
    void SayTo(Player who, Player player, string group)
    {
        if (who.IsFriend(player.Account))
            game.ChatRooms.SendTo(who, player, Sentence(group, ChatRooms.Private(who.Account, player.Account), player));
        else
            game.ChatRooms.SendToAll(who, Sentence(group, ChatRooms.World, player));
    }

    /// <summary>The neighbour on the other side of a battle.</summary>
    Player? Opponent(Json? report) =>
        report is null ? null : Neighbour(report[report.Side == "A" ? "def_account_idx" : "atk_account_idx"].Int);

    Player? Neighbour(int account) => game.Players.Peek(account) is { IsSimulated: true } one ? one : null;

    /// <summary>Small talk, as long as somebody is online to hear it.</summary>
    void SmallTalk(Errand errand)
    {
        Plan(Chat, 180, 480);
        if (
            game.ChatRooms.Listeners.FirstOrDefault() is not { } listener
            || Around(listener).Take(2).ToArray() is not [var one, var other]
            || Fresh(Sentences, ChatRooms.World) is not { } number
        )
            return;
        game.ChatRooms.SendToAll(one, new("", $"{Sentences}_{number}"));
        if (dice.Next(3) == 0)
            Plan(Answer, 8, 20, other.Account, more: number);
    }

    void SayBack(Errand errand) => game.ChatRooms.SendToAll(game.Players.Peek(errand.Who)!, new("", $"{Sentences}_{errand.More}_answer"));

    /// <summary>Plans what the neighbours say after a raid.</summary>
    /// <param name="rises">The raider has been promoted.</param>
    internal void OnRaid(Player raider, Player target, int stars, bool rises)
    {
        if (raider.IsSimulated || !target.IsSimulated)
            return;
        PlanOnce(Grumble, 20, 90, target.Account, raider.Account, stars);
        if (stars > 0)
            PlanOnce(Offer, 600, 660, whom: raider.Account);
        if (rises || stars == 3 && dice.Next(CheerEvery) == 0)
            CheerFor(raider, target, rises);
    }

    void SayAfterRaid(Errand errand) => SayTo(game.Players.Peek(errand.Who)!, game.Players.Peek(errand.Whom)!, $"talk_raid_{errand.More}");

    /// <summary>Plans a neighbour's answer to a friend's messages: one, however many there were.</summary>
    internal void OnMessage(Player who, Player friend)
    {
        if (friend.IsSimulated && !who.IsSimulated)
            PlanOnce(Reply, 5, 25, friend.Account, who.Account);
    }

    /// <summary>
    /// Plans an answer to a player's message in the public chat. If no other player is online to answer, a neighbour does: the
    /// last one they met in battle, or one living nearby.
    /// </summary>
    internal void OnMessage(Player who)
    {
        if (!who.IsSimulated && game.ChatRooms.Listeners.All(one => one.Account == who.Account))
            PlanOnce(Echo, 5, 20, whom: who.Account);
    }

    void CallBack(Errand errand)
    {
        var player = game.Players.Peek(errand.Whom)!;
        var met = player.Reports.Take(1).Select(Opponent).OfType<Player>();
        if (met.Concat(Around(player)).FirstOrDefault() is { } one)
            game.ChatRooms.SendToAll(one, Sentence(Replies, ChatRooms.World));
    }

    void WriteBack(Errand errand) =>
        game.ChatRooms.SendTo(
            game.Players.Peek(errand.Who)!,
            game.Players.Peek(errand.Whom)!,
            Sentence(Replies, ChatRooms.Private(errand.Who, errand.Whom))
        );

    void CloseSeason(Errand errand)
    {
        if (game.ChatRooms.Listeners.FirstOrDefault() is { } listener && Around(listener).FirstOrDefault() is { } one)
            game.ChatRooms.SendToAll(one, Sentence("talk_season", ChatRooms.World));
    }
}
