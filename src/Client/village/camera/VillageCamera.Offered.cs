namespace Foothold.Client;

public sealed partial class VillageCamera
{
    public delegate void SkillUse(Vector2 screenPoint, Vector3 worldPoint, int _skillId);
    public delegate void GropuMove(Vector3 position, SceneObject target);

    public uint buildingAndUnit => Layers.Fighting;

    public SceneObject cameraPivotTrans => cameraPivot;

    /// <summary>The number of the selected skill, or -1.</summary>
    public int skillId => BattleState.Now.Selection.Skill?.skillSpecId ?? -1;
    public SkillUse skillCB => UI_MenuSkill.instance!.UseSkill;

    /// <summary>The first of the selected squads.</summary>
    public SceneObject? moveGroup => BattleState.Now.Selection.Commanded.FirstOrDefault()?.Object;
    public GropuMove moveCB => UI_MenuSkill.UseGroupMove;

    /// <summary>Whether a button or a window is under the finger or the mouse.</summary>
    public bool IsPointerOverUIObject() =>
        (World.Input.Touches.Count > 0 ? World.Input.Touches[0].Position : World.Input.Hover) is { } at && IsPointerOverUIObject(at);
}
