using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The neighbours' friendships.</summary>
public sealed partial class NeighbourLife
{
    const string Decision = "decide";
    const string Offer = "offer";
    const string Present = "present";
    const double Day = 86400;

    /// <summary>How many of a player's friend requests are answered within minutes. The others wait for their turn.</summary>
    const int QuickDecisions = 3;

    /// <summary>How many seconds such a turn takes: nobody makes fifty friends in one evening.</summary>
    const double DecisionSeconds = 3 * Hour;

    /// <summary>The longest time until another neighbour asks a player to be friends.</summary>
    const int MaxDaysBetweenOffers = 30;

    /// <summary>One neighbour in this many refuses a player's friend request.</summary>
    const int RefusalEvery = 8;

    /// <summary>Plans a neighbour's answer to a player's friend request.</summary>
    internal void OnFriendRequest(Player player, Player neighbour)
    {
        // After withdrawing and repeating a request, the first answer still counts
        if (!neighbour.IsSimulated || IsPlanned(Decision, neighbour.Account, player.Account))
            return;
        var now = game.Clock.Now;
        var last = player.Tree.DecisionsEnd;
        // Only open requests take turns. A later time comes from a clock that was wrong
        var longest = (player.Tree.AskedAccounts.Count + QuickDecisions) * DecisionSeconds;
        var next = (game.Clock.IsAhead(last, longest) ? last : now) + DecisionSeconds;
        player.Tree.DecisionsEnd = next;
        var wait = Math.Max(0, next - now - QuickDecisions * DecisionSeconds);
        Plan(Decision, wait + 60, wait + 240, neighbour.Account, player.Account);
    }

    void Decide(Errand errand)
    {
        var neighbour = game.Players.Find(errand.Who)!;
        var player = game.Players.Find(errand.Whom)!;
        // The player may have withdrawn the request. It doesn't matter that the letter expires while the game is closed
        if (!player.HasAsked(neighbour))
            return;
        neighbour.ForgetRequest(player);
        if ((neighbour.Account + player.Account) % RefusalEvery == 0 || !player.HasRoomForFriends)
        {
            player.ForgetRequest(neighbour);
            player.Post(Player.News, "mail_few_words", Words("talk_friend_no", player), neighbour);
            game.ChatRooms.Signal(neighbour, player, FriendRules.HasRefused, "friend onreject");
            return;
        }
        player.Befriend(neighbour);
        game.ChatRooms.Signal(neighbour, player, FriendRules.HasAccepted, "friend accept");
        Greet(neighbour, player);
    }

    /// <summary>Greets a new friend, no matter who sent the request: the neighbour says a few words, and soon sends a present.</summary>
    internal void Greet(Player neighbour, Player player)
    {
        if (!neighbour.IsSimulated || player.IsSimulated)
            return;
        SayTo(neighbour, player, "talk_friend_yes");
        PlanOnce(Present, 240, 480, whom: player.Account);
    }

    /// <summary>
    /// Lets a neighbour ask the player for friendship. Those whom the player has met in battle come first. The more friends
    /// players have, the longer it takes until somebody else asks.
    /// </summary>
    void AskForFriendship(Errand errand)
    {
        var player = game.Players.Find(errand.Whom)!;
        var known = player.Reports.Select(Opponent).OfType<Player>().Concat(Around(player));
        if (known.FirstOrDefault(MayAsk) is { } neighbour)
            AskFor(neighbour, player);
        var days = Math.Min(2 + player.Friends.Count(), MaxDaysBetweenOffers);
        Plan(Offer, days * Day, (days + 1) * Day, whom: player.Account);

        bool MayAsk(Player one) => !player.IsFriend(one.Account) && player.RequestOf(one.Account) is null && !player.HasAsked(one);
    }

    public void AskFor(Player neighbour, Player player)
    {
        game.Players.Find(neighbour.Account)!.AskForFriendship(player, Words("talk_friend_ask", player));
        game.ChatRooms.Signal(neighbour, player, FriendRules.HasAsked, "friend invite");
    }

    /// <summary>
    /// Lets one of the player's friends among the neighbours send a parcel a day, with what the player needs next.
    /// </summary>
    void SendPresent(Errand errand)
    {
        var player = game.Players.Find(errand.Whom)!;
        if (player.Friends.Select(Neighbour).OfType<Player>().OrderBy(_ => dice.Next()).FirstOrDefault() is not { } friend)
            return;
        if (!player.Letters.Any(letter => letter["title"].Text == "mail_reward" && letter["from"].Int > 0))
            player.Deliver(
                Player.Parcel,
                "mail_reward",
                Words("talk_present", player),
                friend,
                Goods.Read(game.Rewards.WantedPart(player, dice), RaidRules.PartsOfStar(player.User.CentreLevel))
            );
        Plan(Present, Day, 1.5 * Day, whom: player.Account);
    }
}
