namespace Foothold.Client;

/// <summary>Waiting signs, dialogs and visits: what all screens of the village share.</summary>
public sealed partial class UICommon : Component
{
    public static UICommon? instance;
}
