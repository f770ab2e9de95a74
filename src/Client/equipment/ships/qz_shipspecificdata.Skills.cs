namespace Foothold.Client;

/// <summary>The skill slots, and the list of what fits into the selected one.</summary>
public sealed partial class qz_shipspecificdata
{
    sealed class SessionState
    {
        public int openedSlotNumber;
    }

    /// <summary>The slot whose list was opened last, counted from 1.</summary>
    public static ref int openedSlotNumber => ref Session.Now.Of<SessionState>().openedSlotNumber;

    readonly qz_skillslot[] skillslots = new qz_skillslot[SpecShip.maxSkillCount];

    /// <summary>A row for each skill the ship can learn, created when the list is first shown.</summary>
    readonly List<qz_skillselectoritem> selectorlists = [];
    Box skillsWindow = null!;
    Box contentsWindow = null!;
    ScrollView skillScroll = null!;

    /// <summary>The only skill to list, or -1 for all that the ship can learn.</summary>
    int onlySkill = -1;

    void BuildSkills(Box side, Box contents)
    {
        side.Heading(Lang.Get("ui_skill_title")).AtTop(0, 30);
        var places = side.Row(18, name: "Places").AtTop(45, SlotsHeight);
        for (var i = 0; i < skillslots.Length; i++)
            skillslots[i] = qz_skillslot.Put(places, this, i);
        skillsWindow = side.Group("Skills").Fill(-12, 45 + SlotsHeight + 9, -21, -9);
        skillScroll = skillsWindow.Scroll().Fill(right: 9);
        skillScroll.Content.AsColumn(15, new(12, 9));
        skillsWindow.ScrollBar(skillScroll).AtEnd(0, 15, 9, 9);
        contentsWindow = contents;
        skillsWindow.Object.Active = false;
    }

    public bool IsOpen => skillsWindow.Object.Active;

    public void SetSkillList()
    {
        for (var i = 0; i < skillslots.Length; i++)
        {
            skillslots[i].Object.Active = thisship!.skillLevels[i].Length > 0;
            if (skillslots[i].Object.Active)
                skillslots[i].SetData(thisship);
        }
        if (IsOpen)
            RefreshSkillList();
    }

    /// <returns>Whether the list is open now.</returns>
    public bool ToggleSkills(int skillid)
    {
        if (IsOpen)
            CloseSkills();
        else
            OpenSkills(skillid);
        return IsOpen;
    }

    public void OpenSkills(int skillid)
    {
        // Players who fill one slot after the other find the same skills under the mouse
        if (skillid != onlySkill)
            skillScroll.Offset = Vector2.Zero;
        onlySkill = skillid;
        skillsWindow.Object.Active = true;
        contentsWindow.Object.Active = false;
        RefreshSkillList();
    }

    public void CloseSkills()
    {
        skillsWindow.Object.Active = false;
        contentsWindow.Object.Active = true;
        foreach (var slot in skillslots)
            slot.Off();
    }

    public void RefreshSkillList()
    {
        var usable = thisship!.usableSkills ?? [];
        for (var i = 0; i < usable.Length; i++)
        {
            var id = usable[i];
            if (i == selectorlists.Count)
                selectorlists.Add(qz_skillselectoritem.Template.Make<qz_skillselectoritem>(skillScroll.Content.Object));
            selectorlists[i].Object.Active = onlySkill < 0 || id == onlySkill;
            selectorlists[i].SetData(SpecSkill.GetSpecWithId(id), thisship);
        }
    }
}
