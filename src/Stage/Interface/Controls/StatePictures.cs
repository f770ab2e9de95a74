namespace Foothold.Stage;

/// <summary>Shows another picture on its image for each state of its control. A state without one shows the normal picture.</summary>
public sealed class StatePictures : Component
{
    public string Normal
    {
        get;
        set => Set(ref field, value);
    } = "";
    public string? Hover
    {
        get;
        set => Set(ref field, value);
    }
    public string? Pressed
    {
        get;
        set => Set(ref field, value);
    }
    public string? Disabled
    {
        get;
        set => Set(ref field, value);
    }

    protected override void OnCreated()
    {
        Object.Need<Control>().StateChanged += Show;
        Show();
    }

    void Show() =>
        Object.Need<Image>().Picture =
            Object.Need<Control>().State switch
            {
                State.Hover => Hover,
                State.Pressed => Pressed,
                State.Disabled => Disabled,
                _ => null,
            } ?? Normal;

    void Set<T>(ref T field, T value)
    {
        field = value;
        if (WasCreated)
            Show();
    }
}
