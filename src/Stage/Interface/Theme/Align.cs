namespace Foothold.Stage;

public enum Align
{
    Start,
    Center,
    End,
}
