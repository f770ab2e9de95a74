namespace Foothold.Client;

public sealed partial class qz_listitemShiparrange
{
    /// <summary>Hides the ship's skills.</summary>
    public void Off()
    {
        foreach (var skill in skillObjList)
            skill.Object.Active = false;
    }

    /// <summary>Describes a skill above its icon.</summary>
    public void PopSkillDescription(SpecShip.Info ship, SpecSkill.Info skill, int shipLevel, int positionIndex)
    {
        skillObjList[positionIndex].SetData(skill, shipLevel, ship, parent.infoballoon, positionIndex);
        skillObjList[positionIndex].PopSkillDescription();
    }

    public void ReleaseSkillDescription() => parent.infoballoon.Release();
}
