namespace Foothold.Client;

public sealed partial class Bg_EngineerState
{
    public void idle() => Stand(Figure.Rest);
}
