namespace Foothold.Client;

public sealed partial class qz_intelSetter
{
    /// <summary>The letters of the agents' grades. There are no agents of the last two.</summary>
    public static readonly string[] gradecode = [.. SpyRow.Grades, "S", "SS"];

    /// <summary>Opens the facts about the selected unit or ship, in front of the agents.</summary>
    public void ShowInfoFrame()
    {
        if (UI_Manager.inst!.Open<qz_infopopup>(qz_infopopup.Template.Path) is not { } facts)
            return;
        if (parent.Selected is SpecUnit.Info unit)
            facts.Init(unit, UserData.instance!.GetUnitTechLevel(unit.id));
        else
            facts.Init((SpecShip.Info)parent.Selected!, 1);
    }

    /// <summary>Closes the facts, so that an agent can be sent.</summary>
    public void ShowIntelFrame() => World.The<qz_infopopup>().OrNull()?.Close();
}
