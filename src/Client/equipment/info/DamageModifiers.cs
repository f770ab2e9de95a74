namespace Foothold.Client;

/// <summary>Signs at the bottom of a picture, for the targets that the unit or building is strong or weak against.</summary>
sealed class DamageModifiers : Component
{
    const double TipSeconds = 2.5;
    const float TipWidth = 276;

    /// <summary>The icons and texts for soldiers, light vehicles, tanks and buildings.</summary>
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
    readonly Label[] explanations = new Label[Targets.Length];
    InfoWindow window = null!;

    public static DamageModifiers Put(InfoWindow window)
    {
        var row = window.Signs("Against");
        var modifiers = row.Object.Add<DamageModifiers>();
        modifiers.window = window;
        for (var i = 0; i < Targets.Length; i++)
            modifiers.Build(row, i);
        return modifiers;
    }

    void Build(Row row, int which)
    {
        var (icon, words) = Targets[which];
        var chip = row.Plate(icon).Growing().Height(78);
        chip.AsRow(6, along: Align.Center);
        chip.Picture(icon, 45);
        values[which] = chip.Text("", Theme.OnDark(Theme.Body, Weight.Heavy));
        var button = chip.Object.Add<Button>();
        button.Clicked += () => ShowLeverageTooltip(which);
        button.Entered += () => ShowLeverageTooltip(which);
        var tip = chip.Tip(Lang.Get(words), Lang.Get("ui_unit_against_desc"), TipWidth).IgnoreLayout().AnchorAt(.5f, 0, TipWidth, 0, 0, 81);
        signs[which] = chip.Object;
        tips[which] = tip.Object;
        explanations[which] = tip.Object.GetInChildren<Label>().Last();
        tip.Object.Active = false;
    }

    /// <param name="percents">The differences in damage, in the order of <see cref="Targets"/>. A zero gets no sign.</param>
    public void Show(params ReadOnlySpan<int> percents)
    {
        var hasSigns = false;
        for (var i = 0; i < signs.Length; i++)
        {
            var percent = i < percents.Length ? percents[i] : 0;
            hasSigns |= signs[i].Active = percent != 0;
            values[i].Text = $"{(percent > 0 ? "+" : "")}{percent}{World.Language.PercentSign}";
            values[i].Style = values[i].Style.In(percent > 0 ? Theme.GoodOnDark : Theme.BadOnDark);
        }
        window.ShowSigns(hasSigns);
    }

    /// <summary>Shows how much of the usual damage each target takes: for a building, "+150%" is half as much again.</summary>
    /// <param name="percents">The shares, in the order of <see cref="Targets"/>. A zero gets no sign.</param>
    public void ShowShares(params ReadOnlySpan<int> percents)
    {
        Show(percents);
        for (var i = 0; i < percents.Length; i++)
            explanations[i].Text = Lang.Get("ui_building_against_desc", $"{percents[i]}");
    }

    /// <summary>Explains a sign in a tooltip that disappears on its own.</summary>
    public void ShowLeverageTooltip(int which)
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
