namespace Foothold.Client;

/// <summary>The battles of the last days, and what was lost and won in them.</summary>
public sealed partial class qz_popupReplayList : Component
{
    public void Setting(bool isattack) { }
}
