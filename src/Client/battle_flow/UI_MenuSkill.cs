namespace Foothold.Client;

/// <summary>What ships can do in a battle.</summary>
public sealed partial class UI_MenuSkill : Component
{
    public static void DeactivateSkillButton() { }
    public void RefreshSkillEnergyText() { }
    public void SetSkillIcons() { }
}
