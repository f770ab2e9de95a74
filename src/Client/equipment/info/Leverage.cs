namespace Foothold.Client;

/// <summary>Whom something hurts more or less than others: one sign for each kind of target, at the foot of its picture.</summary>
sealed class Leverage : Component
{
    const double TipSeconds = 2.5;
    const float TipWide = 276;

    /// <summary>Soldiers, light vehicles, tanks and buildings.</summary>
    public static readonly (string Icon, string Words)[] Targets =
    [
        ("target-man", "param_toMan"),
        ("target-car", "param_toAC"),
        ("target-tank", "param_toTank"),
        ("target-steel", "param_tosteel"),
    ];

    readonly SceneObject[] signs = new SceneObject[Targets.Length];
    readonly SceneObject[] tips = new SceneObject[Targets.Length];
    readonly Label[] values = new Label[Targets.Length];
    InfoWindow window = null!;

    public static Leverage Put(InfoWindow window)
    {
        var row = window.Signs("Against");
        var leverage = row.Object.Add<Leverage>();
        leverage.window = window;
        for (var i = 0; i < Targets.Length; i++)
            leverage.Build(row, i);
        return leverage;
    }

    void Build(Row row, int which)
    {
        var (icon, words) = Targets[which];
        var chip = row.Plate(icon).Growing().High(78);
        chip.Object.Add<Row>(line =>
        {
            line.Spacing = 6;
            line.Along = Align.Center;
        });
        chip.Picture(icon, 45);
        values[which] = chip.Text("", Look.OnDark(Look.Body, Weight.Heavy));
        var key = chip.Object.Add<Button>();
        key.Clicked += () => ShowLeverageTooltip(which);
        key.Entered += () => ShowLeverageTooltip(which);
        var tip = chip.Tip(Lang.Get(words), Lang.Get("ui_unit_against_desc"), TipWide).Free().Hang(.5f, 0, TipWide, 0, 0, 81);
        signs[which] = chip.Object;
        tips[which] = tip.Object;
        tip.Object.Active = false;
    }

    /// <param name="percents">In the order of the targets. What is nothing isn't worth a sign.</param>
    public void Show(params ReadOnlySpan<int> percents)
    {
        var hasSigns = false;
        for (var i = 0; i < signs.Length; i++)
        {
            var percent = i < percents.Length ? percents[i] : 0;
            hasSigns |= signs[i].Active = percent != 0;
            values[i].Text = $"{(percent > 0 ? "+" : "")}{percent}%";
            values[i].Style = values[i].Style.In(percent > 0 ? Look.GoodOnDark : Look.BadOnDark);
        }
        window.ShowSigns(hasSigns);
    }

    /// <summary>Tells what a sign stands for, and goes by itself.</summary>
    void ShowLeverageTooltip(int which)
    {
        for (var i = 0; i < tips.Length; i++)
        {
            World.Tweens.Stop(tips[i]);
            tips[i].Active = i == which;
        }
        var tip = tips[which];
        tip.LocalScale = Vector3.One;
        World
            .Tweens.Scale(tip)
            .From(new(.2f), .3, Ease.OutBack)
            .InRealTime()
            .Then(() => World.Tweens.Scale(tip).To(Vector3.One, TipSeconds).InRealTime().Then(() => tip.Active = false));
    }
}
