namespace Foothold.Client;

/// <summary>The places for skills, and the list of what can stand in the chosen one.</summary>
public sealed partial class qz_shipspecificdata
{
    /// <summary>The place whose list was opened last, from 1 on.</summary>
    public static int openedSlotNumber;

    readonly qz_skillslot[] skillslots = new qz_skillslot[SpecShip.maxSkillCount];
    ScrollView skillsWindow = null!;
    Box contentsWindow = null!;
    /// <summary>The only skill in the list, or -1 for all that the ship can learn.</summary>
    int only = -1;

    void BuildSkills(Box side, Box contents)
    {
        side.Heading(Lang.Get("ui_skill_title")).AtTop(0, 30);
        var places = side.Row(18, name: "Places").AtTop(45, PlacesHigh);
        for (var i = 0; i < skillslots.Length; i++) skillslots[i] = qz_skillslot.Put(places, this, i);
        skillsWindow = side.Scroll(name: "Skills").Fill(-12, 45 + PlacesHigh + 9, -12, -9);
        skillsWindow.Content.Object.Add<Column>(rows => (rows.Spacing, rows.Padding) = (15, new(12, 9)));
        contentsWindow = contents;
        skillsWindow.Object.Active = false;
    }

    public bool IsOpen => skillsWindow.Object.Active;

    public void SetSkillList()
    {
        for (var i = 0; i < skillslots.Length; i++)
        {
            skillslots[i].Object.Active = thisship!.skillLevels[i].Length > 0;
            if (skillslots[i].Object.Active) skillslots[i].SetData(thisship);
        }
        if (IsOpen) RefreshSkillList();
    }

    /// <summary>A second press on the same place closes the list.</summary>
    internal void ToggleSkills(qz_skillslot slot)
    {
        if (slot.isActive)
        {
            CloseSkills();
            return;
        }
        foreach (var other in skillslots) other.Choose(other == slot);
        openedSlotNumber = slot.uiindex + 1;
        OpenSkills(slot.isBaseSkill ? slot.skillinfo!.id : -1);
    }

    public void OpenSkills(int skillid)
    {
        only = skillid;
        (skillsWindow.Object.Active, contentsWindow.Object.Active) = (true, false);
        skillsWindow.Offset = Vector2.Zero;
        RefreshSkillList();
    }

    public void CloseSkills()
    {
        (skillsWindow.Object.Active, contentsWindow.Object.Active) = (false, true);
        foreach (var slot in skillslots) slot.Choose(false);
    }

    public void RefreshSkillList()
    {
        TFUtil.DestroyChildren(skillsWindow.Content.Object);
        foreach (var id in thisship!.usableSkills ?? [])
            if (only < 0 || id == only) qz_skillselectoritem.Template.Make<qz_skillselectoritem>(skillsWindow.Content.Object).SetData(SpecSkill.GetSpecWithId(id), thisship, this);
    }
}
