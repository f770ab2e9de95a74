namespace Foothold.Client;

/// <summary>Mail, tasks, leagues and chat at the village's left side.</summary>
public sealed partial class LeftMenu : Component
{
    public static LeftMenu? _instance;
    public static LeftMenu? instance => _instance.OrNone();
    public SceneObject? questNum, questAlram;

    public void SetMailCounts(int count) { }
    public void ShowQuestNum(int num) { }
    public void ShowQuestAlram() { }
    public void ViewLeadEffect(int type) { }
}
