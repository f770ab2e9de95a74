namespace Foothold.Client;

/// <summary>The menu with everything that can be done about the author of a message.</summary>
static class ChatMenu
{
    const DropDownMenuUser.ActiveButton Buttons =
        DropDownMenuUser.ActiveButton.VISIT
        | DropDownMenuUser.ActiveButton.VIEW_CLAN
        | DropDownMenuUser.ActiveButton.REPORT
        | DropDownMenuUser.ActiveButton.BLOCK;

    /// <summary>The menu's place: beyond the window's edge, so that the chat stays visible.</summary>
    static readonly Vector3 beside = new(834, -240, 0);

    public static void Open(SceneObject face, Json line) =>
        DropDownMenuUser.ShowDropDown(UI_Manager.inst!.popup, face, new(line), beside, Buttons);
}
