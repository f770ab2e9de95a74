namespace Foothold.Client;

public sealed partial class qz_skillselectoritem
{
    public int GetSkillId() => skillinfo.id;

    /// <summary>Shows the row for a slot whose skill can't be replaced.</summary>
    public void OpenedAsFixed()
    {
        Object.Active = true;
        RefreshData();
        applyButton.Object.Active = false;
    }
}
