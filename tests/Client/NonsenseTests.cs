using Foothold.Client;
using Foothold.Rules;
using Xunit;

namespace Foothold.Tests;

/// <summary>A server that signs correctly what makes no sense.</summary>
public sealed class NonsenseTests : IDisposable
{
    readonly Table table = new();

    public void Dispose() => table.Dispose();

    /// <summary>Puts a JSON text wherever the answers to a path have this key; nothing takes the key away.</summary>
    void Say(string path, string key, string nonsense) =>
        table.Town.Server.Faults.Rewrite = (asked, envelope) =>
        {
            if (asked == path)
                Spoil(envelope["data"]);

            void Spoil(Json node)
            {
                if (node.Has(key) && nonsense.Length == 0)
                    node.Remove(key);
                else if (node.Has(key))
                    node[key] = Json.Parse(nonsense);
                foreach (var below in node)
                    Spoil(below);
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
    public void Nobody_enters_a_village_that_cannot_be(string key, string nonsense)
    {
        Say("/User/Login", key, nonsense);
        var isThere = false;
        table.BeginLogin("U", () => isThere = true);
        table.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal((false, null), (isThere, table.User.data));
    }

    [Theory]
    [InlineData("hq_lv", "-1")]
    [InlineData("unit_capa", "2147483647")]
    [InlineData("tech_lv", "-2000000000")]
    [InlineData("s3", "-1")]
    [InlineData("league_grade", "-1")]
    public void Numbers_that_no_table_knows_keep_nobody_out(string key, string nonsense)
    {
        Say("/User/Login", key, nonsense);
        var errors = new List<string>();
        void Hear(Stage.LogLevel level, string line)
        {
            if (level == Stage.LogLevel.Error && Stage.World.Here == table.World)
                errors.Add(line);
        }
        Stage.Log.Written += Hear;
        try
        {
            table.Login();
            table.World.Scenes.Load("Default");
            table.Until(() => VillageMain.isReadyToPlay, "the village");
            table.Play(1);
        }
        finally
        {
            Stage.Log.Written -= Hear;
        }
        Assert.DoesNotContain(errors, error => error.Contains("Exception", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("building", "{\"a\": 1}")]
    [InlineData("building", "[{\"bd_idx\": 1001}]")]
    [InlineData("pos_x", "\"left\"")]
    [InlineData("user", "\"you\"")]
    [InlineData("res_0", "")]
    public void What_the_player_has_outlives_a_senseless_answer(string key, string nonsense)
    {
        table.Login();
        var before = table.User.data!.ToString();
        var moved = false;
        var record = table.User.data["building"].First(one => one["spec_bld_id"].Int == 16);
        var mine = new Stage.SceneObject("mine").Add<Building>();
        mine.infoJson = record;
        mine.gridPosX = record["pos_x"].Int;
        mine.gridPosZ = record["pos_z"].Int;
        Say("/Building/Move", key, nonsense);
        table.User.BuildingMove(mine, _ => moved = true);
        table.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal((false, before), (moved, table.User.data.ToString()));
        // The server comes to its senses, and the order is done after all
        table.Town.Server.Faults.Rewrite = null;
        table.World.All<MessageBox>().Single().Confirm.Click();
        table.Until(() => moved, "the answer");
    }

    [Theory]
    [InlineData("/Pvp/FindOpposite", "opposite_info", "")]
    [InlineData("/Pvp/FindOpposite", "building", "[]")]
    [InlineData("/Game/GetPveInfo", "village_json", "[]")]
    [InlineData("/Game/GetPveInfo", "pos_x", "{}")]
    public void Nobody_is_led_to_a_base_that_cannot_be(string path, string key, string nonsense)
    {
        table.Login();
        Say(path, key, nonsense);
        var answers = 0;
        if (path == "/Pvp/FindOpposite")
            table.User.FindPVPCompetite(_ => answers++, 0, 0);
        else
            table.User.GetPveData("1", "1", _ => answers++);
        table.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal(0, answers);
        table.Town.Server.Faults.Rewrite = null;
        table.World.All<MessageBox>().Single().Confirm.Click();
        table.Until(() => answers == 1, "the base");
    }

    [Theory]
    [InlineData("version", "\"newest\"")]
    [InlineData("patchInfo", "\"all\"")]
    public void A_senseless_list_of_tables_takes_none_away(string key, string nonsense)
    {
        table.Login();
        var folder = Path.GetDirectoryName(table.Bundles.GetLocalAssetFilePath("SpecBuilding", 1))!;
        var before = Directory.GetFiles(folder).Order();
        Say("/PatchInfo", key, nonsense);
        table.BeginLogin("U", () => Assert.Fail("The login went on"));
        table.Until(() => PopUp.IsShown, "a word to the player");
        Assert.Equal(before, Directory.GetFiles(folder).Order());
    }

    [Fact]
    public void A_building_of_an_unknown_kind_changes_none_that_stands()
    {
        table.Login();
        var kinds = Kinds();
        var moved = false;
        var record = table.User.data!["building"][0];
        var centre = new Stage.SceneObject("centre").Add<Building>();
        centre.infoJson = record;
        centre.gridPosX = record["pos_x"].Int;
        centre.gridPosZ = record["pos_z"].Int;
        Say("/Building/Move", "spec_bld_id", "4711");
        table.User.BuildingMove(centre, _ => moved = true);
        table.Until(() => moved, "the answer");
        Assert.Equal(kinds, Kinds());

        string Kinds() => string.Join(' ', table.User.data!["building"].Select(one => one["spec_bld_id"].Text));
    }
}
