using SkiaSharp;

namespace Foothold.Client;

/// <summary>The player's resources, and how long the base is still protected.</summary>
public sealed partial class UI_HeaderResource : Component
{
    static readonly SKColor dull = new(128, 128, 128);

    public static UI_HeaderResource? instance => World.The<UI_HeaderResource>();

    public SceneObject[] UI_Resource = [];
    public Label[] UI_ResourceLabel = [];
    public Label[] UI_ResourceMax = [];
    public Bar[] UI_ResourceSlider = [];
    public Label UI_ConstRowText = null!;
    public Image shieldIcon = null!;
    public SceneObject shieldEffect = null!;

    /// <param name="buyGems">Opens the gem page of the shop.</param>
    /// <param name="askShield">
    /// Called when the shield is pressed, to explain whether the base is protected and for how long.
    /// </param>
    public static UI_HeaderResource Put(Component parent, Action buyGems, Action askShield)
    {
        var row = parent.Row(30, along: Align.End, name: "Resources").AtTop(30, 60, 480, 24);
        var header = row.Object.Add<UI_HeaderResource>();
        Counter[] counters = [.. Res.Icons.Select(icon => row.Counter(icon)), row.Counter("gem", buyGems)];
        header.UI_Resource = [.. counters.Select(one => one.Object)];
        header.UI_ResourceLabel = [.. counters.Select(one => one.Amount)];
        header.UI_ResourceSlider = [.. counters.Take(4).Select(one => one.Bar)];
        header.UI_ResourceMax = [.. counters.Take(4).Select(Cap)];
        foreach (var counter in counters)
            counter.Show("0", counter == counters[4] ? -1 : 0);
        header.ShowNotesOnClick(counters);
        header.BuildShield(row, askShield);
        return header;
    }

    void ShowNotesOnClick(Counter[] counters)
    {
        var notes = Object.Add<UiResourceMaxCrt>(all =>
            all.resLayer = [.. Res.Icons.Select((_, i) => UiResourceMaxCrt.Note(counters[i], Res.Names[i]))]
        );
        for (var i = 0; i < Res.Icons.Length; i++)
        {
            var resource = i;
            counters[i].Object.Require<Button>().Clicked += () => notes.ClickRes(resource);
        }
    }

    /// <summary>Adds a label with the capacity, which is shown while the counter is pressed.</summary>
    static Label Cap(Counter counter)
    {
        var plate = counter.Surface(Recipes.Plate(9), "Max").AnchorAt(.5f, 0, 0, 36, 0, -42).IgnoreLayout();
        plate.AsRow(padding: new(15, 0));
        plate.Object.Add<Layer>(layer => layer.Touchable = false);
        var cap = plate.Text("", Theme.OnDark(Theme.Tiny));
        plate.Object.Active = false;
        var button = counter.Object.GetOrAdd<Button>();
        button.Pressed += () => plate.Object.Active = true;
        button.Released += () => plate.Object.Active = false;
        button.Entered += () => plate.Object.Active = true;
        button.Left += () => plate.Object.Active = false;
        return cap;
    }

    /// <summary>
    /// Adds the shield below the counters. It is only visible with them, since it protects the player's own base.
    /// </summary>
    void BuildShield(Component parent, Action askShield)
    {
        var chip = parent.Surface(Recipes.Plate(12), "Shield").AnchorAt(1, 1, 0, 42, 0, -81).IgnoreLayout();
        chip.AsRow(9, new(6, 0, 18, 0));
        chip.Object.Add<Button>().Clicked += askShield;
        shieldIcon = chip.Picture("shield", 48).Named("Icon");
        shieldEffect = shieldIcon.Tint(Theme.Gem.Fade(.25f), 24).Object;
        UI_ConstRowText = chip.Text("", Theme.OnDark(Theme.Small));
    }

    protected override void OnCreated() => this.ShowsTime(ShowShield);

    void ShowShield()
    {
        var isOn = qz_shieldinfo.Left > 0;
        shieldIcon.Colour = isOn ? SKColors.White : dull;
        shieldEffect.Active = isOn;
        TFUtil.SetUiText(UI_ConstRowText, qz_shieldinfo.LeftWords);
    }
}
