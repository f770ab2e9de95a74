using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The neighbours' friendships.</summary>
public sealed partial class NeighbourLife
{
    const string Decision = "decide";
    const string Offer = "offer";
    const string Present = "present";
    const double Day = 86400;

    /// <summary>How many neighbours ask a player to be friends on their own.</summary>
    const int MaxOffers = 5;

    /// <summary>One neighbour in this many refuses a player's friend request.</summary>
    const int RefusalEvery = 8;

    /// <summary>Plans a neighbour's answer to a player's friend request.</summary>
    internal void OnFriendRequest(Player player, Player neighbour)
    {
        if (neighbour.IsSimulated)
            PlanOnce(Decision, 60, 240, neighbour.Account, player.Account);
    }

    void Decide(Errand errand)
    {
        var neighbour = game.Players.Find(errand.Who)!;
        var player = game.Players.Find(errand.Whom)!;
        // The player may have withdrawn the request
        if (neighbour.RequestOf(player.Account) is null)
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

    void OfferLater(Player player, double seconds)
    {
        if (player.Friends.Count(friend => Neighbour(friend) is not null) < MaxOffers)
            PlanOnce(Offer, seconds, seconds + 60, whom: player.Account);
    }

    /// <summary>Lets a neighbour ask the player for friendship. Those whom the player has met in battle come first.</summary>
    void AskForFriendship(Errand errand)
    {
        var player = game.Players.Find(errand.Whom)!;
        var known = player.Reports.Select(Opponent).OfType<Player>().Concat(Around(player));
        if (known.FirstOrDefault(one => !player.IsFriend(one.Account) && player.RequestOf(one.Account) is null) is { } neighbour)
            AskFor(neighbour, player);
        OfferLater(player, 2 * Day);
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
                Goods.Read(game.Rewards.WantedPart(player, dice), 2 + player.User.CentreLevel / 2)
            );
        Plan(Present, Day, 1.5 * Day, whom: player.Account);
    }
}
