namespace Foothold.Stage;

public sealed partial class Interface
{
    /// <summary>The one control that listens to the keyboard.</summary>
    public Component? Focus
    {
        get => field.OrNone();
        set;
    }
}
