namespace Foothold.Client;

/// <summary>Loot that lies where a store stood.</summary>
public sealed partial class ResourceBox : Component
{
    public static readonly Template Template = new("Building/Res_Box", root =>
    {
        root.Add<SpriteView>(view => view.Picture = root.World.Sprites["cargo-0"]);
        root.Add<ResourceBox>();
    });

    public void Init(qz_battleresource.Stealable loot, Building from, int type) { }
    public void FindTarget() { }
}
