using System.Globalization;

namespace Foothold.Client;

/// <summary>A value now, after the upgrade, and what equipment adds to it.</summary>
public sealed class qz_upgradestatitem : Component
{
    public static readonly Template Template = new("UI New/StatItem", root => root.Add<qz_upgradestatitem>().Build()) { Sample = root => root.Need<qz_upgradestatitem>().SetData(Lang.Get("stat_hp"), 1000, 1200, null, "icon_stat_01") };

    Image icon = null!;
    SceneObject arrow = null!;
    Label statName = null!, statCurrent = null!, statAfter = null!, statEquipVal = null!;

    void Build()
    {
        Object.Add<Box>().Sized(0, 48);
        Object.Add<Row>(row => row.Spacing = 9);
        icon = this.Picture("heart", 42);
        statName = this.Text("", Look.Quiet(Look.Body)).Growing();
        statCurrent = this.Text("", Look.OnPaper(Look.Body, Weight.Heavy), Align.End);
        statEquipVal = this.Text("", Look.OnPaper(Look.Small, Weight.Bold).In(Look.Good), Align.End);
        arrow = this.Picture("next", 24).Object;
        statAfter = this.Text("", Look.OnPaper(Look.Body, Weight.Heavy).In(Look.Good), Align.End);
    }

    public void SetData(string statname, string current, string? after, string? equipVal, string? iconsprite)
    {
        TFUtil.SetUiText(statName, statname, true, false);
        TFUtil.SetUiText(statCurrent, current, true, false);
        (statEquipVal.Object.Active, statEquipVal.Text) = (!string.IsNullOrEmpty(equipVal), equipVal ?? "");
        var grows = !string.IsNullOrEmpty(after) && after != current && TFGrid.instance.OrNone()?.isVisit != true;
        statAfter.Object.Active = arrow.Active = grows;
        if (grows) TFUtil.SetUiText(statAfter, after!, true, false);
        (icon.Object.Active, icon.Picture) = (iconsprite is not null, iconsprite);
    }

    public void SetData(string statname, int current, int after, string? equipVal, string? iconsprite) => SetData(statname, TFUtil.NumberFormat(current), after > 0 ? TFUtil.NumberFormat(after) : null, equipVal, iconsprite);
    public void SetData(string statname, float current, float after, string? equipVal, string? iconsprite) => SetData(statname, Text(current), after > 0 ? Text(after) : null, equipVal, iconsprite);

    static string Text(float number) => number.ToString("0.##", CultureInfo.CurrentCulture);

    public qz_upgradestatitem OffNextStat()
    {
        statAfter.Object.Active = arrow.Active = false;
        return this;
    }
}
