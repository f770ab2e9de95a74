namespace Foothold.Client;

/// <summary>Fire, gas and whatever else goes on hurting.</summary>
public sealed partial class BuffManager : Component
{
    public static BuffManager? instance;

    public void SetBuff(int kind, Building target, float damage, float time, float every, SceneObject? attacker) { }
}
