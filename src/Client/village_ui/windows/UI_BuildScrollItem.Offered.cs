namespace Foothold.Client;

/// <summary>A row for something to build, for lists that belong to a scene.</summary>
public sealed class UI_BuildScrollItem : Component
{
    public delegate void OnButtonActivate();

    public int type;
    public int specId;
    public OnButtonActivate? thisButtonAction;

    // The ship in the row, and where its energy and its skills are shown
    public SpecShip.Info? shipinfo;
    public Label? fleetEnergy;
    public List<qz_skillinfoObject> skillObjList = [];
    public qz_skillinfoballoon? infoballoon;

    public void OnButton() => thisButtonAction?.Invoke();

    public void StartBuild() => UiBuildingDetail.StartBuild(SpecBuilding.GetSpec(specId));

    public void ShowInfo() => UI_Manager.inst!.Open<qz_unitupgradewithparts>("UI/Final/UI_ShipUpgrade_1120")?.SetData(shipinfo!, null);

    public void SetShipSkill(SpecShip.Info shipinfo, int shiplevel)
    {
        this.shipinfo = shipinfo;
        fleetEnergy?.Text = TFUtil.NumberFormat(shipinfo.Energy(shiplevel));
        qz_skillinfoObject.ShowAll(skillObjList, shipinfo, shiplevel, infoballoon);
    }

    /// <summary>Describes a skill, right above its icon.</summary>
    public void PopSkillDescription(SpecShip.Info shipinfo, SpecSkill.Info skillinfo, int shiplevel, int positionIndex)
    {
        var icon = skillObjList[positionIndex];
        icon.SetData(skillinfo, shiplevel, shipinfo, infoballoon, positionIndex);
        icon.PopSkillDescription();
    }

    public void ReleaseSkillDescription() => infoballoon.OrNull()?.Release();
}
