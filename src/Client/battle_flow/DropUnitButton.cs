using System.Globalization;

namespace Foothold.Client;

/// <summary>A squad that waits to be sent ashore.</summary>
public sealed partial class DropUnitButton : Component
{
    const float Size = 132;

    /// <summary>The squads that the next order is for.</summary>
    public static readonly List<DropUnitButton> clickUntList = [];

    public static readonly Template Template = new("UI/Final/Drop Unit Button", root =>
    {
        var squad = root.Add<DropUnitButton>();
        var key = squad.IconKey("helmet", "", Look.Field).Fill();
        root.GetOrAdd<Box>().Sized(Size, Size);
        (squad.picture, squad.count) = (key.Object.GetInChildren<Image>().First(), key.Badge());
    });

    Image picture = null!;
    Badge count = null!;

    public void Init(VillageUnitStats.UnitHolder squad)
    {
        picture.Picture = SpecUnit.GetSpecWithId(squad.unitSpecId).icon;
        count.Text = squad.count.ToString(CultureInfo.InvariantCulture);
    }

    public static void Forget() => clickUntList.Clear();
    public static void MoveUnitGroup(DropUnitButton group, SceneObject? target, Vector3 goal) { }
}
