namespace Foothold.Client;

public sealed partial class VillageCamera
{
    public delegate void SkillUse(Vector2 screenPoint, Vector3 worldPoint, int _skillId);
    public delegate void GropuMove(Vector3 position, SceneObject target);

    public uint buildingAndUnit => Layers.Fighting;

    public SceneObject cameraPivotTrans => cameraPivot;

    /// <summary>The skill in the player's hand, and what casts it.</summary>
    public int skillId => BattleCourse.Now.Hand.Skill?.skillSpecId ?? -1;
    public SkillUse skillCB => UI_MenuSkill.instance!.UseSkill;

    /// <summary>The squads in the player's hand, and what leads the units of an icon.</summary>
    public SceneObject? moveGroup => BattleCourse.Now.Hand.Led.FirstOrDefault()?.Object;
    public GropuMove moveCB => UI_MenuSkill.UseGroupMove;
}
