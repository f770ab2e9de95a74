namespace Foothold.Client;

/// <summary>Briefly shows details of one of the village's resources: how much the stores hold, and the hourly income.</summary>
public sealed class UiResourceMaxCrt : Component
{
    const double ShownSeconds = 2;
    const float NoteOffset = -54;

    // The lines of a note; the first is its title
    const int HourlyLine = 1;
    const int RoomLine = 2;

    /// <summary>A note for each resource.</summary>
    public SceneObject[] resLayer = [];
    public int resType;
    Routine? showhideCrt;

    protected override void OnCreated() => HideAllLayers();

    /// <summary>Attaches a note to the bottom of a counter.</summary>
    public static SceneObject Note(Component counter, string resource)
    {
        var note = counter.Surface(Recipes.Plate(12), "Note").AnchorAt(.5f, 0, 252, 0).IgnoreLayout();
        note.Object.Require<Box>().Pivot = new(.5f, 1);
        note.Object.Require<Box>().Position = new(0, NoteOffset);
        note.AsColumn(6, new(18, 15));
        note.Object.Add<Layer>(layer => layer.Touchable = false);
        note.Text(Lang.Get(resource), Theme.OnDark(Theme.Body, Weight.Heavy).In(Theme.Brass));
        Line("ui_resource_hourly", Theme.GoodOnDark);
        Line("ui_resource_room", Theme.White);
        return note.Object;

        void Line(string key, SkiaSharp.SKColor colour)
        {
            var row = note.Row(12);
            row.Text(Lang.Get(key), Theme.OnDark(Theme.Small, Weight.Medium)).Growing();
            row.Text("", Theme.OnDark(Theme.Small, Weight.Heavy).In(colour), Align.End);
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
        Write(resLayer[type][HourlyLine], UserData.instance!.GetcreateResPerHour(type));
        Write(resLayer[type][RoomLine], Res.maxCapacity[type]);
        showhideCrt = Run(Hide());
    }

    /// <summary>A line consists of a name and a number.</summary>
    static void Write(SceneObject line, float number) => line[1].Require<Label>().Text = TFUtil.NumberFormat(number);

    IEnumerator<Wait> Hide()
    {
        yield return Wait.Seconds(ShownSeconds);
        resLayer[resType].Active = false;
    }
}
