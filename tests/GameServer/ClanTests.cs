using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>Clans: founding, joining, leading and leaving them, and what only their members may do.</summary>
public sealed class ClanTests : IDisposable
{
    readonly TestServer server = new();
    readonly TestPlayer leader;
    readonly TestPlayer other;
    readonly TestPlayer stranger;

    public ClanTests()
    {
        leader = server.NewVeteran("Leader", 6);
        other = server.NewVeteran("Other", 3);
        stranger = server.NewVeteran("Stranger", 2);
        server.Change(leader, player => player.User.Gold = 20000);
    }

    public void Dispose()
    {
        server.Dispose();
        Assert.Empty(server.Failures);
    }

    static (string, object)[] Form(
        string name = "Sea Wolves",
        string mark = "3|0|7",
        int type = 1,
        int medals = 10,
        string about = "We howl"
    ) => [("c_name", name), ("c_mark", mark), ("c_introduce", about), ("c_join_type", type), ("c_join_medal", medals), ("c_world_idx", 0)];

    static (string, object)[] At(Json clan, int type = 1, object? applicant = null) =>
        [("apply_type", type), ("target_clan_idx", clan.ClanId), ("apply_idx", applicant ?? -1)];

    Json Found(params (string, object)[] form)
    {
        Assert.Equal(0, leader.Do("/Clan/Create", form.Length > 0 ? form : Form()));
        return leader.Last.Clan;
    }

    [Fact]
    public void Founding_a_clan_costs_gold_and_needs_a_clan_hall_and_valid_details()
    {
        foreach (
            var form in (IEnumerable<(string, object)[]>)
                [
                    Form(name: " "),
                    Form(name: new string('a', 21)),
                    Form(name: "<b>"),
                    Form(mark: "3|12|0"),
                    Form(mark: "x"),
                    Form(type: 3),
                    Form(medals: 0),
                    Form(about: ""),
                ]
        )
            Assert.Equal(406, leader.Do("/Clan/Create", form));
        Assert.Equal(448, stranger.Do("/Clan/Create", Form()));
        var clan = Found();
        Assert.Equal((10000, 1, 1, "3|0|7"), (leader.User.Gold, clan.MemberRank, clan.MemberCount, clan.ClanEmblem));
        Assert.Equal(400, leader.Do("/Clan/Create", Form("Second")));
        server.Change(
            other,
            player =>
            {
                player.User.Gold = 9999;
                player.User.FreeGems = 100;
            }
        );
        Assert.Equal(406, other.Do("/Clan/Create", Form("SEA wolves")));
        Assert.Equal(403, other.Do("/Clan/Create", Form("Ducks")));
        Assert.Equal(0, other.Do("/Clan/Create", [.. Form("Ducks"), ("is_cash", 1)]));
        Assert.Equal((0, 99), (other.User.Gold, other.User.FreeGems));
    }

    [Fact]
    public void Only_leaders_admit_new_members()
    {
        var clan = Found();
        Assert.Equal(448, other.Do("/Clan/Join", At(clan)));
        Assert.Equal(0, other.Do("/Clan/Application", At(clan)));
        Assert.Equal(447, other.Do("/Clan/Application", At(clan)));
        Assert.Equal(0, other.Do("/Clan/MemberList", ("target_clan_idx", clan.ClanId), ("req_type", 2)));
        Assert.Equal(1, other.Last["req_clan_application"].Count);

        Assert.Equal(405, stranger.Do("/Clan/ApplicationList", At(clan)));
        Assert.Equal(405, other.Do("/Clan/Join", At(clan, 3, other.Account)));
        Assert.Equal(0, leader.Do("/Clan/ApplicationList", At(clan)));
        var applicant = leader.Last["clan_application"].Single();
        Assert.Equal("Other", applicant["apply_nick"].Text);
        Assert.Equal(0, leader.Do("/Clan/Join", At(clan, 3, applicant["apply_idx"].Text)));
        Assert.Equal(404, leader.Do("/Clan/Join", At(clan, 3, applicant["apply_idx"].Text)));

        // The new member learns of it with the next answer, whatever the request
        Assert.Equal(0, other.Do("/Friend/BasicInfo"));
        Assert.Equal((4, clan.ClanId), (other.Last.Clan.MemberRank, other.User.ClanId));
        Assert.Equal(405, other.Do("/Clan/Modify", [.. Form(), .. At(clan)]));
        Assert.Equal(405, stranger.Do("/Clan/GetBoard", ("clan_idx", clan.ClanId)));
        Assert.Equal(0, other.Do("/Clan/GetBoard", ("clan_idx", clan.ClanId)));
        Assert.Equal(
            ["MRI Leader", "MRA Other"],
            other.Last["board_list"].Select(entry => $"{entry["msg_type"].Text} {entry["extra_json"].Nick}")
        );
    }

    [Fact]
    public void A_leader_learns_that_an_applicant_has_founded_another_clan()
    {
        Assert.Equal(0, other.Do("/Clan/Application", At(Found())));
        Assert.Equal(0, leader.Do("/Friend/BasicInfo"));
        Assert.Equal(1, leader.Last.Clan.ApplicationCount);
        server.Change(other, player => player.User.Gold = ClanRules.FoundingPrice);
        Assert.Equal(0, other.Do("/Clan/Create", Form("Ducks")));
        Assert.Equal(0, leader.Do("/Friend/BasicInfo"));
        Assert.True(leader.Last.Clan.Exists);
        Assert.Equal(0, leader.Last.Clan.ApplicationCount);
    }

    [Fact]
    public void Only_players_without_a_clan_can_be_invited()
    {
        Found();
        Assert.Equal(0, leader.Do("/Clan/Invite", ("to_account_idx", other.Account)));
        Assert.Equal(447, leader.Do("/Clan/Invite", ("to_account_idx", other.Account)));
        server.Change(other, player => player.User.Gold = ClanRules.FoundingPrice);
        Assert.Equal(0, other.Do("/Clan/Create", Form("Ducks")));
        // The refusal is about the other player's clan, not about that of the one who reads it
        Assert.Equal("clan_invited_has_one", leader.Ask("/Clan/Invite", ("to_account_idx", other.Account))["msg"].Text);
        Assert.Equal("clan_has_one", other.Ask("/Clan/Create", Form("Geese"))["msg"].Text);
    }

    [Fact]
    public void A_clan_survives_its_leader_but_not_its_last_member()
    {
        var clan = Found(Form("Möwen", type: 0));
        Assert.Equal(502, server.NewPlayer().Do("/Clan/Join", At(clan)));
        Assert.Equal(0, other.Do("/Clan/Join", At(clan)));
        server.Restart();
        foreach (var one in (TestPlayer[])[leader, other, stranger])
            one.Address = server.Host.Address;
        Assert.Equal(0, leader.Do("/Clan/Secession", At(clan)));
        Assert.Equal((0, false), (leader.User.ClanId, leader.Last.Has("clan")));
        Assert.Equal(0, other.Do("/Clan/Modify", [.. Form(name: "Nobody reads this", mark: "1|1|1", type: 2), .. At(clan)]));
        Assert.Equal(("Möwen", "1|1|1", 1), (other.Last.Clan.ClanName, other.Last.Clan.ClanEmblem, other.Last.Clan.MemberRank));
        Assert.Equal(448, leader.Do("/Clan/Join", At(clan)));

        Assert.Equal(0, stranger.Do("/Clan/Search", ("search_type", 1), ("search_text", "MÖW"), ("page", 1), ("offset", 10)));
        Assert.Equal(clan.ClanCode, stranger.Last["clan_list"].Single().ClanCode);
        Assert.Equal(0, other.Do("/Clan/Secession", At(clan)));
        Assert.Equal(0, stranger.Do("/Clan/Search", ("search_type", 2), ("search_text", clan.ClanCode)));
        Assert.Equal(0, stranger.Last["clan_list"].Count);
    }
}
