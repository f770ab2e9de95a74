namespace Foothold.Client;

public sealed partial class qz_packageEffect
{
    /// <summary>Shows the contents of a box from the shop.</summary>
    public void SetData(string packagecode) => SetData(blackmarketscript.marketPackageSpec[packagecode]);
}
