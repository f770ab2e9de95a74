namespace Foothold.Client;

/// <summary>
/// A ship's skill, what its next level brings, and the parts it costs. In a ship's list it can also be put into a slot.
/// </summary>
public sealed partial class qz_skillselectoritem : Component
{
    const int Stats = 2;
    const float ButtonsWidth = 255;

    public static readonly Template Template = new("UI/Final/SkillItem", root => root.Add<qz_skillselectoritem>().Build());

    public Label skillName = null!;
    public Label skillDesc = null!;
    public Label gaugevalue = null!;
    public Label equippedIcon = null!;
    public readonly Label[] statname = new Label[Stats];
    public readonly Label[] statcurrent = new Label[Stats];
    public readonly Label[] statnext = new Label[Stats];
    public readonly SceneObject[] statArrow = new SceneObject[Stats];
    public Badge skillLevel = null!;
    public Image icon = null!;
    public SceneObject notusableImage = null!;
    public Bar gauge = null!;
    Column buttons = null!;
    public Button applyButton = null!;
    public Button upgradeButton = null!;
    public Button plusButton = null!;
    public SceneObject notupgradableImage = null!;
    public SpecSkill.Info skillinfo = null!;

    /// <summary>The window of all skills that can be upgraded, if the row is in there.</summary>
    public UiSkillPopUpUpgrade? upu;

    /// <summary>The ship whose list the row is in.</summary>
    public SpecShip.Info? shipinfo;

    /// <summary>The level that the next upgrade leads to.</summary>
    public int targetlevel;
    public bool isUnlock;
    public bool isMax;
    public bool isWaitForNet;

    void Build()
    {
        Object.Add<Box>().Sized(0, 180);
        Object.Add<Surface>(card => card.Recipe = Recipes.Card());
        var medal = this.Surface(ArmySurfaces.Medal(), "Medal").AnchorAt(0, .5f, 132, 132, 18);
        icon = medal.Picture("star", 114).AnchorAt(.5f, .5f, 114, 114);
        notusableImage = medal.Picture("lock", 48).AnchorAt(1, 0, 48, 48).Object;
        skillLevel = medal.Badge("", Theme.Level);
        skillLevel.Object.Require<Box>().AnchorAt(0, 0, 0, 36);
        skillName = this.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy)).AtTop(12, 36, 171, ButtonsWidth + 36);
        equippedIcon = this.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy), Align.End).AtTop(12, 36, 171, ButtonsWidth + 36);
        skillDesc = this.Text("", Theme.Quiet(Theme.Small), wrap: Wrap.Twice).AtTop(48, 51, 171, ButtonsWidth + 36);
        var stats = this.Row(30, name: "Stats").AtBottom(48, 30, 171, ButtonsWidth + 36);
        for (var i = 0; i < Stats; i++)
        {
            var stat = stats.Row(9);
            statname[i] = stat.Text("", Theme.Quiet(Theme.Body));
            statcurrent[i] = stat.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy));
            statArrow[i] = stat.Picture("next", 24).Object;
            statnext[i] = stat.Text("", Theme.OnPaper(Theme.Body, Weight.Heavy).In(Theme.Good));
        }
        gauge = this.Progress(0, Theme.FillXp, " ").AtBottom(15, 27, 171, ButtonsWidth + 36);
        gaugevalue = gauge.Object.GetInChildren<Label>().First();
        buttons = this.Column(9, along: Align.Center, name: "Buttons").AtEnd(15, ButtonsWidth, 12, 12);
        applyButton = buttons.Button(Lang.Get("ui_equip_choose"), Theme.Green, ApplyButton, size: Theme.Body).Height(72);
        upgradeButton = buttons.Button(Lang.Get("ui_btn_upgrade"), Theme.Steel, UpgradeButton, "up", Theme.Body).Height(72);
        plusButton = buttons.Button(Lang.Get("ui_btn_get_parts"), Theme.Field, AddPartsButton, "shop", Theme.Body).Height(72);
        notupgradableImage = buttons
            .Text(Lang.Get("ui_upgrade_bld_unit_max"), Theme.OnPaper(Theme.Body, Weight.Bold).In(Theme.InkSoft), Align.Center, Wrap.Words)
            .Height(72)
            .Object;
    }

    /// <summary>Shows a skill in the list of all that can be upgraded.</summary>
    public void SetData(SpecSkill.Info info, UiSkillPopUpUpgrade upu)
    {
        skillinfo = info;
        this.upu = upu;
        RefreshData();
    }

    /// <summary>Shows a skill in the list for a ship's slot.</summary>
    public void SetData(SpecSkill.Info info, SpecShip.Info ship)
    {
        skillinfo = info;
        shipinfo = ship;
        // "Choose" disappears when it is pressed. "Upgrade", which costs parts, mustn't move up to where the mouse still rests
        buttons.Along = Align.End;
        RefreshData();
    }

    public void RefreshData()
    {
        var level = UserData.instance!.GetSkillsLv(skillinfo.id);
        targetlevel = level + 1;
        isUnlock = level == 0;
        isMax = level + 1 == skillinfo.maxLevel;
        icon.Picture = skillinfo.Icon;
        skillLevel.Text = level > 0 ? TFUtil.NumberFormat(level) : "";
        notusableImage.Active = level == 0;
        TFUtil.SetUiText(skillName, Lang.Get(skillinfo.name));
        TFUtil.SetUiText(skillDesc, Lang.Get(skillinfo.desc));
        ShowStats(level);
        ShowParts(level);
        ShowPlace(level);
    }

    void ShowStats(int level)
    {
        qz_infoSetter.InitSpec();
        var rows = qz_infoSetter.skillInfo.GetValueOrDefault(skillinfo.id)?.statusList ?? [];
        for (var i = 0; i < Stats; i++)
        {
            var levels =
                i >= rows.Count
                    ? []
                    : rows[i].parameter switch
                    {
                        "damageShot" => skillinfo.damageShot,
                        // The table has what one dose heals
                        "healing" => [.. skillinfo.damageShot.Select(dose => MathF.Round(dose / skillinfo.atkSpeed))],
                        "duration" => skillinfo.duration,
                        _ => [],
                    };
            statname[i].Object.Parent!.Active = levels.Length > 0;
            if (levels.Length == 0)
                continue;
            var now = Math.Max(level - 1, 0);
            TFUtil.SetUiText(statname[i], Lang.Get(rows[i].string_tag));
            statcurrent[i].Text = Fact.Text(levels[Math.Min(now, levels.Length - 1)]);
            if (level == skillinfo.maxLevel)
                statcurrent[i].Text += $" ({Lang.Get("MAX_LV")})";
            statnext[i].Text = level > 0 && now + 1 < levels.Length ? Fact.Text(levels[now + 1]) : "";
            statArrow[i].Active = statnext[i].Text.Length > 0;
        }
    }

    void ShowParts(int level)
    {
        var hasNext = level < skillinfo.maxLevel && level < skillinfo.numofparts.Length;
        var held = UserData.instance!.Held(new(GoodsKind.SkillParts, skillinfo.id));
        var needed = hasNext ? skillinfo.numofparts[level] : 0;
        gaugevalue.Text = hasNext ? TFUtil.OutOf(held, needed) : TFUtil.NumberFormat(held);
        gauge.Value =
            !hasNext ? 0
            : needed == 0 ? 1
            : Math.Min((float)held / needed, 1);
        gauge.Colour = held < needed ? Theme.FillWarn : Theme.FillGood;
        notupgradableImage.Active = !hasNext;
        upgradeButton.Object.Active = hasNext && held >= needed;
        plusButton.Object.Active = hasNext && held < needed;
        upgradeButton.Words = Lang.Get(level < 1 ? "ui_upgrade_unlock_brd_title" : "ui_upgrade_common_btn_title");
    }

    /// <summary>Shows whether the skill is already in a slot, and whether it can be assigned to the selected one.</summary>
    void ShowPlace(int level)
    {
        var ship = shipinfo is null ? null : UserData.instance!.MyShip(shipinfo.id);
        var isFixed = shipinfo?.skills.Any(own => $"{own}" == skillinfo.uniqueId) == true;
        var isHere = ship?[$"slot_{qz_shipspecificdata.openedSlotNumber}"].Text == skillinfo.uniqueId;
        var isElsewhere = !isHere && UserData.SkillsOf(ship).Contains(skillinfo);
        equippedIcon.Text =
            isFixed ? Lang.Get("ui_skill_fixed")
            : isHere ? Lang.Get("ui_skill_here")
            : isElsewhere ? Lang.Get("ui_skill_elsewhere")
            : "";
        equippedIcon.Style = equippedIcon.Style.In(isHere ? Theme.Good : Theme.InkSoft);
        applyButton.Object.Active = ship is not null && level > 0 && !isHere && !isFixed;
    }
}
