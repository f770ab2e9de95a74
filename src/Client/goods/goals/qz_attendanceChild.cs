namespace Foothold.Client;

/// <summary>A day of the calendar, with its gift.</summary>
public sealed class qz_attendanceChild : Component
{
    internal string picture = "gift";
    internal string amount = "";
    internal Goods goods;
    internal string Name => new PopupIntelActive.SpyRewardItem(goods).Name;

    /// <summary>The tick on days whose gift has been given.</summary>
    SceneObject complete = null!;
    Image targetimage = null!;
    Label count = null!;

    /// <returns>False if this day has no known gift.</returns>
    internal bool SetData(Json gift, int day, bool isCheckpoint, bool isCompleted, bool waitAnim)
    {
        var nation = UserData.instance!.MyNation();
        if (!gift.Has($"item_type_{nation}"))
        {
            Log.Error($"Attendance datacheck failed :day {day} has nothing for {nation}");
            return false;
        }
        goods = GiftOf(gift);
        var isBoxOfGems = isCheckpoint && goods is { Kind: GoodsKind.Resource, Number: Goods.Gems };
        picture = isBoxOfGems ? GoodsParts.PictureOf("gift-gems") : PictureOf(goods);
        amount = $"×{TFUtil.NumberFormat(goods.Count)}";
        this.Text(TFUtil.NumberFormat(day), Theme.OnField(Theme.Strong), Align.Center).AtTop(0, 42, 60, 60);
        if (isBoxOfGems)
            targetimage = this.Picture(picture, 135).AnchorAt(.5f, 0, 135, 135, -45, 12);
        // Amounts in the thousands need the full width below the picture
        else if (goods.Count >= 1000)
            targetimage = this.Picture(picture, 90).AnchorAt(0, 0, 90, 90, 12, 57);
        else
            targetimage = this.Picture(picture, 117).AnchorAt(0, 0, 117, 117, 12, 15);
        targetimage.Hint(() => Name);
        var row = this.Row(6, along: Align.End, name: "Amount").AtBottom(15, 48, 90, 15);
        if (isBoxOfGems)
            row.Picture("gem", 39);
        count = row.Text(isBoxOfGems ? TFUtil.NumberFormat(goods.Count) : amount, Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.End);
        complete = this.Picture("check", 84).AnchorAt(.5f, 0, 84, 84, 0, 33).Object;
        Mark(isCompleted && !waitAnim);
        return true;
    }

    /// <summary>The gift of a day for the player's nation.</summary>
    internal static Goods GiftOf(Json day)
    {
        var nation = UserData.instance!.MyNation();
        return Goods.Gift(day[$"item_type_{nation}"].Int, day[$"item_id_{nation}"].Int, day[$"item_cnt_{nation}"].Int);
    }

    static string PictureOf(Goods goods) =>
        goods switch
        {
            { Kind: GoodsKind.Resource, Number: Goods.Gems } => "gem",
            { Kind: GoodsKind.Resource } => GoodsParts.PictureOf($"crate-{Res.Icons[goods.Number]}"),
            _ => new PopupIntelActive.SpyRewardItem(goods).icon ?? "gift",
        };

    void Mark(bool isCollected)
    {
        complete.Active = isCollected;
        targetimage.Colour = SkiaSharp.SKColors.White.WithAlpha(isCollected ? (byte)110 : (byte)255);
        count.Style = count.Style.In(isCollected ? Theme.InkFaint : Theme.Ink);
    }

    public void PlayCompleteAnim()
    {
        Mark(true);
        World.Tweens.Scale(complete).From(new(1.6f), 0.15, Ease.OutQuad).InRealTime();
    }
}
