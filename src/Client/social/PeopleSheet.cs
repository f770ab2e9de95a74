namespace Foothold.Client;

/// <summary>An overview of all faces and emblems, for those who draw them.</summary>
static class PeopleSheet
{
    public static readonly Template Template = new(
        "Samples/People",
        root =>
        {
            root.OnCanvas(Screens.Popups).Surface(Recipes.Sheet()).Fill(12, 12, 12, 12);
            var faces = root.Grid(84, 84, 15, 18).At(36, 36, 1848, 0);
            for (var i = 0; i < 72; i++)
                faces.Face($"person-{i}");
            var marks = root.Grid(102, 102, 15, 16).At(36, 456, 1848, 0);
            for (var i = 0; i < 48; i++)
                marks.Surface(PeopleSurfaces.ClanMark(new(i % 24, i % 12, i * 5 % 16))).Sized(102, 102);
            var small = root.Grid(48, 48, 12, 30).At(36, 840, 1848, 0);
            for (var i = 0; i < 90; i++)
                small.Surface(PeopleSurfaces.ClanMark(new(i * 7 % 24, i * 5 % 12, i % 16))).Sized(48, 48);
        }
    );
}
