#pragma warning disable CS8981 // The village knows it by this name
namespace Foothold.Client;

/// <summary>Four weeks of gifts, one for every day somebody comes back.</summary>
public sealed class qz_attendanceCheck : Component
{
    const int Week = 7;

    public static readonly Template Template = new("UI/Final/Attendance_0322", root => root.OnCanvas(Screens.Popups).Add<qz_attendanceCheck>());

    public Action? onClose;

    internal void SetData(int today)
    {
        this.Dim();
        var window = this.Case(Case.Full, Lang.Get("ui_btn_gifts"));
        window.Closing += Close;
        var grid = window.Page.Grid(231, 192, 18, Week, "Days").Fill(30, 27, 30, 0);
        foreach (var (day, gift) in SpecVars.GetVisitItems().Index())
        {
            var leaf = grid.Surface(GoodsSurfaces.Leaf((day + 1) % Week == 0, day + 1 < today, day + 1 == today), $"Day {day + 1}").Object.Add<qz_attendanceChild>();
            leaf.SetData(gift, day + 1, (day + 1) % Week == 0, day + 1 < today);
        }
    }

    protected override void OnStarted()
    {
        var reward = UserData.instance!.data!["visit_reward"];
        if (reward["visit_gift_received"].Int <= 0) Close();
        else SetData(reward["today_cycle"].Int);
    }

    public void Close() => Object.Destroy();

    protected override void OnDestroyed()
    {
        var (closed, tree) = (onClose, UserData.instance.OrNone()?.data);
        onClose = null;
        if (tree is not null) tree["visit_reward"]["visit_gift_received"] = -1;
        closed?.Invoke();
    }
}

public sealed class qz_attendanceChild : Component
{
    internal void SetData(Json gift, int day, bool isCheckpoint, bool isCompleted)
    {
        var (type, id, count) = (gift["item_type_U"].Int, gift["item_id_U"].Int, gift["item_cnt_U"].Int);
        var picture = type switch { <= 3 => GoodsParts.Of($"crate-{Res.Icons[type]}"), 4 => isCheckpoint ? GoodsParts.Of("gift-gems") : "gem", 8 => SpecParts.GetSpecWithId(id).icon_name!, _ => $"btn_sk_{id:D2}" };
        this.Text(World.Language.Number(day), Look.OnField(Look.Strong), Align.Center).AtTop(0, 42, 60, 60);
        var size = isCheckpoint ? 135f : 117f;
        this.Picture(picture, size).Hang(isCheckpoint ? .5f : 0, 0, size, size, isCheckpoint ? -45 : 12, isCheckpoint ? 12 : 15).Colour = SkiaSharp.SKColors.White.WithAlpha(isCompleted ? (byte)110 : (byte)255);
        var amount = this.Row(6, along: Align.End, name: "Amount").AtBottom(15, 48, 90, 15);
        if (isCheckpoint) amount.Picture("gem", 39);
        amount.Text(isCheckpoint ? TFUtil.NumberFormat(count) : $"×{TFUtil.NumberFormat(count)}", Look.OnPaper(Look.Heading, Weight.Heavy).In(isCompleted ? Look.InkFaint : Look.Ink), Align.End);
        if (isCompleted) this.Picture("check", 84).Hang(.5f, 0, 84, 84, 0, 33);
    }
}
