using System.Text.Json.Nodes;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

/// <summary>Players on one server who chat over the game's own connection.</summary>
public sealed class ChatTests : IDisposable
{
    readonly ManualClock clock = new(new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero));
    readonly TestServer server;
    readonly Guest avery;
    readonly Guest blake;
    readonly Guest casey;
    Guest[] Guests => [avery, blake, casey];

    public ChatTests()
    {
        server = new(clock);
        avery = new(this, "Avery");
        blake = new(this, "Blake");
        casey = new(this, "Casey");
        Settle();
    }

    public void Dispose()
    {
        foreach (var guest in Guests)
            guest.World.Dispose();
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    /// <summary>A player with their own connection, and the messages they have received.</summary>
    sealed class Guest
    {
        readonly HeadlessLoop loop;

        public Guest(ChatTests test, string nick)
        {
            Player = test.server.NewPlayer(nick: nick);
            World = new(new Clock(test.clock));
            loop = new(
                World,
                test.clock,
                connection => test.server.Host.Chat.IsInSync(connection.Id, connection.Count.Sent, connection.Count.Received)
            );
            World.Connection.Received += (name, what) =>
            {
                if (name == "JOINED_CHANNEL")
                    Say("BASIC_INFO", ("account_idx", Player.Account), ("sess_id", Player.User.SessionId));
                else
                    Heard.Add(
                        $"{name} {Json.Parse(what) switch { var line when line.Has("chat_msg") => $"{line.Nick}: {line["chat_msg"].Text}", var signal => signal["data"]["type"].Text }}"
                    );
            };
            World.Connection.Open(test.server.Host.Address);
        }

        public TestPlayer Player { get; }
        public World World { get; }
        public List<string> Heard { get; } = [];

        public void Step() => loop.Step();

        public void Say(string name, params (string Key, object Value)[] what)
        {
            var line = new JsonObject();
            foreach (var (key, value) in what)
                line[key] = value is int number ? number : $"{value}";
            Assert.True(World.Connection.Send(name, line));
        }

        public void Signal(int type, Guest to) =>
            Assert.True(
                World.Connection.Send(
                    "DATA",
                    new JsonObject
                    {
                        ["data"] = new JsonObject { ["type"] = type },
                        ["to_account_idx"] = to.Player.Account,
                    }
                )
            );

        /// <summary>Returns the messages received since the last call.</summary>
        public string Take()
        {
            var heard = string.Join(", ", Heard);
            Heard.Clear();
            return heard;
        }
    }

    void Settle()
    {
        for (var i = 0; i < 4; i++)
            foreach (var guest in Guests)
                guest.Step();
    }

    void Hears(Guest guest, string what)
    {
        Settle();
        Assert.Equal(what, guest.Take());
    }

    static (string, object)[] To(Guest other) =>
        [("to_account_idx", other.Player.Account), ("to_user_idx", other.Player.Account), ("to_shard_no", 1)];

    /// <summary>Messages from others can contain anything.</summary>
    [Fact]
    public void An_unreadable_message_does_not_stop_the_game()
    {
        blake.World.Connection.Received += (_, _) => throw new InvalidOperationException("on purpose");
        avery.Say("CHAT_CHANNEL", ("chat_msg", "one"));
        Settle();
        avery.Say("CHAT_CHANNEL", ("chat_msg", "two"));
        Hears(blake, "CHAT_CHANNEL Avery: one, CHAT_CHANNEL Avery: two");
    }

    [Fact]
    public void Public_messages_always_carry_the_senders_real_name()
    {
        avery.Say(
            "CHAT_CHANNEL",
            ("chat_msg", "Ahoy \"there\""),
            ("nick", "Blake"),
            ("account_idx", 0),
            ("chat_type", "NOTICE"),
            ("is_lang", "true")
        );
        foreach (var guest in Guests)
            Hears(guest, "CHAT_CHANNEL Avery: Ahoy \"there\"");
        avery.Say("CHAT_CHANNEL", ("chat_msg", new string('a', 201)));
        avery.Say("CHAT_CHANNEL", ("chat_msg", " "));
        Hears(blake, "");

        // Newcomers see the last messages; players who only lost their connection don't see them again
        server.Host.Chat.Cut();
        Settle();
        var late = new Guest(this, "Late");
        for (var i = 0; i < 4; i++)
            late.Step();
        Assert.Equal("CHAT_CHANNEL Avery: Ahoy \"there\"", late.Take());
        late.World.Dispose();
        for (var i = 0; i < 150; i++)
            avery.Step();
        Assert.True(avery.World.Connection.IsOpen);
        Assert.Equal("", avery.Take());
    }

    [Fact]
    public void Only_friends_receive_each_others_messages()
    {
        avery.Say("CHAT_FRIEND", [("chat_msg", "Hello?"), .. To(blake)]);
        // A signal is only passed on after the event, and only once
        avery.Signal(0, blake);
        Hears(blake, "");
        Assert.Equal(0, avery.Player.Do("/Friend/Invite_v1", To(blake)));
        avery.Signal(0, blake);
        avery.Signal(0, blake);
        Hears(blake, "DATA 0");
        Assert.Equal(0, blake.Player.Do("/Friend/Invite_v1", To(avery)));
        blake.Signal(100, avery);
        Hears(avery, "DATA 100");

        avery.Say("CHAT_FRIEND", [("chat_msg", "Soup is ready"), .. To(blake)]);
        Hears(blake, "CHAT_FRIEND Avery: Soup is ready");
        Hears(avery, "CHAT_FRIEND Avery: Soup is ready");
        casey.Say("CHAT_FRIEND", [("chat_msg", "For me too?"), .. To(blake)]);
        Hears(blake, "");
        Hears(casey, "");

        blake.Player.Login("G", "Blake");
        var told = blake.Player.Tree["chat_history_friend"].Single();
        Assert.Equal(
            ("Soup is ready", avery.Player.Account, avery.Player.Account),
            (told["chat_msg"].Text, told.Account, told["fr_account_idx"].Int)
        );
        // Blake's old connection used a session that has expired
        avery.Say("CHAT_FRIEND", [("chat_msg", "Still there?"), .. To(blake)]);
        Hears(blake, "");
    }

    /// <summary>Gives a player what founding a clan requires, lets them found one, and returns its number.</summary>
    int FoundClan(Guest founder, int joinType)
    {
        server.Change(
            founder.Player,
            player =>
            {
                player.User.Gold = ClanRules.FoundingPrice;
                player.Tree.Buildings.Add(player.NewBuilding(player.NewIndex(), 12, 1, 0, 0));
            }
        );
        Assert.Equal(
            0,
            founder.Player.Do(
                "/Clan/Create",
                ("c_name", "Ducks"),
                ("c_mark", "0|0|0"),
                ("c_introduce", "Quack"),
                ("c_join_type", joinType),
                ("c_join_medal", 1)
            )
        );
        return founder.Player.Last.Clan.ClanId;
    }

    [Fact]
    public void Only_clan_members_write_and_receive_clan_messages()
    {
        var clan = FoundClan(avery, ClanRules.Open);
        server.Change(blake.Player, player => player.AddMedals(10));
        Assert.Equal(0, blake.Player.Do("/Clan/Join", ("apply_type", 1), ("target_clan_idx", clan)));
        Hears(avery, "CHAT_GUILD : \"Avery\" has joined the clan., CHAT_GUILD : \"Blake\" has joined the clan.");
        blake.Take();

        blake.Say("CHAT_GUILD", ("chat_msg", "Dinner at mine"), ("clan_idx", 0));
        casey.Say("CHAT_GUILD", ("chat_msg", "I'm hungry, too"), ("clan_idx", clan), ("c_name", "Ducks"));
        Hears(avery, "CHAT_GUILD Blake: Dinner at mine");
        Hears(blake, "CHAT_GUILD Blake: Dinner at mine");
        Hears(casey, "");
        Assert.Equal(0, blake.Player.Do("/Clan/Secession", ("target_clan_idx", clan)));
        avery.Take();
        avery.Say("CHAT_GUILD", ("chat_msg", "More soup for us"));
        Hears(blake, "");
        Assert.Equal(0, avery.Player.Do("/Clan/GetBoard", ("clan_idx", clan)));
        Assert.Equal("MRI MRI MSG MUR MSG", string.Join(' ', avery.Player.Last["board_list"].Select(entry => entry["msg_type"].Text)));
    }

    [Fact]
    public void Clan_members_hear_which_level_their_clan_has_reached()
    {
        FoundClan(avery, ClanRules.Open);
        Settle();
        avery.Take();
        foreach (var medals in (int[])[1, 3200])
        {
            server.Change(avery.Player, player => player.AddMedals(medals));
            server.Change(avery.Player, player => server.Host.Game.Clans.Count(player, won: true));
        }
        Hears(avery, "CHAT_GUILD : The clan is now level 2!");
    }

    [Fact]
    public void Only_clan_leaders_see_and_decide_on_applicants()
    {
        server.Change(blake.Player, player => player.AddMedals(10));
        var clan = FoundClan(avery, ClanRules.OnRequest);
        Settle();
        avery.Take();
        Assert.Equal(0, blake.Player.Do("/Clan/Application", ("apply_type", 1), ("target_clan_idx", clan)));
        Hears(avery, "SYSTEM_MESSAGE : ui_chat_applicant_waits");
        Hears(casey, "");
        (string, object)[] letIn = [("apply_type", 3), ("target_clan_idx", clan), ("apply_idx", blake.Player.Account)];
        foreach (var path in (string[])["/Clan/ApplicationList", "/Clan/Join"])
        foreach (var other in (Guest[])[blake, casey])
            Assert.Equal(405, other.Player.Do(path, letIn));
        // An applicant isn't a member yet
        blake.Say("CHAT_GUILD", ("chat_msg", "Am I in?"), ("clan_idx", clan));
        avery.Say("CHAT_GUILD", ("chat_msg", "Shall we?"));
        Hears(avery, "CHAT_GUILD Avery: Shall we?");
        Hears(blake, "");

        Assert.Equal(0, avery.Player.Do("/Clan/Join", letIn));
        Hears(blake, "CHAT_GUILD : \"Blake\" has joined the clan., SYSTEM_MESSAGE : mail_clan_accepted");
        Hears(casey, "");
        Assert.Equal(404, avery.Player.Do("/Clan/Join", letIn));
    }
}
