namespace Foothold.Client;

/// <summary>Tells about a resource of the own village for a moment: how much fits in, and how much comes in an hour.</summary>
public sealed class UiResourceMaxCrt : Component
{
    const double Seconds = 2;
    const float Below = -54;

    // Where a note has its lines; its title is the first
    const int Hourly = 1;
    const int Room = 2;

    /// <summary>A note for each resource.</summary>
    public SceneObject[] resLayer = [];
    public int resType;
    Routine? showhideCrt;

    protected override void OnCreated() => HideAllLayers();

    /// <summary>Hangs a note under a counter.</summary>
    public static SceneObject Note(Component counter, string resource)
    {
        var note = counter.Surface(Recipes.Plate(12), "Note").Hang(.5f, 0, 252, 0).Free();
        note.Object.Need<Box>().Pivot = new(.5f, 1);
        note.Object.Need<Box>().Position = new(0, Below);
        note.Object.Add<Column>(column =>
        {
            column.Spacing = 6;
            column.Padding = new(18, 15);
        });
        note.Text(Lang.Get(resource), Look.OnDark(Look.Body, Weight.Heavy).In(Look.Brass));
        Line("ui_resource_hourly", Look.GoodOnDark);
        Line("ui_resource_room", Look.White);
        return note.Object;

        void Line(string key, SkiaSharp.SKColor colour)
        {
            var row = note.Row(12);
            row.Text(Lang.Get(key), Look.OnDark(Look.Small, Weight.Medium)).Growing();
            row.Text("", Look.OnDark(Look.Small, Weight.Heavy).In(colour), Align.End);
        }
    }

    public void HideAllLayers()
    {
        foreach (var layer in resLayer)
            layer.Active = false;
    }

    public void ClickRes(int type)
    {
        if (!TFGrid.gridMyVill)
            return;
        resType = type;
        HideAllLayers();
        showhideCrt?.Stop();
        resLayer[type].Active = true;
        Write(resLayer[type][Hourly], UserData.instance!.GetcreateResPerHour(type));
        Write(resLayer[type][Room], Res.maxCapacity[type]);
        showhideCrt = Run(Hide());
    }

    /// <summary>A line has a name, and then its number.</summary>
    static void Write(SceneObject line, float number) => line[1].Need<Label>().Text = TFUtil.NumberFormat(number);

    IEnumerator<Wait> Hide()
    {
        yield return Wait.Seconds(Seconds);
        resLayer[resType].Active = false;
    }
}
