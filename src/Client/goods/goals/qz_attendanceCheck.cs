namespace Foothold.Client;

/// <summary>
/// Four weeks of gifts, one for every day somebody comes back. Today's is in the player's hands already; here he sees it.
/// </summary>
public sealed class qz_attendanceCheck : Component
{
    const int Week = 7;

    public static readonly Template Template = new(
        "UI/Final/Attendance_0322",
        root => root.OnCanvas(Screens.Popups).Add<qz_attendanceCheck>()
    );

    /// <summary>Runs once, whatever closes the calendar and whether it was seen or not.</summary>
    public Action? onClose;

    protected override void OnStarted()
    {
        var reward = UserData.instance!.data!["visit_reward"];
        if (reward["visit_gift_received"].Int <= 0 || !SetData(reward))
            Close();
    }

    bool SetData(Json reward)
    {
        this.Dim();
        var window = this.Case(Case.Full, Lang.Get("ui_btn_gifts"));
        window.Closing += Close;
        var grid = window.Page.Grid(231, 192, 18, Week, "Days").Fill(30, 27, 30, 0);
        var today = reward["today_cycle"].Int;
        foreach (var (i, gift) in SpecVars.GetVisitItems().Index())
        {
            var day = i + 1;
            var isCheckpoint = (i + 1) % Week == 0;
            var leaf = grid.Surface(GoodsSurfaces.Leaf(isCheckpoint, day < today, day == today), $"Day {day}")
                .Object.Add<qz_attendanceChild>();
            if (!leaf.SetData(gift, day, isCheckpoint, day <= today, day == today))
                return false;
            if (day == today)
                Give(leaf, day, isCheckpoint);
        }
        return true;
    }

    /// <summary>Taking the gift stamps its leaf. After that a press anywhere leads on.</summary>
    void Give(qz_attendanceChild leaf, int day, bool isCheckpoint)
    {
        var gift = qz_attendanceConfirm.Template.Make<qz_attendanceConfirm>(Object.Parent);
        gift.Show(leaf.picture, leaf.amount, day);
        gift.onClose = () =>
        {
            if (IsDestroyed)
                return;
            Takings.Take(leaf.Object, leaf.goods);
            if (UserData.instance!.data!["visit_reward"]["rest_in_mail"].Int > 0)
                UI_VillageMenu.SayOverWindows(Lang.Get("ui_rest_in_mail"));
            leaf.PlayCompleteAnim();
            SoundMng.Play(isCheckpoint ? "star.3" : "place");
            Object.Add<Button>().Clicked += Close;
        };
    }

    public void Close() => Object.Destroy();

    protected override void OnDestroyed()
    {
        var closed = onClose;
        var tree = UserData.instance.OrNone()?.data;
        onClose = null;
        if (tree is not null)
            tree["visit_reward"]["visit_gift_received"] = -1;
        closed?.Invoke();
    }
}

/// <summary>A leaf of the calendar.</summary>
public sealed class qz_attendanceChild : Component
{
    internal string picture = "gift";
    internal string amount = "";
    internal Goods goods;
    SceneObject complete = null!;
    Image targetimage = null!;
    Label count = null!;

    /// <returns>False when nobody knows what this day brings.</returns>
    internal bool SetData(Json gift, int day, bool isCheckpoint, bool isCompleted, bool waitAnim)
    {
        var nation = UserData.instance!.MyNation();
        if (!gift.Has($"item_type_{nation}"))
        {
            Log.Error($"Attendance datacheck failed :day {day} has nothing for {nation}");
            return false;
        }
        goods = GiftOf(gift);
        picture = PictureOf(goods, isCheckpoint);
        amount = $"×{TFUtil.NumberFormat(goods.Count)}";
        this.Text(World.Language.Number(day), Look.OnField(Look.Strong), Align.Center).AtTop(0, 42, 60, 60);
        if (isCheckpoint)
            targetimage = this.Picture(picture, 135).Hang(.5f, 0, 135, 135, -45, 12);
        // Thousands need the whole width below the picture
        else if (goods.Count >= 1000)
            targetimage = this.Picture(picture, 90).Hang(0, 0, 90, 90, 12, 57);
        else
            targetimage = this.Picture(picture, 117).Hang(0, 0, 117, 117, 12, 15);
        var row = this.Row(6, along: Align.End, name: "Amount").AtBottom(15, 48, 90, 15);
        if (isCheckpoint)
            row.Picture("gem", 39);
        count = row.Text(isCheckpoint ? TFUtil.NumberFormat(goods.Count) : amount, Look.OnPaper(Look.Heading, Weight.Heavy), Align.End);
        complete = this.Picture("check", 84).Hang(.5f, 0, 84, 84, 0, 33).Object;
        Mark(isCompleted && !waitAnim);
        return true;
    }

    /// <summary>What a day brings to the player's nation.</summary>
    internal static Goods GiftOf(Json day)
    {
        var nation = UserData.instance!.MyNation();
        return Goods.Gift(day[$"item_type_{nation}"].Int, day[$"item_id_{nation}"].Int, day[$"item_cnt_{nation}"].Int);
    }

    static string PictureOf(Goods goods, bool isCheckpoint) =>
        goods switch
        {
            { Kind: GoodsKind.Resource, Number: Goods.Gems } => isCheckpoint ? GoodsParts.Of("gift-gems") : "gem",
            { Kind: GoodsKind.Resource } => GoodsParts.Of($"crate-{Res.Icons[goods.Number]}"),
            _ => new PopupIntelActive.SpyRewardItem(goods).icon ?? "gift",
        };

    void Mark(bool isCollected)
    {
        complete.Active = isCollected;
        targetimage.Colour = SkiaSharp.SKColors.White.WithAlpha(isCollected ? (byte)110 : (byte)255);
        count.Style = count.Style.In(isCollected ? Look.InkFaint : Look.Ink);
    }

    public void PlayCompleteAnim()
    {
        Mark(true);
        World.Tweens.Scale(complete).From(new(1.6f), 0.15, Ease.OutQuad).InRealTime();
    }
}
