using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;
using static Foothold.Rules.BuildingId;

namespace Foothold.Tests;

/// <summary>The contents of windows about buildings and ships.</summary>
public sealed class WindowTests : IDisposable
{
    const int Gunboat = 0;

    readonly TestClient client = new();

    public WindowTests() => client.Login();

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(0.4, "At once")]
    [InlineData(5.2, "5s")]
    [InlineData(3600, "1h")]
    [InlineData(12_600, "3h 30m")]
    [InlineData(180_000, "2d 2h")]
    [InlineData(9_000_000, "99d+")]
    public void Times_are_shown_in_their_two_largest_units(double seconds, string words) => Assert.Equal(words, TFUtil.ShownTime(seconds));

    [Theory]
    [InlineData(0.53f, 53)]
    [InlineData(1.05f, 105)]
    [InlineData(0.129f, 12)]
    public void A_fraction_is_converted_to_percent_without_losing_one(float share, int percent) =>
        Assert.Equal(percent, Fact.Percent(share));

    [Fact]
    public void A_towers_window_shows_the_targets_that_it_damages_more_than_others()
    {
        client.World.Scenes.Load("Default");
        client.Until(() => VillageMain.isReadyToPlay, "the village");
        var row = SpecBuilding.GetSpec(Watchtower);
        var window = UI_Manager.inst!.Open("UI_2/PopupInfo_tr")!.Require<qz_infopopup>();
        window.Init(row, 1, -1);
        Assert.Equal([], Strengths());
        var record = Json.NewObject();
        record[UICommon.BUILDING_EQUIP_KEY]["toMan"] = 1.25f - row.toMan;
        window.UpdateLeverageInfo(record);
        Assert.Equal(["+125%"], Strengths());
        // Values that are the same for all aren't worth showing
        record[UICommon.BUILDING_EQUIP_KEY]["toMan"] = 1 - row.toMan;
        window.UpdateLeverageInfo(record);
        Assert.Equal([], Strengths());

        IEnumerable<string> Strengths() =>
            window.Object.GetInChildren<Label>().Select(label => label.Text).Where(text => text.StartsWith('+'));
    }

    /// <summary>Galdria's riflemen take more room than Ulmira's, the first in the table.</summary>
    [Fact]
    public void An_empty_guard_post_shows_how_many_of_the_players_own_soldiers_fit()
    {
        client.World.Scenes.Load("Default");
        client.Until(() => VillageMain.isReadyToPlay, "the village");
        client.User.data!.User.Nation = "G";
        var post = Building.Sample(SpecBuilding.exType.DUB);
        (post.infoJson!.GarrisonType, post.infoJson.GarrisonSize, post.infoJson.Level) = (-1, 0, 1);
        var room = post.Object.GetOrAdd<BuildingUnitMake>().CountThatFits(SpecUnit.GetSpecWithId(UnitId.GaldrianRifleman));
        var window = UI_Manager.inst!.Open("UI/Final/PopUp_UnitProduce")!.Require<PopUpUnitProduce>();
        window.Init(post, 0);
        Assert.Contains(window.Object.GetInChildren<Label>(), label => label.Text == TFUtil.OutOf(0, room));
    }

    [Fact]
    public void A_higher_academy_promises_no_level_that_a_soldier_already_has()
    {
        var academy = Array.Find(SpecBuilding.GetAllSpecs(), row => row.ex_type == SpecBuilding.exType.ACA)!;
        UI_PopupUpgrade.AddListItem? Rifleman() =>
            Unlocks.WithUpgrades(academy, 5).Cast<UI_PopupUpgrade.AddListItem?>().FirstOrDefault(item => item!.Value.id == UnitId.Rifleman);

        var reach = Rifleman()!.Value.reach;
        Assert.True(reach > 1);
        client.User.data!.Units.First(tech => tech.UnitType == UnitId.Rifleman).TechLevel = reach;
        Assert.Null(Rifleman());
    }

    [Fact]
    public void A_ship_can_only_be_upgraded_if_the_shipyard_allows_it()
    {
        var user = client.User;
        var row = SpecShip.GetSpecWithId(Gunboat);
        var ship = Json.NewObject();
        ship.ShipType = Gunboat;
        ship.Level = 2;
        user.data!["ship"] = Json.NewArray();
        user.data["ship"].Add(ship);
        foreach (var part in row.needPartsId)
            user.data.Parts[$"p{part}"] = 1000;
        var yard = user.data.Buildings.First(record => SpecBuilding.GetSpec(record.BuildingType).ex_type == SpecBuilding.exType.SYD);

        yard.Level = row.maxLevel[2] - 1;
        user.SetRefId();
        Assert.False(user.CheckShipUpgradable(row));
        yard.Level = row.maxLevel[2];
        user.SetRefId();
        Assert.True(user.CheckShipUpgradable(row));
    }

    [Theory]
    [InlineData(0, "", "Gunboat level 2 needed")]
    [InlineData(1, "", "Gunboat level 2 needed")]
    [InlineData(2, "1", "")]
    [InlineData(3, "2", "")]
    public void A_skill_stays_dark_until_its_ship_has_learned_it(int level, string rank, string needs)
    {
        var row = SpecShip.GetSpecWithId(Gunboat);
        var usual = row.skillLevels[0];
        row.skillLevels[0] = [0, 1, 2, 2];
        try
        {
            var window = new SceneObject("Window").OnCanvas(Screens.Popups).Add<Box>();
            var balloon = qz_skillinfoballoon.Put(window);
            var skill = qz_skillinfoObject.Put(window, 60);
            skill.SetData(SpecSkill.GetSpecWithId(0), level, row, balloon, 0);
            Assert.Equal((rank, rank.Length == 0), (skill.energyText.Text, skill.shadow.Active));
            skill.PopSkillDescription();
            Assert.Equal(
                needs.Length > 0 ? [needs] : [],
                balloon.Object.GetInChildren<Label>().Skip(2).Where(label => label.Object.Active).Select(label => label.Text)
            );
        }
        finally
        {
            row.skillLevels[0] = usual;
        }
    }
}
