namespace Foothold.Client;

/// <summary>
/// Four weeks of gifts, one for each day the player comes back. The server has already given today's gift; the calendar only shows
/// it.
/// </summary>
public sealed class qz_attendanceCheck : Component
{
    public delegate void OnClose();

    const int DaysPerWeek = 7;

    public static readonly Template Template = new(
        "UI/Final/Attendance_0322",
        root => root.OnCanvas(Screens.Popups).Add<qz_attendanceCheck>()
    );

    /// <summary>Called once, however the calendar closes, and even if it was never shown.</summary>
    public OnClose? onClose;

    protected override void OnStarted()
    {
        var reward = UserData.instance!.data!["visit_reward"];
        if (reward["visit_gift_received"].Int <= 0 || !SetData(reward))
            Close();
    }

    bool SetData(Json reward)
    {
        var window = this.Window(Window.Full, Lang.Get("ui_btn_gifts"), Close);
        var grid = window.Page.Grid(231, 192, 18, DaysPerWeek, "Days").Fill(30, 27, 30, 0);
        var today = reward["today_cycle"].Int;
        foreach (var (i, gift) in SpecVars.GetVisitItems().Index())
        {
            var day = i + 1;
            var isCheckpoint = day % DaysPerWeek == 0;
            var page = grid.Surface(GoodsSurfaces.CalendarPage(isCheckpoint, day < today, day == today), $"Day {day}")
                .Object.Add<qz_attendanceChild>();
            if (!page.SetData(gift, day, isCheckpoint, day <= today, day == today))
                return false;
            if (day == today)
                ShowGift(page, day, isCheckpoint);
        }
        return true;
    }

    /// <summary>
    /// Shows today's gift. When the player takes it, its page is stamped, and from then on a press anywhere closes the calendar.
    /// </summary>
    void ShowGift(qz_attendanceChild page, int day, bool isCheckpoint)
    {
        var gift = qz_attendanceConfirm.Template.Make<qz_attendanceConfirm>(Object.Parent);
        gift.Show(page.picture, page.amount, day, page.Name);
        gift.onClose = () =>
        {
            if (IsDestroyed)
                return;
            CollectedGoods.Show(page.Object, page.goods);
            if (UserData.instance!.data!["visit_reward"]["rest_in_mail"].Int > 0)
                UI_VillageMenu.ShowToast(Lang.Get("ui_rest_in_mail"));
            page.PlayCompleteAnim();
            SoundMng.Play(isCheckpoint ? "star.3" : "place");
            Object.Add<Button>().Clicked += Close;
        };
    }

    public void Close() => Object.Destroy();

    protected override void OnDestroyed()
    {
        var closed = onClose;
        var tree = UserData.instance.OrNull()?.data;
        onClose = null;
        if (tree is not null)
            tree["visit_reward"]["visit_gift_received"] = -1;
        closed?.Invoke();
    }
}
