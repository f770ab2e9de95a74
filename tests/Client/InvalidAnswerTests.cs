using Foothold.Client;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>A server that sends correctly signed nonsense.</summary>
public sealed class InvalidAnswerTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    /// <summary>Puts a JSON text wherever the answers to a path have this key; an empty text removes the key.</summary>
    void ReplaceInAnswers(string path, string key, string nonsense) =>
        client.Server.Host.Faults.Rewrite = (asked, envelope) =>
        {
            if (asked == path)
                Replace(envelope);

            void Replace(Json node)
            {
                if (node.Has(key) && nonsense.Length == 0)
                    node.Remove(key);
                else if (node.Has(key))
                    node[key] = Json.Parse(nonsense);
                foreach (var below in node)
                    Replace(below);
            }
        };

    [Theory]
    [InlineData("building", "")]
    [InlineData("building", "[]")]
    [InlineData("building", "\"none\"")]
    [InlineData("spec_bld_id", "4711")]
    [InlineData("user", "[{}]")]
    [InlineData("lv", "99999999999999")]
    [InlineData("ship_arrange", "null")]
    [InlineData("unit_deck", "")]
    public void A_login_with_an_invalid_village_is_refused(string key, string nonsense)
    {
        ReplaceInAnswers("/User/Login", key, nonsense);
        var isThere = false;
        client.BeginLogin("U", () => isThere = true);
        client.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal((false, null), (isThere, client.User.data));
    }

    [Theory]
    [InlineData("hq_lv", "-1")]
    [InlineData("unit_capa", "2147483647")]
    [InlineData("tech_lv", "-2000000000")]
    [InlineData("s3", "-1")]
    [InlineData("league_grade", "-1")]
    public void Numbers_outside_the_tables_do_not_stop_the_village_from_loading(string key, string nonsense)
    {
        ReplaceInAnswers("/User/Login", key, nonsense);
        var errors = new List<string>();
        client.Logged += (level, line) =>
        {
            if (level == Stage.LogLevel.Error)
                errors.Add(line);
        };
        client.EnterVillage();
        client.Play(1);
        Assert.DoesNotContain(errors, error => error.Contains("Exception", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("building", "")]
    [InlineData("building", "{\"a\": 1}")]
    [InlineData("building", "[{\"bd_idx\": 1001}]")]
    [InlineData("pos_x", "\"left\"")]
    [InlineData("user", "\"you\"")]
    [InlineData("res_0", "")]
    [InlineData("data", "")]
    [InlineData("data", "[1]")]
    [InlineData("data", "{}")]
    public void A_nonsensical_answer_leaves_the_players_data_intact(string key, string nonsense)
    {
        client.Login();
        var before = client.User.data!.ToString();
        var moved = false;
        var record = client.User.data.Buildings.First(one => one.BuildingType == 16);
        var mine = new Stage.SceneObject("mine").Add<Building>();
        mine.infoJson = record;
        mine.gridPosX = record.CellX;
        mine.gridPosZ = record.CellZ;
        ReplaceInAnswers("/Building/Move", key, nonsense);
        client.User.BuildingMove(mine, _ => moved = true);
        client.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal((false, before), (moved, client.User.data.ToString()));
        // The server comes to its senses, and the order is carried out after all
        client.Server.Host.Faults.Rewrite = null;
        client.World.All<MessageBox>().Single().Confirm.Click();
        client.Until(() => moved, "the answer");
    }

    [Theory]
    [InlineData("/Pvp/FindOpposite", "opposite_info", "")]
    [InlineData("/Pvp/FindOpposite", "building", "[]")]
    [InlineData("/Game/GetPveInfo", "village_json", "[]")]
    [InlineData("/Game/GetPveInfo", "pos_x", "{}")]
    [InlineData("/Game/GetPveInfo", "prefab", "\"StageMoon\"")]
    public void A_battle_against_an_invalid_base_does_not_begin(string path, string key, string nonsense)
    {
        client.Login();
        ReplaceInAnswers(path, key, nonsense);
        var answers = 0;
        if (path == "/Pvp/FindOpposite")
            client.User.FindPVPCompetite(_ => answers++, 0, 0);
        else
            client.User.GetPveData("1", "1", _ => answers++);
        client.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal(0, answers);
        client.Server.Host.Faults.Rewrite = null;
        client.World.All<MessageBox>().Single().Confirm.Click();
        client.Until(() => answers == 1, "the base");
    }

    [Theory]
    [InlineData("version", "\"newest\"")]
    [InlineData("patchInfo", "\"all\"")]
    public void An_invalid_list_of_tables_deletes_none(string key, string nonsense)
    {
        client.Login();
        var folder = Path.GetDirectoryName(client.Bundles.GetLocalAssetFilePath("SpecBuilding", 1))!;
        var before = Directory.GetFiles(folder).Order();
        ReplaceInAnswers("/PatchInfo", key, nonsense);
        client.BeginLogin("U", () => Assert.Fail("The login went on"));
        client.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal(before, Directory.GetFiles(folder).Order());
    }

    [Fact]
    public void An_unknown_kind_in_an_answer_changes_no_existing_building()
    {
        client.Login();
        var kinds = Kinds();
        var moved = false;
        var record = client.User.data!.Buildings[0];
        var centre = new Stage.SceneObject("centre").Add<Building>();
        centre.infoJson = record;
        centre.gridPosX = record.CellX;
        centre.gridPosZ = record.CellZ;
        ReplaceInAnswers("/Building/Move", "spec_bld_id", "4711");
        client.User.BuildingMove(centre, _ => moved = true);
        client.Until(() => moved, "the answer");
        Assert.Equal(kinds, Kinds());

        string Kinds() => string.Join(' ', client.User.data!.Buildings.Select(one => one.BuildingType));
    }

    [Fact]
    public void An_object_instead_of_a_list_changes_nothing()
    {
        client.Login();
        var before = client.User.data!.ToString();
        string[] lists =
        [
            "building",
            "parts",
            "ship_v2",
            "tech_unit",
            "upd_user_equip_parts",
            "del_user_equip_parts",
            "chat_history_friend",
            "chat_history_clan_friend",
            "chat_history_clan",
        ];
        foreach (var list in lists)
            client.User.ResponseHandler(Json.Parse($$"""{ "{{list}}": { "none": 5 } }"""));
        client.User.ResponseHandler(Json.Parse("""{ "sellResult": { "equipUpgradeMaterial": { "none": 5 } } }"""));
        Assert.Equal((before, 0), (client.User.data.ToString(), ChatManager.instance!.clanChats.Count));
    }
}
