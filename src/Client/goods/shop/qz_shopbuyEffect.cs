namespace Foothold.Client;

/// <summary>Briefly shows what was just bought, over the title of the shop: everything below it may be the next purchase.</summary>
public sealed class qz_shopbuyEffect : Component
{
    const double ShownSeconds = 2;

    public static readonly Template Template = new(
        "FX/UI/Fx_Alert_BG001",
        root => root.OnCanvas(Screens.Loading - 1).Add<qz_shopbuyEffect>().Build()
    )
    {
        Sample = root =>
            root.Require<qz_shopbuyEffect>()
                .Show(
                    Lang.Get("ui_toast_item_purchase_alarm", Lang.Get(SpecStore.Items["bp_0_sk13"].name)),
                    new("btn_sk_13", 0, Count: "×15")
                ),
    };

    public Label text = null!;
    public EquipmentTile targetimage = null!;

    void Build()
    {
        Object.GetOrAdd<Layer>().Touchable = false;
        var plate = this.Surface(Recipes.Toast(Theme.FillGood), "Bought").AnchorAt(.5f, 1, 0, 120, 0, -6);
        plate.AsRow(24, new(30, 9, 36, 9));
        targetimage = plate.EquipmentTile(new("crate", 0), 102);
        text = plate.Text("", Theme.OnDark(Theme.Strong));
        plate.PoppingIn();
    }

    internal void Show(string words, EquipmentTileState thing)
    {
        TFUtil.SetUiText(text, words);
        targetimage.Show(thing);
    }

    protected override void OnStarted() => Run(Leave());

    IEnumerator<Wait> Leave()
    {
        yield return Wait.RealSeconds(ShownSeconds);
        Object.Destroy();
    }
}
