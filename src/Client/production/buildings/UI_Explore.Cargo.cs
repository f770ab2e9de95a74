namespace Foothold.Client;

/// <summary>The goods that the freighter looks for and brings back.</summary>
public sealed partial class UI_Explore
{
    void ShowCargo(double spacing)
    {
        var level = Math.Max(1, Record.Level);
        Show(Cargo, SpecExplore.GetSpec(level), bld!.specBldInfo!.unitCapacity!.At(level - 1), spacing);
    }

    void Show(Json cargo, int price, double seconds, double spacing)
    {
        var state = shownState = cargo["state"].Text;
        var isOffer = state.Contains('I');
        var isBack = state.Contains('C');
        TFUtil.SetUiText(title, Lang.Get("ui_transdock_transship_brd_title"));
        TFUtil.SetUiText(
            expect,
            Lang.Get(
                isOffer ? "ui_transdock_resreseach_brd_desc"
                : isBack ? "ui_transdock_return_res_result"
                : "ui_transdock_away"
            )
        );
        layer2.Active = isOffer;
        layer3.Active = isBack;
        voyage.Object.Active = !isOffer && !isBack;
        foreach (var light in lights)
            light.Active = isBack;
        ship.AnchorAt(1, .5f, 210, 210, -12, 6);
        needGold.PriceLabel.ShowPrice(price, 0);
        needTime.Price = TFUtil.ShownTime(seconds);
        reveal?.Stop();
        reveal = Run(Reveal(cargo, isBack, spacing));
    }

    IEnumerator<Wait> Reveal(Json cargo, bool isBack, double spacing)
    {
        aniIng = true;
        for (var i = 0; i < Places; i++)
        {
            tiles[i].Show(new(Hidden, 0));
            names[i].Text = "";
        }
        for (var i = 0; i < Places; i++)
        {
            var item = new PopupIntelActive.SpyRewardItem(cargo[$"id_{i}"].Text);
            tiles[i].Show(Goods(item, cargo[$"cnt_{i}"].Int, isBack));
            TFUtil.SetUiText(names[i], IsSurprise(item, isBack) ? Lang.Get("ui_btn_parts") : item.Name);
            if (spacing <= 0)
                continue;
            World.Tweens.Scale(tiles[i].Object).From(new(.2f), .5, Ease.OutElastic);
            SoundMng.Play("crate");
            yield return Wait.Seconds(spacing);
        }
        aniIng = false;
    }

    /// <summary>
    /// Whether the goods are still a surprise: which part the ship brings remains a secret until it is back.
    /// </summary>
    static bool IsSurprise(PopupIntelActive.SpyRewardItem item, bool isBack) => item.rType == PopupIntelActive.RewardType.PARTS && !isBack;

    internal static EquipmentTileState Goods(PopupIntelActive.SpyRewardItem item, int count, bool isBack) =>
        IsSurprise(item, isBack) ? new(Hidden, 0) : item.Tile(count);
}
