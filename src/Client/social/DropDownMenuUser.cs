namespace Foothold.Client;

/// <summary>The small menu that opens at a player's name.</summary>
public sealed partial class DropDownMenuUser : Component
{
    public static void Close() { }
}
