using Foothold.Client;
using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>The chat messages that the game sends and stores, with a neighbour at the other end.</summary>
public sealed class ChatManagerTests : IDisposable
{
    readonly TestClient client = new();
    readonly int friend;

    public ChatManagerTests()
    {
        client.Login();
        friend = client.Server.Host.Neighbour(1, 1).Account;
        Between((_, neighbour, player) => player.Befriend(neighbour));
        Chat.Init();
        client.Play(1);
    }

    public void Dispose()
    {
        client.Dispose();
        Assert.Empty(client.Server.Failures);
    }

    static ChatManager Chat => ChatManager.instance!;

    /// <summary>Lets something happen on the server between two requests.</summary>
    void Between(Action<ChatRooms, Player, Player> act)
    {
        client.Server.Host.Handler.BetweenRequests(players =>
            act(client.Server.Host.Game.ChatRooms, players.Find(friend)!, players.Find(UserData.account_idx)!)
        );
        client.Play(.1);
    }

    static string Words(IEnumerable<Json> lines) => string.Join('|', lines.Select(line => line["chat_msg"].Text));

    /// <summary>Returns the question on the screen, and answers it.</summary>
    string Alert()
    {
        client.Play(.1);
        var said =
            client
                .World.Interface.VisibleElements()
                .Select(element => element.Words)
                .FirstOrDefault(words => words.Contains("letters", StringComparison.Ordinal))
            ?? "";
        PopUp.PopupCancel();
        client.Play(.1);
        return said;
    }

    [Fact]
    public void Messages_are_sent_within_their_length_limit_and_appear_once()
    {
        Assert.True(Chat.SendChatChannel(new('a', 200)));
        Assert.False(Chat.SendChatChannel(new('a', 201)));
        Assert.Contains("200", Alert());
        foreach (var nothing in (string[])["", " \n "])
            Assert.False(Chat.SendChatChannel(nothing));
        Assert.True(Chat.SendChatChannel("a \"quote\"\tand a \\"));
        client.Play(.1);
        Assert.Equal(new string('a', 200) + "|a \"quote\" and a \\", Words(Chat.channelChats));

        // No friend is selected yet
        Assert.False(Chat.SendChatFriend("Hello?"));
        Chat.TalkTo(friend, 1, friend);
        Assert.False(Chat.SendChatFriend(new string('a', 199) + '"'));
        Assert.Contains("200", Alert());
        Assert.True(Chat.SendChatFriend("Hello!"));
        client.Play(.1);
        Assert.Equal("Hello!", Words(Chat.friendChats[friend]));
        Assert.Equal(0, client.User.GetAlertMsgFriendCount());
    }

    [Fact]
    public void Messages_count_as_unread_until_read_or_until_the_player_changes()
    {
        Between(
            (rooms, neighbour, player) =>
            {
                rooms.SendToAll(neighbour, "Ahoy");
                rooms.SendTo(neighbour, player, "Just you");
                rooms.Notify("CHAT_CHANNEL", """{"account_idx": 0, "chat_type": "NOTICE", "chat_msg": "Fog"}""", player);
            }
        );
        Assert.Equal(
            (1, 1, "Ahoy|Fog"),
            (client.User.GetAlertMsgAllCount(), client.User.GetAlertMsgFriendIdxCount(friend), Words(Chat.channelChats))
        );
        client.User.SetChatAlramFriend(false);
        Between((rooms, neighbour, player) => rooms.SendTo(neighbour, player, "Again"));
        Assert.Equal((1, "Just you|Again"), (client.User.GetAlertMsgFriendCount(), Words(Chat.friendChats[friend])));

        // A broken connection is restored by itself, and nothing is sent twice
        client.Server.Host.Chat.Cut();
        client.Play(3);
        Between((rooms, neighbour, _) => rooms.SendToAll(neighbour, "Still here"));
        Assert.Equal("Ahoy|Fog|Still here", Words(Chat.channelChats));

        // Messages that a friend writes in the meantime arrive with the next connection
        client.Server.Host.Chat.Cut();
        Between((rooms, neighbour, player) => rooms.SendTo(neighbour, player, "Where are you?"));
        client.Play(3);
        Assert.Equal("Just you|Again|Where are you?", Words(Chat.friendChats[friend]));

        // Another player signs in on this machine
        client.User.SetData(
            Json.Parse(
                """{"account_idx": 99, "shard_no": 1, "shard_no_log": 1, "user": {"user_idx": 99, "clan_idx": 0, "nick": "Blake"}}"""
            )
        );
        Assert.Equal(
            (0, 0, 0, -1),
            (
                Chat.channelChats.Count,
                Chat.friendChats.Count,
                client.User.GetAlertMsgFriendCount() + client.User.GetAlertMsgAllCount(),
                Chat.talkToFriendAccount
            )
        );
    }

    [Fact]
    public void A_letter_counts_once_even_if_its_signal_comes_after_the_answer_that_counted_it()
    {
        var parcel = Goods.Read("BSCH", 5);
        var before = client.User.GetGiftCount();
        Between((_, neighbour, player) => player.Post(Player.Parcel, "mail_reward", from: neighbour, goods: parcel));
        Chat.FriendRefresh();
        client.Play(1);
        Assert.Equal(before + 1, client.User.GetGiftCount());
        Between((rooms, neighbour, player) => rooms.Signal(neighbour, player, FriendRules.HasAsked, "gift"));
        client.Play(3);
        Assert.Equal(before + 1, client.User.GetGiftCount());

        Between((_, neighbour, player) => player.Deliver(Player.Parcel, "mail_reward", "", neighbour, parcel));
        client.Play(3);
        Assert.Equal(before + 2, client.User.GetGiftCount());
    }

    [Fact]
    public void Players_who_ask_each_other_both_learn_at_once_that_they_are_friends()
    {
        var told = new List<string>();
        client.Server.Host.Game.ChatRooms.Delivering += delivery =>
        {
            if (delivery.Sessions is ["theirs"])
                told.Add(delivery.Message);
        };
        Between(
            (_, neighbour, player) =>
            {
                player.Unfriend(neighbour);
                neighbour.AskForFriendship(player);
                neighbour.User.SessionId = "theirs";
            }
        );
        Friendship.Ask(Json.Parse($$"""{"account_idx": {{friend}}, "user_idx": {{friend}}, "shard_no": 1}"""), () => { }, client.User);
        PopUp.Instance.pop!.Require<MessageBox>().Confirm.Click();
        client.Play(1);
        Assert.True(UserData.CheckIsMyFriend(friend));
        Assert.Contains(told, message => message.Contains("friend accept", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_end_of_a_friendship_also_ends_its_unread_messages(bool isEndedByPlayer)
    {
        Between((rooms, neighbour, player) => rooms.SendTo(neighbour, player, "Are you there?"));
        Assert.Equal(1, client.User.GetAlertMsgFriendCount());
        if (isEndedByPlayer)
        {
            Friendship.End(friend, friend, 1, () => { }, client.User);
            PopUp.Instance.pop!.Require<MessageBox>().Confirm.Click();
        }
        else
            Between(
                (rooms, neighbour, player) =>
                {
                    neighbour.Unfriend(player);
                    rooms.Signal(neighbour, player, FriendRules.HasEnded, "friend delete");
                }
            );
        client.Play(2);
        Assert.Equal((false, 0), (UserData.CheckIsMyFriend(friend), client.User.GetAlertMsgFriendCount()));
    }
}
