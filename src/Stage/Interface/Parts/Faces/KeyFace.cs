namespace Foothold.Stage;

/// <summary>
/// The enamelled face of a button. It follows the button's state; what stands on it sinks along, and its texts take the colours
/// that can be read there.
/// </summary>
public sealed class KeyFace : Graphic
{
    const float Sinking = 3;
    const float Faded = 0.45f;

    Recipe? recipe;
    Control control = null!;

    public Enamel Enamel
    {
        get;
        set => Set(ref field, value);
    } = Look.Steel;

    /// <summary>While the button is switched off.</summary>
    public Enamel Dull
    {
        get;
        set => Set(ref field, value);
    } = Look.Dull;

    /// <summary>A text that warns, as a price that can't be paid. It is red whatever happens to the button.</summary>
    public Label? Warning
    {
        get;
        set => Set(ref field, value);
    }
    public float Radius { get; set; } = Look.RadiusKey;
    public float Lip { get; set; } = 9;

    /// <summary>What stands on the key.</summary>
    public Box Face { get; private set; } = null!;

    protected override void OnCreated()
    {
        control = Object.Need<Control>();
        control.StateChanged += Follow;
        Follow();
    }

    protected internal override void Paint(Painter painter, SKRect place) =>
        painter.Paint(recipe ??= Recipes.Key(Colour, control.State, Radius, Lip), place);

    Enamel Colour => control.State == State.Disabled ? Dull : Enamel;

    /// <summary>Texts on a key: dark ones are bare, light ones have an outline in the colour of the lip.</summary>
    public static TextStyle Letters(Enamel enamel, float size) =>
        enamel.DarkText
            ? new(size, Weight.Heavy, enamel.Text)
            : Look.OnField(size) with
            {
                Outline = size * .15f,
                Drop = 1.5f,
                Rim = enamel.Lip.Darker(.35f),
            };

    void Follow()
    {
        recipe = null;
        Face = World.Interface.BoxOf(Object[0]);
        var sunk = control.State == State.Pressed ? Lip - Sinking : 0;
        Face.Fill(0, sunk, 0, Lip - sunk);
        foreach (var label in Face.Object.GetInChildren<Label>(alsoInactive: true))
            label.Style = Letters(Colour, label.Style.Size);
        // On a dark enamel only pale letters can be read
        if (Warning is { } warning && control.State != State.Disabled)
            warning.Style = warning.Style.In(Enamel.DarkText ? Look.Bad : Look.BadPale);
        foreach (var image in Face.Object.GetInChildren<Image>(alsoInactive: true))
            image.Colour = SKColors.White.Fade(control.State == State.Disabled ? Faded : 1);
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (WasCreated)
            Follow();
    }
}
