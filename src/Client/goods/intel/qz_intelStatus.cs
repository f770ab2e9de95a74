namespace Foothold.Client;

/// <summary>What the intelligence office is busy with.</summary>
public sealed partial class qz_intelStatus : Component
{
    public bool isOnSpying;

    public void Refresh() { }
    /// <summary>Takes its bars and its sign off the field.</summary>
    public void DeleteObj() { }
}
