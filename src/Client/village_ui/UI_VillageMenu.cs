namespace Foothold.Client;

/// <summary>Everything that stands around a field: counters, menus, battle keys.</summary>
public sealed partial class UI_VillageMenu : Component
{
    public static UI_VillageMenu? instance;
    public SceneObject[] myVillageShowGroup = [], battleShowGroup = [];
    public SceneObject? UnitButtonLayer;
    public UI_MenuSkill? UIMenuSkill;

    public void SetDropIconsNew() { }
}

/// <summary>The ships' skills in a battle.</summary>
public sealed partial class UI_MenuSkill : Component
{
    public void RefreshSkillEnergyText() { }
    public void SetSkillIcons() { }
}
