namespace Foothold.Client;

public abstract partial class UiFriendLayer
{
    /// <summary>Opens the same menu for the person as in the chat, instead of the small one.</summary>
    public void ShowDropDownMenu()
    {
        var buttons = DropDownMenuUser.ActiveButton.VISIT;
        if (infoHolder.clan_idx > 0)
            buttons |= DropDownMenuUser.ActiveButton.VIEW_CLAN;
        if (layerType == LayerType.list)
            buttons |= DropDownMenuUser.ActiveButton.DELETE_FRIEND;
        DropDownMenuUser.ShowDropDown(UI_Manager.inst!.popup, Object, infoHolder, Vector3.Zero, buttons);
    }
}
