using Foothold.Client.pell;

namespace Foothold.Client;

/// <summary>The text about the selected piece of equipment: its name, its slot and wearer, and its effect.</summary>
sealed class EquipmentTexts : Component
{
    public const float Height = 90;

    Label name = null!;
    Label kind = null!;
    Label effect = null!;

    public static EquipmentTexts Put(Thing parent)
    {
        var card = parent.Surface(Recipes.Card(), "Words");
        var words = card.Object.Add<EquipmentTexts>();
        var head = card.Row(18, name: "Head").AtTop(6, 39, 18, 18);
        words.name = head.Text("", Theme.OnPaper(Theme.Strong, Weight.Heavy));
        words.kind = head.Text("", Theme.Quiet(Theme.Small), Align.End).Growing();
        words.effect = card.Text("", Theme.OnPaper(Theme.Body)).AtBottom(9, 33, 18, 18);
        return words;
    }

    public void Show(Json item)
    {
        var row = SpecEquipParts.GetSpecWithId(item.ItemType);
        var kind = WearerOf(item, row) is { } wearer ? $"{KindOf(row)} · {Lang.Get("ui_equip_in_use", Lang.Get(wearer))}" : KindOf(row);
        Show(NameOf(item), Grade.Of(row.grade).Text, kind, EffectOf(item));
    }

    public void Show(SpecUpgradeParts.Info material) => Show(Lang.Get(material.name), Theme.Ink, "", Lang.Get(material.desc));

    public void Show(string name, SkiaSharp.SKColor colour, string kind, string effect)
    {
        Object.Active = true;
        this.name.Style = this.name.Style.In(colour);
        TFUtil.SetUiText(this.name, name);
        TFUtil.SetUiText(this.kind, kind);
        TFUtil.SetUiText(this.effect, effect);
    }

    public void Hide() => Object.Active = false;

    public static EquipmentTileState Tile(Json item)
    {
        var row = SpecEquipParts.GetSpecWithId(item.ItemType);
        return new(row.icon_name!, row.grade, item.Level, $"equip_type_icon_{row.type}", LevelSign: LevelSign(item.Level));
    }

    /// <summary>The text in the corner of a tile.</summary>
    public static string LevelSign(int level) => level > 0 ? Lang.Get("ui_kit_level_sign", $"{level}") : "";

    public static string NameOf(Json item) => Lang.Get(SpecEquipParts.GetSpecWithId(item.ItemType).name);

    /// <summary>The type of slot that a piece fits, and the units or buildings it is limited to, if any.</summary>
    public static string KindOf(SpecEquipParts.Info row)
    {
        var type = Lang.Get($"ui_unit_type_{row.type}");
        if (row.subbase_arr.Length == 0)
            return type;
        if (IsForWeapons(row))
            return $"{type} {Lang.Get("ui_equip_subbase_param", Lang.Get("ui_equip_weapons"))}";
        var names = row
            .subbase_arr.Select(id => Lang.Get(IsForBuildings(row) ? SpecBuilding.GetSpec(id).name : SpecUnit.GetSpecWithId(id).name))
            .Distinct();
        return $"{type} {Lang.Get("ui_equip_subbase_param", World.Current.Language.List(names))}";
    }

    /// <summary>The name of the unit or building that wears a piece, if any.</summary>
    static string? WearerOf(Json item, SpecEquipParts.Info row)
    {
        var wearer = item.WearerId;
        if (wearer < 0)
            return null;
        if (!IsForBuildings(row))
            return SpecUnit.GetSpecWithId(wearer).name;
        return UserData.instance!.GetBuildingIndexData(wearer, true) is { } building
            ? SpecBuilding.GetSpec(building.BuildingType).name
            : null;
    }

    /// <summary>Whether a piece fits every building that shoots. Two dozen names would be too many to list.</summary>
    static bool IsForWeapons(SpecEquipParts.Info row) =>
        IsForBuildings(row)
        && Array.TrueForAll(
            SpecBuilding.GetAllSpecs(),
            building => !building.attackable || building.ex_type == SpecBuilding.exType.MIN || row.SubbaseMatch(building.id)
        );

    public static bool IsForBuildings(SpecEquipParts.Info row) => row._base == EquipSystem.BaseOf(EquipSystem.EQUIPTYPE.BUILDING);

    public static string EffectOf(Json item) => EffectOf(SpecEquipParts.GetSpecWithId(item.ItemType), item.Level);

    /// <summary>Describes a piece's effect at a level. The text has a placeholder for each group of values.</summary>
    public static string EffectOf(SpecEquipParts.Info row, int level) =>
        level < 1 || level > row.maxlv
            ? ""
            : Lang.Get(
                row.desc,
                [
                    .. row.statusList.Select(
                        (names, group) => UI_PopupEquipListView.MakeStatusString(names, row.val_statusList[group][level - 1])
                    ),
                ]
            );
}
