namespace Foothold.Client;

public sealed partial class qz_infoSetter
{
    public void CheckStatAndAddStatinfo(string statname, int current, int next, string? equipVal, string? icon, bool isUpgrade) =>
        AddRow().SetData(statname, current, isUpgrade ? next : 0, equipVal, icon);

    public void CheckStatAndAddStatinfo(string statname, float current, float next, string? equipVal, string? icon, bool isUpgrade) =>
        AddRow().SetData(statname, current, isUpgrade ? next : 0, equipVal, icon);

    /// <summary>Describes a ship's skill above its icon.</summary>
    public void PopSkillDescription(SpecShip.Info ship, SpecSkill.Info skill, int shipLevel, int positionIndex)
    {
        skillInfoList[positionIndex].SetData(skill, shipLevel, ship, infoballoon, positionIndex);
        skillInfoList[positionIndex].PopSkillDescription();
    }

    public void ReleaseSkillDescription() => infoballoon.OrNull()?.Release();
}
