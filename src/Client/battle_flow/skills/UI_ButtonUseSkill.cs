namespace Foothold.Client;

/// <summary>The button that selects a skill: the next tap on the field casts it there.</summary>
public sealed class UI_ButtonUseSkill() : PulsingButton(1.05f)
{
    public static readonly Template Template = new(
        "UI New/ListItemSkill_t",
        root => root.Add<UI_ButtonUseSkill>().Sized(SquadCard.Width, SquadCard.Height)
    )
    {
        Sample = root => root.Require<UI_ButtonUseSkill>().Init(SpecSkill.GetSpecWithId(0), 1),
    };

    public int skillSpecId;
    public int skillLv;
    SpecSkill.Info row = null!;
    SkillButton button = null!;

    public string Title => Lang.Get(row.name);

    public bool HurtsFriends => row.HurtsFriends;

    public void Init(SpecSkill.Info skill, int level)
    {
        row = skill;
        skillSpecId = skill.id;
        skillLv = level;
        button = this.SkillButton(skill.Icon).Fill();
        // The button that began the battle was in the same place, and impatient players press it again
        button.Button.NeedsAim = true;
        button.Button.Clicked += () =>
        {
            if (qz_tutorialmanager.Allows(button.Button.Object))
                ActivateSkillButton();
        };
        button.Button.Hint(() => Title, Side.Above, UI_MenuSkill.MustStayVisible);
        Show();
        if (FleetSkills.Of(row).Taught is { Length: > 0 } name)
            qz_tutorialmanager.instance.OrNull()?.AddObject(button.Button.Object, name);
    }

    /// <summary>Shows the skill's price, and whether there is enough energy for it.</summary>
    public override void Show() =>
        button.Show(UI_MenuSkill.UseEnergy(skillSpecId, row), ShipBattle.energy, isArmed: BattleState.Now.Selection.Skill == this);

    public void ActivateSkillButton()
    {
        // Skills can be used during a retreat as well, unlike squads
        if (qz_pvpbattle.MustWait())
            return;
        if (!row.showList)
        {
            PopUp.ShowAlert(Lang.Get("알파버전에서는 사용할 수 없는 스킬입니다."));
            return;
        }
        UI_MenuSkill.instance!.skillLv = skillLv;
        BattleState.Now.Selection.Select(this);
    }
}
