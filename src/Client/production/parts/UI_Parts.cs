namespace Foothold.Client;

/// <summary>All kinds of parts in one line, with how many the player has.</summary>
public sealed class UI_Parts : Component
{
    public const float Height = 93;
    const float TileSize = 78;

    EquipmentTile[] content = [];

    internal static UI_Parts Put(Box place)
    {
        var shelf = place.Object.Add<UI_Parts>();
        var row = place.Row(9, along: Align.Center, name: "Parts").Fill();
        shelf.content = [.. SpecParts.GetSpec().Select(part => row.EquipmentTile(new(part.icon_name!, 0), TileSize))];
        return shelf;
    }

    /// <summary>Updates the counts.</summary>
    public void Init()
    {
        foreach (var (i, part) in SpecParts.GetSpec().Index())
        {
            var held = TFUtil.NumberFormat(UserData.instance!.PartsHeld(part.id));
            content[i].Show(new(part.icon_name!, 0, Count: held, Name: Lang.Get(part.name)));
        }
    }
}
