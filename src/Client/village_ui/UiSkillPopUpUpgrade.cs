namespace Foothold.Client;

/// <summary>The ship skills that can be raised now.</summary>
public sealed partial class UiSkillPopUpUpgrade : Component
{
    public void Init() { }
}
