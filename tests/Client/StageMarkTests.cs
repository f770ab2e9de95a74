using System.Numerics;
using Foothold.Client;
using Foothold.Rules;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public sealed class StageMarkTests : IDisposable
{
    readonly TestClient client = new();
    readonly SceneObject map = new("map");

    /// <summary>Returns the campaign map, switched off so that nothing drifts.</summary>
    UI_PopupMapSelect Map() => map.Get<UI_PopupMapSelect>() ?? map.Add<UI_PopupMapSelect>(window => window.Enabled = false);

    public void Dispose() => client.Dispose();

    qz_mapselectListItem Mark(int stage, Vector2 place = default, Box? target = null)
    {
        var mark = qz_mapselectListItem.Template.Make<qz_mapselectListItem>(map);
        mark.stageIndex = $"{stage}";
        mark.targetPoint = target;
        mark.Object.Require<Box>().Position = place;
        client.Play(0.1);
        return mark;
    }

    [Fact]
    public void A_stage_opens_once_the_one_before_it_is_won()
    {
        client.Login();
        Map();
        string Look(int stage) =>
            Mark(stage) is var mark
                ? $"{(mark.locked.Active ? "locked" : "open")} {mark.stars.Count(star => star.Active)} {(qz_mapselectListItem.selectedbefore == mark ? "chosen" : "")}".Trim()
                : "";
        Assert.Equal(["open 0 chosen", "locked 0"], [Look(1), Look(2)]);
        client.User.data!.Campaign = Json.Parse(
            """[{"story": 1, "stage": 1, "combined": 1001, "clear_yn": "Y", "mission_a": "Y", "mission_b": "N", "mission_c": "Y"}]"""
        );
        Assert.Equal(["open 2", "open 0 chosen", "locked 0"], [Look(1), Look(2), Look(3)]);
    }

    [Theory]
    [InlineData("N", false)]
    [InlineData("Y", true)]
    public void A_campaign_is_complete_once_its_last_stage_is_won(string isLastWon, bool isComplete)
    {
        client.Login();
        client.User.data!.Campaign = Json.NewArray(
            CampaignStage
                .Of(1)
                .Select(stage => Json.Parse($$"""{"story": 1, "stage": {{stage.Number}}, "combined": {{stage.Key}}, "clear_yn": "Y"}"""))
        );
        client.User.data.Campaign[^1]["clear_yn"] = isLastWon;
        Assert.Equal(isComplete, UI_CampaignScrollItem.Count(1).IsComplete);
    }

    [Theory]
    [InlineData(2400, 1000)]
    [InlineData(1200, 1000)]
    public void The_map_fills_a_screen_whose_shape_changes_and_shows_all_of_its_battles(float width, float height)
    {
        client.EnterVillage();
        var map = UI_Manager.inst!.Open("UI_2/PopupMapSelect_prr3")!.Require<UI_PopupMapSelect>();
        client.Play(3);
        qz_popupstageinfo.instance!.Close();
        client.World.ScreenSize = new(width, height);
        client.Play(3);
        var pictures = map.land.Object.GetInChildren<Image>().Select(picture => client.World.Interface.OnScreen(picture.Object)).ToArray();
        Assert.True(pictures.Min(area => area.X) <= 0 && pictures.Max(area => area.Right) >= width);
        Assert.True(pictures.Min(area => area.Y) <= 0 && pictures.Max(area => area.Top) >= height);
        var flags = map.Object.GetInChildren<qz_mapselectListItem>().Select(flag => client.World.Interface.OnScreen(flag.Object)).ToArray();
        Assert.Equal(15, flags.Length);
        Assert.All(flags, area => Assert.True(area is { X: >= 0, Y: >= 0 } && area.Right <= width && area.Top <= height, $"{area}"));
    }

    /// <summary>If the marker is far enough above its target, the line leaves the target upwards.</summary>
    [Theory]
    [InlineData(200, 0, -10)]
    [InlineData(0, 200, 50)]
    [InlineData(0, 60, 10)]
    [InlineData(0, -200, -50)]
    [InlineData(-200, -20, -10)]
    public void A_line_leads_from_the_mark_to_its_place(float x, float y, float stub)
    {
        client.Login();
        var layers = Map();
        layers.skyObjects = new SceneObject("sky").Add<Box>();
        layers.onLandobjects = new SceneObject("land").Add<Box>();
        var mark = Mark(1, new(x, y), new SceneObject("place").Add<Box>());
        Assert.Equal([new(x, y), new(0, stub), Vector2.Zero], mark.points);
        var length = mark.line1!.Size.Y;
        var angle = (mark.line1.Object.LocalAngles.Z + 90) * MathF.PI / 180;
        var end = new Vector2(x, y) + (length - 2) * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        Assert.True(Vector2.Distance(end, mark.points[1]) < 0.01f, $"the long part ends at {end}");
    }
}
