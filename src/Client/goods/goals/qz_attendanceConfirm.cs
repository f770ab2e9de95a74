namespace Foothold.Client;

/// <summary>Today's present for coming back.</summary>
public sealed class qz_attendanceConfirm : Component, ILeavable
{
    public delegate void OnClose();

    public static readonly Template Template = new(
        "UI_2/ConfirmDailyReceived",
        root => root.OnCanvas(Screens.Popups).Add<qz_attendanceConfirm>().Build()
    )
    {
        Sample = root => root.Require<qz_attendanceConfirm>().Show("gem", "×10", 3, "Gems"),
    };

    public Image targetImage = null!;
    public Label targetCount = null!;
    public OnClose? onClose;
    Label title = null!;
    Label targetName = null!;

    void Build()
    {
        var window = this.Window(Window.Small, "");
        title = window.Title;
        window.Page.Surface(Recipes.Burst(), "Light").AnchorAt(.5f, 1, 318, 318, 0, 57);
        targetImage = window.Page.Picture("gold", 204).AnchorAt(.5f, 1, 204, 204, 0, 0);
        var row = window.Page.Row(15, along: Align.Center, name: "Gift").AtBottom(120, 54, 45, 45);
        targetCount = row.Text("", Theme.OnPaper(Theme.Title, Weight.Heavy));
        targetName = row.Text("", Theme.OnPaper(Theme.Heading, Weight.Bold));
        window.Page.Button(Lang.Get("ui_btn_collect"), Theme.Green, Okay).AnchorAt(.5f, 0, 369, 90, 0, 24);
    }

    internal void Show(string picture, string amount, int day, string name)
    {
        TFUtil.SetUiText(title, Lang.Get("ui_gift_day", TFUtil.NumberFormat(day)));
        targetImage.Picture = picture;
        targetCount.Text = amount;
        targetName.Text = name;
    }

    void ILeavable.Leave() => Okay();

    public void Okay() => Object.Destroy();

    protected override void OnDestroyed()
    {
        var closed = onClose;
        onClose = null;
        closed?.Invoke();
    }
}
