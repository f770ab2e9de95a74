using System.Globalization;

namespace Foothold.Client;

/// <summary>A ship's skill, what its next level brings, and the parts that this takes.</summary>
public sealed partial class qz_skillselectoritem : Component
{
    const int Stats = 2;

    public static readonly Template Template = new("UI/Final/SkillItem", root => root.Add<qz_skillselectoritem>().Build());

    public Label skillName = null!, skillDesc = null!, skillLevel = null!, gaugevalue = null!;
    public readonly Label[] statname = new Label[Stats], statcurrent = new Label[Stats], statnext = new Label[Stats];
    public readonly SceneObject[] statArrow = new SceneObject[Stats];
    public Image icon = null!;
    public Bar gauge = null!;
    public Button upgradeButton = null!, plusButton = null!;
    public SpecSkill.Info skillinfo = null!;
    /// <summary>The window that the row belongs to, if it isn't a ship's.</summary>
    public UiSkillPopUpUpgrade? upu;
    public int targetlevel;
    public bool isWaitForNet;

    void Build()
    {
        Object.Add<Box>().Sized(0, 168);
        Object.Add<Surface>(card => card.Recipe = Recipes.Card());
        icon = this.Well(Look.SkyLow).At(18, 18, 132, 132).Picture("star", 102).Hang(.5f, .5f, 102, 102);
        var words = this.Column(6).Fill(174, 15, 402, 12);
        var title = words.Row(15);
        skillName = title.Text("", Look.OnPaper(Look.Strong, Weight.Heavy));
        skillLevel = title.Text("", Look.OnPaper(Look.Body, Weight.Heavy).In(Look.Level));
        skillDesc = words.Text("", Look.Quiet(Look.Body), wrap: Wrap.Words);
        var stats = words.Row(30).Object;
        for (var i = 0; i < Stats; i++)
        {
            var stat = stats.Row(9);
            statname[i] = stat.Text("", Look.Quiet(Look.Body));
            statcurrent[i] = stat.Text("", Look.OnPaper(Look.Body, Weight.Heavy));
            statArrow[i] = stat.Picture("next", 24).Object;
            statnext[i] = stat.Text("", Look.OnPaper(Look.Body, Weight.Heavy).In(Look.Good));
        }
        gauge = this.Progress(0, Look.FillXp, " ").Hang(1, 1, 294, 36, -87, -27);
        gaugevalue = gauge.Object.GetInChildren<Label>().First();
        plusButton = this.PlusKey(AddPartsButton).Hang(1, 1, 48, 57, -24, -15);
        upgradeButton = this.Key(Lang.Get("ui_btn_upgrade"), Look.Amber, UpgradeButton).Hang(1, 0, 357, 72, -24, 15);
    }

    public void SetData(SpecSkill.Info info, UiSkillPopUpUpgrade upu)
    {
        var level = UserData.instance!.GetSkillsLv(info.id);
        (skillinfo, this.upu, targetlevel) = (info, upu, level + 1);
        icon.Picture = string.Create(CultureInfo.InvariantCulture, $"btn_sk_{info.id:D2}");
        skillLevel.Text = "Lv." + World.Language.Number(level);
        TFUtil.SetUiText(skillName, Lang.Get(info.name), true, false);
        TFUtil.SetUiText(skillDesc, Lang.Get(info.desc), true, false);
        ShowStats(level);
        ShowParts(level);
    }

    void ShowStats(int level)
    {
        var rows = qz_infoSetter.skillInfo.GetValueOrDefault(skillinfo.id)?.statusList ?? [];
        for (var i = 0; i < Stats; i++)
        {
            var levels = i >= rows.Count ? [] : rows[i].parameter switch { "damageShot" => skillinfo.damageShot, "duration" => skillinfo.duration, _ => [] };
            statname[i].Object.Parent!.Active = levels.Length > 0;
            if (levels.Length == 0) continue;
            var now = Math.Max(level - 1, 0);
            TFUtil.SetUiText(statname[i], Lang.Get(rows[i].string_tag), true, false);
            statcurrent[i].Text = Text(levels[Math.Min(now, levels.Length - 1)]);
            statnext[i].Text = now + 1 < levels.Length ? Text(levels[now + 1]) : "";
            statArrow[i].Active = statnext[i].Text.Length > 0;
        }

        static string Text(float number) => number.ToString("0.##", CultureInfo.CurrentCulture);
    }

    void ShowParts(int level)
    {
        var (held, needed) = (UserData.instance!.GetSkillParts()[$"sp{skillinfo.id}"].Int, level < skillinfo.numofparts.Length ? skillinfo.numofparts[level] : 0);
        gaugevalue.Text = $"{World.Language.Number(held)} / {World.Language.Number(needed)}";
        gauge.Value = needed == 0 ? 1 : Math.Min((float)held / needed, 1);
        upgradeButton.Object.Active = held >= needed;
        upgradeButton.Words = Lang.Get(level < 1 ? "ui_upgrade_unlock_brd_title" : "ui_upgrade_common_btn_title");
    }

    public void UpgradeButton()
    {
        if (isWaitForNet) return;
        isWaitForNet = true;
        WWWHelper.Post2GameServer("/ShipV2/SkillUpgrade", new() { ["skill"] = skillinfo.uniqueId }, answer =>
        {
            isWaitForNet = false;
            if (answer.IsRefused) return;
            if (!qz_tutorialmanager.isTutorialRunning)
                UI_VillageMenu.instance.OrNone()?.AddGridOverlayMessage(Lang.Get("ui_toast_skill_upgrade_alarm", Lang.Get(skillinfo.name), $"{targetlevel}"), true);
            UserData.instance!.ResponseHandler(answer.data);
            upu.OrNone()?.Close();
        }, null, true, null, 0);
    }

    /// <summary>The window lists its skills again when something was bought.</summary>
    public void AddPartsButton()
    {
        VillageMain.instance!.upu = upu;
        TFGrid.instance!.OpenPopUp(TFGrid.PopUpType.SHOP);
    }
}
