using Foothold.Client;
using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>What the game says and files, with a neighbour at the other end.</summary>
public sealed class ChatManagerTests : IDisposable
{
    readonly Table table = new();
    readonly int friend;

    public ChatManagerTests()
    {
        table.Login();
        friend = table.Town.Server.Neighbour(1, 1).Account;
        Between((_, neighbour, player) => player.Befriend(neighbour));
        Chat.Init();
        table.Play(1);
    }

    public void Dispose()
    {
        table.Dispose();
        Assert.Empty(table.Town.Failures);
    }

    static ChatManager Chat => ChatManager.instance!;

    /// <summary>Something happens at the other end.</summary>
    void Between(Action<Rooms, Player, Player> act)
    {
        table.Town.Server.Door.Between(players =>
            act(table.Town.Server.Game.Rooms, players.Find(friend)!, players.Find(UserData.account_idx)!)
        );
        table.Play(.1);
    }

    static string Words(IEnumerable<Json> lines) => string.Join('|', lines.Select(line => line["chat_msg"].Text));

    /// <summary>The question on the screen, and it is answered.</summary>
    string Alert()
    {
        table.Play(.1);
        var said =
            table
                .World.Interface.AllSeen()
                .Select(seen => seen.Words)
                .FirstOrDefault(words => words.Contains("letters", StringComparison.Ordinal))
            ?? "";
        PopUp.PopupCancel();
        table.Play(.1);
        return said;
    }

    [Fact]
    public void Lines_are_sent_within_their_limits_and_come_back_once()
    {
        Assert.True(Chat.SendChatChannel(new('a', 200)));
        Assert.False(Chat.SendChatChannel(new('a', 201)));
        Assert.Contains("200", Alert());
        foreach (var nothing in (string[])["", " \n "])
            Assert.False(Chat.SendChatChannel(nothing));
        Assert.True(Chat.SendChatChannel("a \"quote\"\tand a \\"));
        table.Play(.1);
        Assert.Equal(new string('a', 200) + "|a \"quote\" and a \\", Words(Chat.channelChats));

        // Nobody is chosen yet
        Assert.False(Chat.SendChatFriend("Hello?"));
        Chat.TalkTo(friend, 1, friend);
        Assert.False(Chat.SendChatFriend(new string('a', 199) + '"'));
        Assert.Contains("200", Alert());
        Assert.True(Chat.SendChatFriend("Hello!"));
        table.Play(.1);
        Assert.Equal("Hello!", Words(Chat.friendChats[friend]));
        Assert.Equal(0, table.User.GetAlertMsgFriendCount());
    }

    [Fact]
    public void What_others_say_is_counted_until_it_is_read_and_forgotten_with_the_player()
    {
        Between(
            (rooms, neighbour, player) =>
            {
                rooms.Talk(neighbour, "Ahoy");
                rooms.TalkTo(neighbour, player, "Just you");
                rooms.Tell("CHAT_CHANNEL", """{"account_idx": 0, "chat_type": "NOTICE", "chat_msg": "Fog"}""", player);
            }
        );
        Assert.Equal(
            (1, 1, "Ahoy|Fog"),
            (table.User.GetAlertMsgAllCount(), table.User.GetAlertMsgFriendIdxCount(friend), Words(Chat.channelChats))
        );
        table.User.SetChatAlramFriend(false);
        Between((rooms, neighbour, player) => rooms.TalkTo(neighbour, player, "Again"));
        Assert.Equal((1, "Just you|Again"), (table.User.GetAlertMsgFriendCount(), Words(Chat.friendChats[friend])));

        // A broken line ties itself again, and nothing is said twice
        table.Town.Server.Chat.Cut();
        table.Play(3);
        Between((rooms, neighbour, _) => rooms.Talk(neighbour, "Still here"));
        Assert.Equal("Ahoy|Fog|Still here", Words(Chat.channelChats));

        // Somebody else signs in on this machine
        table.User.SetData(
            Json.Parse(
                """{"account_idx": 99, "shard_no": 1, "shard_no_log": 1, "user": {"user_idx": 99, "clan_idx": 0, "nick": "Blake"}}"""
            )
        );
        Assert.Equal(
            (0, 0, 0, -1),
            (
                Chat.channelChats.Count,
                Chat.friendChats.Count,
                table.User.GetAlertMsgFriendCount() + table.User.GetAlertMsgAllCount(),
                Chat.talkToFriendAccount
            )
        );
    }
}
