namespace Foothold.Client;

public sealed partial class qz_replaylistitem
{
    public const float Height = 144;

    // The space for losses, with and without a second button beside it
    const float LossesWidth = 399;
    const float WideLossesWidth = 651;

    public static readonly Template Template = new(
        "UI_2/ReplayListObject_r",
        root => root.GetOrAdd<Box>().Object.Add<qz_replaylistitem>().Build()
    );

    void Build()
    {
        var row = this.Surface(Recipes.Card(), "Card");
        // The result comes first and is the largest part of the row
        winpanel = row.Surface(BattleSurfaces.Result(true), "Won").At(0, 0, 180, Height).Object;
        losepanel = row.Surface(BattleSurfaces.Result(false), "Lost").At(0, 0, 180, Height).Object;
        resultText = row.Text("", Theme.OnField(Theme.Strong), Align.Center).At(9, 15, 162, 45);
        stars = row.Stars(0, 3, 42).At(24, 72, 132, 42);
        targetLevelIcon = row.Picture("icon_grade_1", 42).At(195, 9, 42, 42);
        infoText = row.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).At(246, 12, 264, 42);
        var line = row.Row(12, name: "Line").At(201, 57, 309, 30);
        targetLevel = line.Text("", Theme.OnPaper(Theme.Small, Weight.Heavy).In(Theme.Level));
        recordedTimeText = line.Text("", Theme.Quiet(Theme.Small));
        var medals = row.Row(6, name: "Medals").At(198, 93, 300, 42);
        medals.Picture("medal", 42);
        medalDelta = medals.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
        medals.Group().Sized(12, 1);
        medals.Picture("ruin", 39);
        destroyed = medals.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy)).Object;
        res =
        [
            .. Res.Icons.Select(
                (name, i) =>
                {
                    var loot = row.Row(9, name: name).At(522 + i % 2 * 177, 18 + i / 2 * 57, 171, 51);
                    loot.Picture(name, 42);
                    loot.Text("0", Theme.OnPaper(Theme.Body, Weight.Bold));
                    return loot.Object;
                }
            ),
        ];
        row.Tint(Theme.PaperEdge, 1).At(879, 18, 3, 108);
        deadUnitGrid = row.Row(0, name: "Lost").Object;
        var buttons = row.Row(12, along: Align.End, name: "Buttons").AtEnd(15, 378, 24, 21);
        replayBtn = buttons.IconButton("film", Lang.Get("ui_btn_replay"), Theme.Steel, ShowReplay, Theme.Tiny).Sized(126, 99).Object;
        revengeButton = buttons.Button(Lang.Get("ui_btn_revenge"), Theme.Red, Revenge, "battle", Theme.Body).Sized(240, 99).Object;
        avenged = buttons.Text("", Theme.Quiet(Theme.Body), Align.Center).Sized(240, 99);
    }
}
