namespace Foothold.Client;

public sealed partial class UI_UnitListScrollItem
{
    public SpecUnit.TechType techType => thisunit!.techType;
    public int tech_group => thisunit!.tech_group;
    public string country => thisunit!.nation!;
}
