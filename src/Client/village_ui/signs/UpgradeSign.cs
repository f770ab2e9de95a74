namespace Foothold.Client;

/// <summary>A bubble that says what a building is waiting for. Tap it to go there.</summary>
public sealed class UpgradeSign : Component
{
    static readonly string[] endings = ["_aca_upgrd", "_lab_upgrd", "_const_bld", "_const_ship", "_trans_retn", "_spy_retn"];

    public static readonly Template Template = new("UI New/Upgrade Sign", root => root.Add<UpgradeSign>().Build())
    {
        Sample = root => root.Require<UpgradeSign>().Init(0),
    };

    Label msg = null!;

    public string defaultString = "ui_bld_alarm";

    public event Action? Clicked;

    void Build()
    {
        Object.Add<Box>().AnchorAt(.5f, .5f, 1, 1);
        Object.Add<UI_Fixing>();
        var bubble = this.Surface(Recipes.Tip(), "Bubble").AnchorAt(.5f, 0, 0, 0, 0, 45);
        bubble.AsRow(padding: new(18, 9, 18, 30));
        bubble.Object.Add<Button>().Clicked += () => Clicked?.Invoke();
        msg = bubble.Text("", Theme.OnDark(Theme.Small));
    }

    public void Init(int num) => TFUtil.SetUiText(msg, Lang.Get(defaultString + endings[num]));
}
