namespace Foothold.Client;

/// <summary>The campaign map, while it is open.</summary>
public sealed partial class UI_PopupMapSelect : Component
{
    public static UI_PopupMapSelect? instance;
    public Box? skyObjects, onLandobjects;
}
