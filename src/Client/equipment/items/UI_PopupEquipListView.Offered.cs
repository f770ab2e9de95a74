namespace Foothold.Client;

public sealed partial class UI_PopupEquipListView
{
    /// <summary>Takes what somebody wears out of the list, until the next tab is opened. With 0 everything stays.</summary>
    public void ShowHideUnitEuqipList(int type)
    {
        if (type == 0)
            return;
        items.RemoveAll(item => item["bind_unit_id"].Int >= 0);
        list.Count = items.Count;
        list.ShowAgain();
    }
}
