namespace Foothold.Client;

/// <summary>
/// A skill that comes with a ship, wherever ships are listed. Its description appears while the pointer or a finger rests on it.
/// </summary>
public sealed class qz_skillinfoObject : Component
{
    public Image skillIcon = null!;
    public Label energyText = null!;

    /// <summary>The lock, shown while the ship hasn't learned the skill yet.</summary>
    public SceneObject shadow = null!;
    public SpecSkill.Info? info;
    public SpecShip.Info shipinfo = null!;

    /// <summary>The ship's slot that the skill is in, counted from 0.</summary>
    public int arrayPosition;
    public int shiplevel;

    /// <summary>Shows the skill's description. Without a balloon, the icon has no explanation.</summary>
    qz_skillinfoballoon? balloon;

    internal static qz_skillinfoObject Put(Component parent, float size)
    {
        var medal = parent.Surface(ArmySurfaces.Medal(), "Skill").Sized(size, size);
        return medal.Object.Add<qz_skillinfoObject>(skill =>
        {
            skill.skillIcon = medal.Picture("star").AnchorAt(.5f, .5f, size * .84f, size * .84f);
            skill.shadow = medal.Picture("lock").AnchorAt(1, 0, size * .45f, size * .45f).Object;
            skill.energyText = medal
                .Text("", Theme.OnField(size < 60 ? Theme.Small : Theme.Body), Align.End)
                .AtBottom(-3, 27, 0, size * .06f - 3);
        });
    }

    /// <summary>Shows all of a ship's skills: its own, and those the player has assigned to it.</summary>
    internal static void ShowAll(IReadOnlyList<qz_skillinfoObject> places, SpecShip.Info ship, int level, qz_skillinfoballoon? balloon)
    {
        var record = level > 0 ? UserData.instance!.MyShip(ship.id) : null;
        for (var i = 0; i < places.Count; i++)
        {
            var skill = UserData.SkillAt(i, ship, record);
            places[i].Object.Active = skill is not null;
            if (skill is not null)
                places[i].SetData(skill, level, ship, balloon, i);
        }
    }

    public void SetData(SpecSkill.Info info, int shiplevel, SpecShip.Info shipinfo, qz_skillinfoballoon? balloon, int arrayPosition)
    {
        this.info = info;
        this.shiplevel = shiplevel;
        this.shipinfo = shipinfo;
        this.balloon = balloon;
        this.arrayPosition = arrayPosition;
        var rank = RankAt(shipinfo, arrayPosition, shiplevel);
        var isLearned = rank > 0 && shiplevel >= rank;
        skillIcon.Picture = info.Icon;
        skillIcon.Grey = !isLearned;
        shadow.Active = !isLearned;
        // The player's upgrades count for every ship
        energyText.Text = isLearned ? TFUtil.NumberFormat(Math.Max(rank, UserData.instance!.GetSkillsLv(info.id))) : "";
        if (balloon is not null && Object.Get<Control>() is null)
            DescribeOnTouch(Object.Add<Control>());
    }

    /// <summary>The minimum level of a ship's own skill at this ship level. Assigned skills work at once.</summary>
    static int RankAt(SpecShip.Info ship, int place, int level) =>
        level <= 0 ? 0
        : ship.skills[place] == SpecSkill.SkillType.NONE ? 1
        : ship.skillLevels[place].At(level - 1);

    void DescribeOnTouch(Control icon)
    {
        icon.Entered += PopSkillDescription;
        icon.Pressed += PopSkillDescription;
        icon.Left += ReleaseSkillDescription;
        icon.Released += ReleaseSkillDescription;
    }

    internal void PopSkillDescription() => balloon.OrNull()?.SetData(info!, shadow.Active ? Needs() : "", Object);

    void ReleaseSkillDescription() => balloon.OrNull()?.Release();

    /// <summary>Names the ship, and the level at which it learns the skill.</summary>
    string Needs()
    {
        var level = Array.FindIndex(shipinfo.skillLevels[arrayPosition], rank => rank > 0) + 1;
        return level > 0
            ? Lang.Get("{0} 레벨 {1} 필요", TFUtil.NumberFormat(level), Lang.Get(shipinfo.name))
            : Lang.Get("{0} 필요", Lang.Get(shipinfo.name));
    }

    protected override void OnDisabled() => ReleaseSkillDescription();
}
