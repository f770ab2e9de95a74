using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

public sealed class RequestTests : IDisposable
{
    readonly TestClient client = new();

    public void Dispose() => client.Dispose();

    static Building Place(Json record)
    {
        var building = new SceneObject("building").Add<Building>();
        building.infoJson = record;
        building.specBldInfo = SpecBuilding.GetSpec(record.BuildingType);
        building.gridPosX = record.CellX;
        building.gridPosZ = record.CellZ;
        return building;
    }

    Json Record(int spec_bld_id) => client.User.data!.Buildings.First(record => record.BuildingType == spec_bld_id);

    [Fact]
    public void An_upgrade_is_paid_for_and_merged_into_the_buildings_record()
    {
        client.Login();
        var record = Record(CommandCentre);
        var gold = client.User.MyResource()[0];
        var centre = Place(record);
        Assert.True(Res.maxCapacity[0] > 0);
        var order = new List<string>();
        client.User.BuildingUpgrade(centre, 0, answer => order.Add($"upgrade {record.Level}"));
        client.User.BuildingMove(Place(Record(GoldMine)), _ => order.Add("move"));
        Assert.Empty(order);
        client.Until(() => order.Count == 2, "both answers");
        Assert.Equal(["upgrade 2", "move"], order);
        Assert.Same(record, centre.infoJson);
        Assert.Equal(gold - SpecBuilding.GetSpec(CommandCentre).priceGold[1], client.User.MyResource()[0]);
        var sent = Assert.Single(client.Server.Host.Handler.Log.Of("/Building/Upgrade"));
        Assert.Equal("-1", sent.Text("transform_spec_id"));
    }

    [Fact]
    public void The_waiting_sign_only_appears_if_an_answer_takes_long()
    {
        var sign = NetLoading.Template.Make<NetLoading>();
        sign.Hide();
        sign.Show(true);
        client.Play(0.2);
        Assert.False(IsVisible());
        client.Play(0.4);
        Assert.True(IsVisible());

        // The next request follows at once
        sign.Hide();
        client.Play(Clock.Step);
        sign.Show(true);
        client.Play(Clock.Step);
        Assert.True(IsVisible());

        // Much later, there is another one
        sign.Hide();
        client.Play(1);
        sign.Show(true);
        client.Play(0.2);
        Assert.False(IsVisible());

        bool IsVisible() => client.World.Interface.VisibleElements().Any(one => one.Object.Name == "gear");
    }

    [Fact]
    public void The_waiting_sign_stays_until_the_last_of_several_orders_is_answered()
    {
        client.EnterVillage();
        client.Play(1);
        client.Server.Host.Faults.Slowness = TimeSpan.FromSeconds(1);
        var answers = 0;
        var building = Building.bldList[0];
        for (var i = 0; i < 3; i++)
            client.User.BuildingMove(building, _ => answers++);
        client.Play(0.6);
        while (answers < 3)
        {
            Assert.True(IsVisible(), $"after {answers} answers");
            client.Play(Clock.Step);
        }
        client.Play(0.1);
        Assert.False(IsVisible());

        bool IsVisible() =>
            client
                .World.All<NetLoading>()
                .Any(sign => sign.Object.ActiveInTree && sign.Object.GetInChildren<Layer>().All(layer => layer.Alpha == 1));
    }

    [Fact]
    public void A_request_whose_answer_is_lost_is_repeated_but_never_paid_twice()
    {
        client.Login();
        var record = Record(CommandCentre);
        var gold = client.User.MyResource()[0];
        var done = 0;
        client.Server.Host.Faults.Lose("/Building/Upgrade", 2);
        client.User.BuildingUpgrade(Place(record), 0, _ => done++);
        client.Until(() => done == 1, "the third answer");
        client.Play(5);
        Assert.Equal((1, 3), (done, client.Server.Host.Handler.Log.Of("/Building/Upgrade").Count));
        Assert.Equal(gold - SpecBuilding.GetSpec(CommandCentre).priceGold[1], client.User.MyResource()[0]);
    }

    [Theory]
    [InlineData("/Game/UpdatePveProgress?account_idx=7&live_unit_json_v2=%5B%5D", true)]
    [InlineData("\0\0\0\0", false)]
    [InlineData("", false)]
    [InlineData("/Game/UpdatePveProgress?account_idx=7&sto\n", false)]
    public void A_damaged_report_of_a_battle_is_not_sent(string stored, bool isSent)
    {
        var data = client.World.Data;
        data.Write(data.PathTo("unsent-battle.txt"), stored);
        Assert.Equal(isSent ? stored : null, WWWHelper.ReadUnsent());
    }

    [Theory]
    [InlineData(29_000)]
    [InlineData(60_000)]
    [InlineData(200_000)]
    public void An_overlong_report_of_a_battle_does_not_stop_the_login(int length)
    {
        client.Login();
        var data = client.World.Data;
        data.Write(data.PathTo("unsent-battle.txt"), "/Game/UpdatePveProgress?story=" + new string('%', length));
        WWWHelper.Res? answer = null;
        WWWHelper.Post2GameServer(
            "/User/Login",
            new()
            {
                ["platform_type"] = "AN",
                ["platform_user_id"] = client.World.Settings.DeviceId,
                ["unsent_battle"] = WWWHelper.ReadUnsent() ?? "",
            },
            granted => answer = granted,
            refused => answer = refused
        );
        client.Until(() => answer is not null, "the answer");
        Assert.False(answer!.IsRefused);
    }

    [Fact]
    public void The_queue_continues_after_a_refusal_and_after_a_failing_screen()
    {
        client.Login();
        var ends = 0;
        var mine = Place(Record(GoldMine));
        (mine.gridPosX, mine.gridPosZ) = (999, 999);
        client.User.BuildingMove(
            mine,
            answer =>
            {
                Assert.Equal(406, answer.data.ResultCode);
                ends++;
                throw new InvalidOperationException("a screen that fails on purpose");
            }
        );
        client.User.BuildingUpgrade(Place(Record(CommandCentre)), 0, _ => ends++);
        client.Until(() => ends == 2, "both ends");
        Assert.True(client.User.callbackGet);
    }

    /// <summary>
    /// Both ways of sending a request: one that is granted, one that is refused, and one whose window is closed before the
    /// answer arrives.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_caller_gets_its_answer_as_long_as_it_exists(bool isQueued)
    {
        client.Login();
        var heard = new List<string>();
        var window = new SceneObject("window").Add<Box>();
        var button = new SceneObject("button").Add<Box>().Object.Add<Button>();
        button.Clicked += () => Ask("League", null);
        client.World.Interface.OnBehalfOf(button, button.Click);
        Until("yes League");
        Assert.Equal(default, button.Object.Require<Box>().Shift);
        client.Server.Host.Faults.Refuse("/Pvp/LeagueSeasonInfo", 403, "");
        // The button that sent the request shakes
        client.World.Interface.OnBehalfOf(button, () => Ask("Refused", null));
        Until("no Refused");
        Assert.NotEqual(default, button.Object.Require<Box>().Shift);
        Ask("Closed", window);
        window.Object.Destroy();
        Ask("After", null);
        Until("no After");
        Assert.Equal(["yes League", "no Refused", "no After"], heard);

        void Ask(string name, Component? caller)
        {
            if (isQueued)
                WWWHelper.PostQueue("Pvp/LeagueSeasonInfo", new(), _ => heard.Add($"yes {name}"), _ => heard.Add($"no {name}"), caller);
            else
                WWWHelper.Post2GameServer(
                    "/Pvp/LeagueSeasonInfo",
                    new(),
                    _ => heard.Add($"yes {name}"),
                    _ => heard.Add($"no {name}"),
                    caller
                );
        }

        void Until(string last) => client.Until(() => heard.LastOrDefault() == last, last);
    }

    /// <summary>The naval base is identified when the order is sent, not when it was placed.</summary>
    [Fact]
    public void Orders_are_sent_in_turn_to_the_right_path()
    {
        client.Login();
        var user = client.User;
        var centre = Place(Record(CommandCentre));
        var ends = 0;
        void End(WWWHelper.Res _) => ends++;
        user.SetShipArrange(2, 0, End);
        user.BuildingRefund(centre, [5, 6, 7, 8], End);
        user.BuildingUnitMake(centre, End);
        user.SetSpeedTech(centre.infoJson!, [1, 2, 3, 4, 5], 2, 3, End);
        user.ShipBuild(centre.infoJson!, [1, 2, 3, 4], End);
        user.SetDataShip(centre.infoJson!, End);
        var harbour = client.User.data!.Buildings.First(record =>
            SpecBuilding.GetSpec(record.BuildingType).ex_type == SpecBuilding.exType.HAR
        );
        Building.bldList = [Place(harbour)];
        client.Until(() => ends == 6, "all answers");
        Building.bldList = [];
        string Sent(string path, string fields) =>
            string.Join(' ', fields.Split(' ').Select(field => Assert.Single(client.Server.Host.Handler.Log.Of(path)).Text(field)));
        Assert.Equal($"0 2 {harbour.UniqueId}", Sent("/Ship/SetArrangeV2", "spec_ship_id slot naval_bd_idx"));
        Assert.Equal("5 8 0", Sent("/Building/Destroy", "refund_res_0 refund_res_3 refund_cash"));
        Assert.Equal("0 0 1", Sent("/Building/Modify", "cost_res_0 cost_cash spec_bld_id"));
        Assert.Equal("4 5 3 2", Sent("/Tech/Research", "cost_res_3 cost_cash spec_unit_id tech_lv"));
        Assert.Equal("4 1 1 0", Sent("/Ship/Construct", "cost_res_3 spec_ship_id ship_lv act_state"));
        Assert.Equal("1", Sent("/ShipV2/UpgradeV2", "spec_ship_id"));
    }

    [Fact]
    public void After_a_restart_old_answers_are_ignored()
    {
        client.Login();
        var late = false;
        client.Server.Host.Faults.Delay("/Building/Upgrade", TimeSpan.FromSeconds(2));
        client.User.BuildingUpgrade(Place(Record(CommandCentre)), 0, _ => late = true);
        client.Play(0.5);
        UserData.ResetQueue();
        client.User.data = null;
        client.Play(5);
        Assert.False(late);
        Assert.Null(client.User.data);
        client.Login();
        client.User.BuildingMove(Place(Record(GoldMine)), _ => late = true);
        client.Until(() => late, "an action after the new login");
    }

    [Fact]
    public void Tables_are_encrypted_on_disk()
    {
        client.Login();
        var version = client.World.Settings.GetInt("SpecBuilding");
        var file = client.Bundles.GetLocalAssetFilePath("SpecBuilding", version);
        Assert.DoesNotContain("levelLimit", File.ReadAllText(file));
        Assert.Contains("levelLimit", qz_bundlemanager.GetCachedSpec("SpecBuilding"));
        Assert.Equal(31, Directory.GetFiles(Path.GetDirectoryName(file)!).Length);
        Assert.Empty(client.Server.Host.Handler.Log.Of($"/tables/SpecBuilding_v{version}"));
    }

    [Fact]
    public void Secrets_stay_out_of_the_log()
    {
        client.Login();
        var log = File.ReadAllText(Directory.GetFiles(client.World.Data.Path, "log_web_request_*.log").Single());
        Assert.Contains("platform_user_id=***", log);
        Assert.DoesNotContain(client.World.Settings.DeviceId, log.Replace(client.World.Settings.DeviceId[..8], ""));
        Assert.DoesNotContain(client.User.data!.User.SessionId, log);
    }
}
