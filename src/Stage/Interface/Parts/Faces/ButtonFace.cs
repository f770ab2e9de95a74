namespace Foothold.Stage;

/// <summary>
/// The enamelled face of a button. It follows the button's state; its content sinks with it, and texts take on colours that
/// are readable on it.
/// </summary>
public sealed class ButtonFace : Graphic
{
    const float SinkDistance = 3;
    const float DisabledOpacity = 0.45f;

    Recipe? recipe;
    Control control = null!;

    public ButtonColours Colours
    {
        get;
        set => Set(ref field, value);
    } = Theme.Steel;

    /// <summary>The colour while the button is disabled.</summary>
    public ButtonColours DisabledColours
    {
        get;
        set => Set(ref field, value);
    } = Theme.Dull;

    /// <summary>A text that warns, such as a price the player can't afford. It stays red in every state.</summary>
    public Label? Warning
    {
        get;
        set => Set(ref field, value);
    }
    public float Radius { get; set; } = Theme.RadiusButton;
    public float Lip { get; set; } = 9;

    /// <summary>The content of the button.</summary>
    public Box Face { get; private set; } = null!;

    protected override void OnCreated()
    {
        control = Object.Require<Control>();
        control.StateChanged += Follow;
        Follow();
    }

    protected internal override void Paint(Painter painter, SKRect area) =>
        painter.Paint(recipe ??= Recipes.Button(CurrentColours, control.State, Radius, Lip), area);

    ButtonColours CurrentColours => control.State == State.Disabled ? DisabledColours : Colours;

    /// <summary>
    /// The text style for a button: dark letters are plain, light ones have an outline in the colour of the lip.
    /// </summary>
    public static TextStyle Letters(ButtonColours colours, float size) =>
        colours.DarkText
            ? new(size, Weight.Heavy, colours.Text)
            : Theme.OnField(size) with
            {
                Outline = size * .15f,
                Drop = 1.5f,
                Rim = colours.Lip.Darker(.35f),
            };

    void Follow()
    {
        recipe = null;
        Face = World.Interface.BoxOf(Object[0]);
        var sunk = control.State == State.Pressed ? Lip - SinkDistance : 0;
        Face.Fill(0, sunk, 0, Lip - sunk);
        foreach (var label in Face.Object.GetInChildren<Label>(alsoInactive: true))
            label.Style = Letters(CurrentColours, label.Style.Size);
        // On dark colours only pale letters can be read
        if (Warning is { } warning && control.State != State.Disabled)
            warning.Style = warning.Style.In(Colours.DarkText ? Theme.Bad : Theme.BadPale);
        foreach (var image in Face.Object.GetInChildren<Image>(alsoInactive: true))
            image.Colour = SKColors.White.Fade(control.State == State.Disabled ? DisabledOpacity : 1);
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (WasCreated)
            Follow();
    }
}
