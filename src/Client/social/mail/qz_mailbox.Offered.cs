namespace Foothold.Client;

public sealed partial class qz_mailbox
{
    /// <summary>Opens a tab, unless it is already open.</summary>
    public void ActivateContents(int index) => activatedButton.Selected = index;

    /// <summary>Opens a tab, and lists its letters again.</summary>
    public void RefreshContents(int index) => MenuButtonPress(index);
}
