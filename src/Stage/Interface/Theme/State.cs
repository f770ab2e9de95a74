namespace Foothold.Stage;

public enum State
{
    Normal,
    Hover,
    Pressed,
    Disabled,
}
