namespace Foothold.Client;

public sealed partial class qz_upgradestatitem
{
    public void SetData(string statname, int current, int after, string? equipVal, string? iconsprite) =>
        SetData(statname, TFUtil.NumberFormat(current), after > 0 ? TFUtil.NumberFormat(after) : null, equipVal, iconsprite);

    public void SetData(string statname, float current, float after, string? equipVal, string? iconsprite) =>
        SetData(statname, Fact.Text(current), after > 0 ? Fact.Text(after) : null, equipVal, iconsprite);

    public qz_upgradestatitem OffNextStat()
    {
        stat.Show(stat.Now.Text, "", stat.Bar.Value, bonus: stat.Bonus.Text);
        return this;
    }
}
