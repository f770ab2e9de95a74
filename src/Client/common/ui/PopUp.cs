namespace Foothold.Client;

/// <summary>The message box of the whole game. One is shown at a time.</summary>
public sealed partial class PopUp : Component
{
    public delegate void OnCompleteDeleNoParams();
}
