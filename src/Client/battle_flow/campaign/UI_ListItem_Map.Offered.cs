namespace Foothold.Client;

/// <summary>For maps that come with a scene: belongs to the flag of a battle, and passes everything on to it.</summary>
public sealed class UI_ListItem_Map : Component
{
    public static UI_ListItem_Map? prevSelected => qz_mapselectListItem.selectedbefore.OrNull()?.Get<UI_ListItem_Map>();

    public string storyIndex => Flag.storyIndex;
    public string stageIndex => Flag.stageIndex;
    qz_mapselectListItem Flag => Object.Require<qz_mapselectListItem>();

    public void SetData(int[] res) => Flag.SetData();

    public void ToggleButton() => Flag.Select();

    public void Enable() => Flag.Select();

    public void Disable() => Flag.Release();

    public void Attack() => Flag.GoBattle();
}
