namespace Foothold.Client;

/// <summary>A row with a value: now, after the upgrade, and what equipment adds.</summary>
public sealed partial class qz_upgradestatitem : Component
{
    public static readonly Template Template = new("UI New/StatItem", root => root.Add<qz_upgradestatitem>().Build())
    {
        Sample = root =>
        {
            var row = root.Require<qz_upgradestatitem>();
            row.SetData(Lang.Get("stat_hp"), "1,000", "1,200", null, "icon_stat_01");
            row.SetBar(.5f, .6f);
        },
    };

    /// <summary>The template used in the windows of units and ships.</summary>
    public static readonly Template InUnits = new("UI_2/StatItem_r", root => root.Add<qz_upgradestatitem>().Build())
    {
        Sample = Template.Sample,
    };

    Stat stat = null!;

    void Build()
    {
        Object.Add<Box>().Sized(0, 0);
        this.AsColumn();
        stat = this.Stat("heart");
    }

    public void SetData(string statname, string current, string? after, string? equipVal, string? iconsprite)
    {
        TFUtil.SetUiText(stat.Name, statname);
        // Guests can't upgrade anything
        var grows = !string.IsNullOrEmpty(after) && after != current && !TFGrid.IsVisiting;
        stat.Show(current, grows ? after! : "", bonus: equipVal ?? "");
        stat.Icon.Object.Active = iconsprite is not null;
        stat.Icon.Picture = iconsprite;
    }

    /// <summary>The current and the future value, as fractions of the highest possible one.</summary>
    void SetBar(float now, float later) => stat.Show(stat.Now.Text, stat.Next.Text, now, later, stat.Bonus.Text);

    /// <param name="grows">Also shows the next level's value, if it differs.</param>
    internal void Show(Fact fact, int level, bool grows, bool hasBar = true)
    {
        var now = fact.At(level);
        var next = fact.At(grows && !TFGrid.IsVisiting ? level + 1 : level);
        SetData(fact.Name, fact.Show(now), next == now ? null : fact.Show(next), fact.Bonus, fact.Icon);
        if (hasBar)
            SetBar(fact.Length(now), fact.Length(next));
        // A higher price is no improvement
        if (fact.IsPrice)
            stat.ShowAsPrice();
    }
}
