using Foothold.GameServer;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Friends and letters, as requested by two clients.</summary>
public sealed class FriendTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestPlayer avery;
    readonly TestPlayer blake;
    readonly TestPlayer casey;

    public FriendTests()
    {
        avery = server.NewPlayer(nick: "Avery");
        blake = server.NewPlayer("G", "Blake");
        casey = server.NewPlayer(nick: "Casey");
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    static (string, object)[] To(TestPlayer other) =>
        [("to_account_idx", other.Account), ("to_user_idx", other.Account), ("to_shard_no", 1)];

    static Json[] Letters(TestPlayer player)
    {
        Assert.Equal(0, player.Do("/Gift/GiftList_v2"));
        return [.. player.Last.Letters];
    }

    static string[] Friends(TestPlayer player)
    {
        Assert.Equal(0, player.Do("/Friend/RefreshList", ("cur_fr_list", "")));
        return [.. player.Last["friends"]["friend_list"].Select(friend => friend.Nick)];
    }

    [Fact]
    public void Players_become_friends_when_a_request_is_accepted_and_either_can_end_it()
    {
        Assert.Equal(404, avery.Do("/Friend/Invite_v1", To(avery)));
        Assert.Equal(0, avery.Do("/Friend/Invite_v1", To(blake)));
        Assert.Equal(447, avery.Do("/Friend/Invite_v1", To(blake)));
        Assert.Equal(0, avery.Do("/Friend/BasicInfo"));
        Assert.Equal("Blake", avery.Last["friend_ingame_invite"].Single().Nick);

        var request = Letters(blake).Single();
        Assert.Equal(("F", "Avery", avery.Account), (request["gift_type"].Text, request["sender_nick"].Text, request["sender_idx"].Int));
        // Nobody can answer on somebody else's behalf
        Assert.Equal(404, casey.Do("/Gift/GiftAction", ("gift_idx", request["gift_idx"].Text), ("action_type", "Y")));
        Assert.Equal(0, blake.Do("/Gift/GiftAction", ("gift_idx", request["gift_idx"].Text), ("action_type", "Y")));
        Assert.Equal("Avery", blake.Last["added_friend"].Nick);
        Assert.Equal(404, blake.Do("/Gift/GiftAction", ("gift_idx", request["gift_idx"].Text), ("action_type", "Y")));
        Assert.Equal("Blake Avery", string.Join(' ', [.. Friends(avery), .. Friends(blake)]));

        server.Restart();
        foreach (var one in (TestPlayer[])[avery, blake, casey])
            one.Address = server.Host.Address;
        Assert.Equal(404, casey.Do("/Friend/DeleteFriend", To(avery)));
        var game = server.Host.Game;
        server.Host.Handler.BetweenRequests(players =>
            game.ChatRooms.SendTo(players.Find(avery.Account)!, players.Find(blake.Account)!, "Tea?")
        );
        Assert.Equal("Tea?", Talk());
        Assert.Equal(0, blake.Do("/Friend/DeleteFriend", To(avery)));
        Assert.Equal("", Talk());
        // The other player learns of it with the next answer
        Assert.Equal(0, avery.Do("/Friend/BasicInfo"));
        Assert.Equal((0, 0), (avery.Last["friend"].Count, avery.Last["friends"]["friend_list"].Count));

        Assert.Equal(0, avery.Do("/Friend/Invite_v1", To(blake)));
        Assert.Equal(0, blake.Do("/Gift/GiftAction", ("gift_idx", Letters(blake).Single()["gift_idx"].Text), ("action_type", "N")));
        Assert.Empty(Friends(avery).Concat(Friends(blake)));
        Assert.Equal(0, avery.Do("/Friend/BasicInfo"));
        Assert.Equal(0, avery.Last["friend_ingame_invite"].Count);

        string Talk() =>
            string.Join(
                ' ',
                game.ChatRooms.Messages(game.Players.Peek(blake.Account)!, avery.Account).Select(line => line["chat_msg"].Text)
            );
    }

    [Fact]
    public void Mutual_requests_need_no_answer_and_a_request_can_be_withdrawn()
    {
        Assert.Equal(0, avery.Do("/Friend/Invite_v1", To(blake)));
        Assert.Equal(0, avery.Do("/Friend/CancelInvitation", To(blake)));
        Assert.Empty(Letters(blake));
        Assert.Equal(404, avery.Do("/Friend/CancelInvitation", To(blake)));
        Assert.Equal(0, avery.Do("/Friend/Invite_v1", To(blake)));
        Assert.Equal(0, blake.Do("/Friend/BasicInfo"));
        Assert.Equal(1, blake.Last["gift_count"].Int);
        Assert.Equal(0, blake.Do("/Friend/Invite_v1", To(avery)));
        Assert.Equal(("Avery", "0"), (blake.Last["added_friend"].Nick, blake.Last["gift_count"].Text));
        Assert.Empty(Letters(blake));

        // After a week without an answer, the request can be repeated, and still counts once
        Assert.Equal(0, avery.Do("/Friend/Invite_v1", To(casey)));
        server.Host.Game.Clock.Skip(8 * 86400);
        Assert.Equal(0, avery.Do("/Friend/Invite_v1", To(casey)));
        Assert.Equal(0, avery.Do("/Friend/BasicInfo"));
        Assert.Single(avery.Last["friend_ingame_invite"]);
    }

    [Fact]
    public void A_request_waits_until_there_is_room_for_another_friend()
    {
        Assert.Equal(0, avery.Do("/Friend/Invite_v1", To(blake)));
        var request = Letters(blake).Single()["gift_idx"].Text;
        var friends = server.Host.Game.Players.Find(blake.Account)!.Tree.FriendAccounts;
        for (var account = 1000; friends.Count < FriendRules.MaxFriends; account++)
            friends.Add(account);
        Assert.Equal(504, blake.Do("/Gift/GiftAction", ("gift_idx", request), ("action_type", "Y")));
        friends.Remove(friends[0]);
        Assert.Equal(0, blake.Do("/Gift/GiftAction", ("gift_idx", request), ("action_type", "Y")));
        Assert.Equal("Avery", blake.Last["added_friend"].Nick);
    }

    [Fact]
    public void Players_are_found_by_code_or_part_of_their_name_with_everything_that_windows_show()
    {
        var found = casey.Ask("/Friend/FindNick", ("find_player_nick", "LAK"))["data"]["found_user"].Single();
        Assert.Equal(("Blake", "G", "N", blake.Account), (found.Nick, found.Nation, found["account_status"].Text, found.User.Account));
        Assert.Equal(
            "Blake",
            casey
                .Ask("/Friend/Find", ("find_player_code", found["player_code"].Text.ToLowerInvariant()))["data"]["found_user"]
                .Single()
                .Nick
        );
        Assert.Equal(0, casey.Ask("/Friend/FindNick", ("find_player_nick", "' OR ''='"))["data"]["found_user"].Count);
        Assert.Equal(0, casey.Ask("/Friend/FindNick", ("find_player_nick", "Casey"))["data"]["found_user"].Count);

        var profile = casey.Ask("/Friend/GetProfile", ("fr_account_idx", blake.Account))["data"]["friend_profile"];
        Assert.True(profile.Units.Count > 0 && profile["ship"].Count > 0 && profile["pvp_record_season"].Has("league_grade"));
        Assert.DoesNotContain(blake.User.SessionId, profile.ToString());
        Assert.False(casey.Ask("/Friend/GetProfile", ("fr_account_idx", 999))["data"].Has("friend_profile"));
    }

    [Fact]
    public void No_request_stands_between_parcels_that_are_collected_one_after_another()
    {
        server.Change(avery, SendParcel);
        Assert.Equal(0, blake.Do("/Friend/Invite_v1", To(avery)));
        server.Change(avery, SendParcel);
        Assert.Equal("F U U", string.Join(' ', Letters(avery).Select(letter => letter["gift_type"].Text)));

        static void SendParcel(GameServer.Player player) =>
            player.Post(GameServer.Player.Parcel, "mail_reward", goods: Goods.Read("PS05", 3));
    }

    [Fact]
    public void A_parcel_is_collected_once_and_counted_until_then()
    {
        server.Change(
            avery,
            player =>
            {
                player.Post(GameServer.Player.Parcel, "mail_reward", "With love", goods: Goods.Read("PS05", 3));
                player.Post(GameServer.Player.News, "mail_welcome", "Hello");
                player.Post(GameServer.Player.Reward, "mail_season_reward", goods: Goods.Read("BSCH", 40));
            }
        );
        Assert.Equal(0, avery.Do("/Friend/BasicInfo"));
        Assert.Equal(2, avery.Last["gift_count"].Int);
        var gems = avery.Tree.User.FreeGems;
        var letters = Letters(avery);
        Assert.Equal(
            ["R 4 40 ", "N -1 0 ", "U 8 3 5"],
            letters.Select(letter =>
                $"{letter["gift_type"].Text} {letter["item_id"].Text} {letter["item_cnt"].Text} {letter["extra_json"]["parts_id"].Text}"
            )
        );
        Assert.Equal(448, Do(letters[0], "N"));
        Assert.Equal(0, Do(letters[0], "Y"));
        Assert.Equal(gems + 40, avery.User.FreeGems);
        Assert.Equal(404, Do(letters[0], "Y"));
        Assert.Equal(0, Do(letters[2], "Y"));
        Assert.Equal(3, server.Saved(avery).Parts["p5"].Int);
        Assert.Equal("N", Letters(avery).Single()["gift_type"].Text);

        int Do(Json letter, string choice) => avery.Do("/Gift/GiftAction", ("gift_idx", letter["gift_idx"].Text), ("action_type", choice));
    }
}
