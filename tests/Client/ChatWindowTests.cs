using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>How the chat window displays messages.</summary>
public sealed class ChatWindowTests : IDisposable
{
    const int Lines = 5000;

    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    static Json Line(int number)
    {
        var line = Json.NewObject();
        line.Account = number % 7 + 100;
        line.Nick = "Lena Stone";
        line["chat_msg"] = $"{number}: {string.Concat(Enumerable.Repeat("soup ", number % 40))}";
        line["date"] = 1;
        return line;
    }

    [Fact]
    public void Only_visible_messages_are_created_and_a_new_one_does_not_scroll_the_list()
    {
        client.EnterVillage();
        var chat = ChatManager.instance!;
        chat.channelChats.AddRange(Enumerable.Range(0, Lines).Select(Line));
        var window = UI_Manager.inst!.Open<qz_communityUI>("UI/Final/CommunityUI")!;
        client.Play(0.5);
        Assert.Equal(Lines - 1, Newest());
        Hear();
        Assert.Equal(Lines, Newest());

        var view = window.publicChatList.View;
        for (var i = 0; i < 60; i++)
        {
            view.Offset = Vector2.Zero;
            client.Play(0.05);
        }
        var seen = Newest();
        Assert.InRange(seen, 1, Lines - 200);
        Hear();
        Assert.Equal(seen, Newest());
        Assert.InRange(window.publicChatList.Object.GetInChildren<qz_generalChatObject>(alsoInactive: true).Count(), 5, 40);

        void Hear()
        {
            var line = Line(chat.channelChats.Count);
            chat.channelChats.Add(line);
            chat.actionChatChannel!(new("CHAT_CHANNEL", line));
            client.Play(0.1);
        }

        int Newest() =>
            window
                .publicChatList.Object.GetInChildren<qz_generalChatObject>()
                .Max(row => int.Parse(row.chatcontent!.contents.Split(':')[0]));
    }

    [Fact]
    public void Players_have_nobody_to_write_to_until_their_first_friend_comes()
    {
        client.EnterVillage();
        client.User.data!["friends"]["friend_list"] = Json.NewArray();
        var window = UI_Manager.inst!.Open<UI_Community>(UI_Community.Template.Path)!;
        window.SetTab(ChatManager.Private);
        client.Play(0.5);
        Assert.False(window.inputFriend.Object.ActiveInTree);
        client.User.data["friends"]["friend_list"].Add(Line(1));
        client.Play(0.5);
        Assert.True(window.inputFriend.Object.ActiveInTree);
    }

    [Fact]
    public void A_message_is_only_listed_while_its_chat_is_open()
    {
        client.EnterVillage();
        var chat = ChatManager.instance!;
        var window = UI_Manager.inst!.Open<qz_communityUI>(qz_communityUI.Template.Path)!;
        client.Play(0.5);
        window.OpenPrivateChatWindow();
        Hear(chat.channelChats, chat.actionChatChannel!);
        Assert.Equal(0, window.publicChatList.Count);

        window.ShowTab(ChatManager.Private);
        client.Play(0.5);
        client.User.data!["friends"]["friend_list"] = Json.NewArray([Line(1)]);
        client.Play(0.1);
        Hear(chat.MessagesWith(Line(1).Account), chat.actionChatFriend!);
        Assert.Equal(1, window.publicChatList.Count);
        client.User.data["friends"]["friend_list"] = Json.NewArray();
        client.Play(0.1);
        Hear(chat.MessagesWith(Line(1).Account), chat.actionChatFriend!);
        Assert.Equal(0, window.publicChatList.Count);

        void Hear(List<Json> messages, ChatManager.CallbackChat tell)
        {
            messages.Add(Line(1));
            tell(new("CHAT", Line(1)));
            client.Play(0.1);
        }
    }

    [Fact]
    public void A_new_friend_does_not_end_the_chat_with_another_one()
    {
        client.EnterVillage();
        UI_Manager.inst!.Open<UI_Community>(UI_Community.Template.Path)!.SetTab(ChatManager.Private);
        client.Play(0.5);
        client.User.data!["friends"]["friend_list"] = Json.NewArray([Line(1), Line(2)]);
        client.Play(0.5);
        ChatFriendListRow.chatFriendRows[1].OnClickFriendList();
        client.User.data["friends"]["friend_list"].Add(Line(3));
        client.Play(0.5);
        Assert.Equal((3, Line(2).Account), (ChatFriendListRow.chatFriendRows.Count, ChatManager.instance!.talkToFriendAccount));
    }

    [Fact]
    public void The_menu_for_the_author_of_an_old_clan_message_shows_their_name()
    {
        client.EnterVillage();
        var entry = Json.Parse("""{"msg_type": "MSG", "account_idx": 37, "extra_json": {"nick": "Noor", "lv": 17, "chat_msg": "Soup?"}}""");
        var row = qz_generalChatObject.Template.Make<qz_generalChatObject>(UI_Manager.inst!.popup);
        row.SetChat(new(entry, isClanBoard: true));
        row.face.Object.Require<Stage.Button>().Click();
        var author = DropDownMenuUser.instance!.linkedInfoHolder;
        Assert.Equal(("Noor", 17), (author.nick, author.lv));
    }

    [Fact]
    public void A_profile_that_is_opened_again_no_longer_shows_a_clan_that_the_person_has_left()
    {
        var author = new UserInfoHolder(Line(1));
        author.OverwriteInfo(Json.Parse("""{"user": {"nick": "Noor"}, "clan": {"c_name": "Ducks"}}"""));
        Assert.Equal("Ducks", author.userData!.Clan.ClanName);
        author.OverwriteInfo(Json.Parse("""{"user": {"nick": "Noor"}}"""));
        Assert.False(author.userData.Has("clan"));
    }

    [Fact]
    public void The_clan_counts_a_new_member_as_soon_as_the_chat_announces_them()
    {
        client.EnterVillage();
        ChatManager.instance!.Init();
        var host = client.Server.Host;
        var neighbour = host.Neighbour(1, 1).Account;
        host.Handler.BetweenRequests(players =>
            host.Game.Clans.Found(players.Find(UserData.account_idx)!, "Ducks", "0|0|0", "Quack", ClanRules.Open, 1)
        );
        var window = UI_Manager.inst!.Open<qz_communityUI>(qz_communityUI.Template.Path)!;
        client.Play(0.5);
        window.ShowTab(ChatManager.Clan);
        client.Play(1);
        Assert.EndsWith("1 / 30", window.numbers.Text);
        host.Handler.BetweenRequests(players =>
            host.Game.NeighbourLife.Come(players.Find(neighbour)!, host.Game.Clans.Of(players.Find(UserData.account_idx)!)!)
        );
        client.Play(2);
        Assert.EndsWith("2 / 30", window.numbers.Text);
    }

    [Theory]
    [InlineData("MRI", "nick", "Noor", "\"Noor\" has joined the clan.")]
    [InlineData("MUR", "nick", "Noor", "\"Noor\" has left the clan.")]
    [InlineData("MRA", "from_nick", "Mara", ": Let in by \"Mara\".")]
    [InlineData("CFG", "from_nick", "<b>Mara</b>", "\"<b>Mara</b>\" has changed the clan's settings.")]
    [InlineData("LVU", "c_lv", "5", "The clan is now level 5!")]
    [InlineData("MSG", "chat_msg", "<b>Soup</b>", "<b>Soup</b>")]
    public void Clan_news_is_shown_as_plain_text(string kind, string about, string what, string words)
    {
        client.Login();
        var entry = Json.NewObject();
        entry["msg_type"] = kind;
        entry["lang_key"] = $"clan_board_{kind.ToLowerInvariant()}";
        entry["is_lang"] = true;
        entry["reg_date"] = "2026-03-01 11:00:00";
        entry["extra_json"][about] = what;
        var shown = new qz_ChatObject(entry, isClanBoard: true);
        Assert.Equal((words, 1772362800), (Stage.Markup.Strip(shown.Words), shown.receivedTime));
    }
}
