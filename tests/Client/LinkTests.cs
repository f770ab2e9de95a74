using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class LinkTests : IDisposable
{
    const int Centre = 1;
    const int GoldMine = 16;
    readonly Table table = new();

    public void Dispose() => table.Dispose();

    static Building Place(Json record)
    {
        var building = new SceneObject("building").Add<Building>();
        building.infoJson = record;
        building.specBldInfo = SpecBuilding.GetSpec(record["spec_bld_id"].Int);
        building.gridPosX = record["pos_x"].Int;
        building.gridPosZ = record["pos_z"].Int;
        return building;
    }

    Json Record(int spec_bld_id) => table.User.data!["building"].First(record => record["spec_bld_id"].Int == spec_bld_id);

    [Fact]
    public void An_upgrade_runs_from_the_wallet_to_the_merged_record()
    {
        table.Login();
        var record = Record(Centre);
        var gold = table.User.MyResource()[0];
        var centre = Place(record);
        Assert.Equal(gold, Res.maxCapacity[0] > 0 ? gold : -1);
        var order = new List<string>();
        table.User.BuildingUpgrade(centre, 0, answer => order.Add($"upgrade {record["lv"].Int}"));
        table.User.BuildingMove(Place(Record(GoldMine)), _ => order.Add("move"));
        Assert.Empty(order);
        table.Until(() => order.Count == 2, "both answers");
        Assert.Equal(["upgrade 2", "move"], order);
        Assert.Same(record, centre.infoJson);
        Assert.Equal(gold - SpecBuilding.GetSpec(Centre).priceGold[1], table.User.MyResource()[0]);
        var sent = Assert.Single(table.Town.Server.Door.Log.Of("/Building/Upgrade"));
        Assert.Equal("-1", sent.Text("transform_spec_id"));
    }

    [Fact]
    public void A_slow_or_lost_answer_is_asked_for_again_and_never_paid_twice()
    {
        table.Login();
        var record = Record(Centre);
        var gold = table.User.MyResource()[0];
        var done = 0;
        table.Town.Server.Faults.Lose("/Building/Upgrade", 2);
        table.User.BuildingUpgrade(Place(record), 0, _ => done++);
        table.Until(() => done == 1, "the third answer");
        table.Play(5);
        Assert.Equal((1, 3), (done, table.Town.Server.Door.Log.Of("/Building/Upgrade").Count));
        Assert.Equal(gold - SpecBuilding.GetSpec(Centre).priceGold[1], table.User.MyResource()[0]);
    }

    [Fact]
    public void A_refusal_and_a_failing_screen_leave_the_queue_open()
    {
        table.Login();
        var ends = 0;
        var mine = Place(Record(GoldMine));
        (mine.gridPosX, mine.gridPosZ) = (999, 999);
        table.User.BuildingMove(
            mine,
            answer =>
            {
                Assert.Equal(406, answer.data["result_code"].Int);
                ends++;
                throw new InvalidOperationException("a screen that fails on purpose");
            }
        );
        table.User.BuildingUpgrade(Place(Record(Centre)), 0, _ => ends++);
        table.Until(() => ends == 2, "both ends");
        Assert.True(table.User.callbackGet);
    }

    /// <summary>
    /// Both ways to ask: one that is granted, one that is refused, and one whose window is closed before the answer comes.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_asks_hears_yes_or_no_while_he_is_there(bool inTurn)
    {
        table.Login();
        var heard = new List<string>();
        var window = new SceneObject("window").Add<Box>();
        var key = new SceneObject("key").Add<Box>().Object.Add<Button>();
        key.Clicked += () => Ask("League", null);
        table.World.Interface.InNameOf(key, key.Click);
        Until("yes League");
        Assert.Equal(default, key.Object.Need<Box>().Shift);
        table.Town.Server.Faults.Refuse("/Pvp/LeagueSeasonInfo", 403, "");
        // The key that asked for it shakes its head
        table.World.Interface.InNameOf(key, () => Ask("Refused", null));
        Until("no Refused");
        Assert.NotEqual(default, key.Object.Need<Box>().Shift);
        Ask("Closed", window);
        window.Object.Destroy();
        Ask("After", null);
        Until("no After");
        Assert.Equal(["yes League", "no Refused", "no After"], heard);

        void Ask(string name, Component? asker)
        {
            if (inTurn)
                WWWHelper.PostQueue("Pvp/LeagueSeasonInfo", new(), _ => heard.Add($"yes {name}"), _ => heard.Add($"no {name}"), asker);
            else
                WWWHelper.Post2GameServer(
                    "/Pvp/LeagueSeasonInfo",
                    new(),
                    _ => heard.Add($"yes {name}"),
                    _ => heard.Add($"no {name}"),
                    asker
                );
        }

        void Until(string last) => table.Until(() => heard.LastOrDefault() == last, last);
    }

    /// <summary>The naval base is named when the order leaves, not when it was given.</summary>
    [Fact]
    public void Orders_leave_in_turn_each_for_its_own_place()
    {
        table.Login();
        var user = table.User;
        var centre = Place(Record(Centre));
        var ends = 0;
        void End(WWWHelper.Res _) => ends++;
        user.SetShipArrange(2, 0, End);
        user.BuildingRefund(centre, [5, 6, 7, 8], End);
        user.BuildingUnitMake(centre, End);
        user.SetSpeedTech(centre.infoJson!, [1, 2, 3, 4, 5], 2, 3, End);
        user.ShipBuild(centre.infoJson!, [1, 2, 3, 4], End);
        user.SetDataShip(centre.infoJson!, End);
        var harbour = table
            .User.data!["building"]
            .First(record => SpecBuilding.GetSpec(record["spec_bld_id"].Int).ex_type == SpecBuilding.exType.HAR);
        Building.bldList = [Place(harbour)];
        table.Until(() => ends == 6, "all answers");
        Building.bldList = [];
        string Sent(string path, string fields) =>
            string.Join(' ', fields.Split(' ').Select(field => Assert.Single(table.Town.Server.Door.Log.Of(path)).Text(field)));
        Assert.Equal($"0 2 {harbour["bd_idx"].Text}", Sent("/Ship/SetArrangeV2", "spec_ship_id slot naval_bd_idx"));
        Assert.Equal("5 8 0", Sent("/Building/Destroy", "refund_res_0 refund_res_3 refund_cash"));
        Assert.Equal("0 0 1", Sent("/Building/Modify", "cost_res_0 cost_cash spec_bld_id"));
        Assert.Equal("4 5 3 2", Sent("/Tech/Research", "cost_res_3 cost_cash spec_unit_id tech_lv"));
        Assert.Equal("4 1 1", Sent("/Ship/Construct", "cost_res_3 spec_ship_id ship_lv"));
        Assert.Equal("1", Sent("/ShipV2/UpgradeV2", "spec_ship_id"));
    }

    [Fact]
    public void After_a_restart_old_answers_belong_to_nobody()
    {
        table.Login();
        var late = false;
        table.Town.Server.Faults.Delay("/Building/Upgrade", TimeSpan.FromSeconds(2));
        table.User.BuildingUpgrade(Place(Record(Centre)), 0, _ => late = true);
        table.Play(0.5);
        UserData.ResetQueue();
        table.User.data = null;
        table.Play(5);
        Assert.False(late);
        Assert.Null(table.User.data);
        table.Login();
        table.User.BuildingMove(Place(Record(GoldMine)), _ => late = true);
        table.Until(() => late, "an action after the new login");
    }

    [Fact]
    public void Tables_can_be_read_in_the_game_only()
    {
        table.Login();
        var version = table.World.Settings.GetInt("SpecBuilding");
        var file = table.Bundles.GetLocalAssetFilePath("SpecBuilding", version);
        Assert.DoesNotContain("levelLimit", File.ReadAllText(file));
        Assert.Contains("levelLimit", qz_bundlemanager.GetCachedSpec("SpecBuilding"));
        Assert.Equal(31, Directory.GetFiles(Path.GetDirectoryName(file)!).Length);
        Assert.Empty(table.Town.Server.Door.Log.Of($"/tables/SpecBuilding_v{version}"));
    }

    [Fact]
    public void Secrets_stay_out_of_the_log()
    {
        table.Login();
        var log = File.ReadAllText(Directory.GetFiles(table.World.Data.Path, "log_web_request_*.log").Single());
        Assert.Contains("platform_user_id=***", log);
        Assert.DoesNotContain(table.World.Settings.DeviceId, log.Replace(table.World.Settings.DeviceId[..8], ""));
        Assert.DoesNotContain(table.User.data!["user"]["sess_id"].Text, log);
    }
}
