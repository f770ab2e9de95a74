namespace Foothold.Client;

/// <summary>What a campaign stage holds, and the key that attacks it.</summary>
public sealed partial class qz_popupstageinfo : Component
{
    public void SetData(Json? userprog, qz_pvedata.PVEStageSpec? spec, string storyindex, string stageindex) { }
}
