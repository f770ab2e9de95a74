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
        Show(row, item.Level, WearerOf(item, row));
    }

    /// <param name="wearer">The text key of the unit or building that wears the piece, if any.</param>
    public void Show(SpecEquipParts.Info row, int level, string? wearer = null)
    {
        // The wearer comes first, because there may not be enough room for both
        var kind = wearer is null ? KindOf(row) : $"{Lang.Get("ui_equip_in_use", Lang.Get(wearer))} · {KindOf(row)}";
        Show(Lang.Get(row.name), Grade.Of(row.grade).Text, kind, EffectOf(row, level));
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
        return row.subbase_arr.Length == 0 ? type : $"{type} {(IsForBuildings(row) ? FittingBuildings(row) : FittingUnits(row))}";
    }

    /// <summary>The units or buildings that can wear a piece, for players who don't see it among others of its kind.</summary>
    public static string WearersOf(SpecEquipParts.Info row)
    {
        if (IsForBuildings(row))
            return KindOf(row);
        var kind = Lang.Get($"ui_equip_list_{row._base}");
        return row.subbase_arr.Length == 0 ? kind : $"{kind} {FittingUnits(row)}";
    }

    /// <summary>Names the buildings that a piece fits. Two dozen would be too many to list.</summary>
    static string FittingBuildings(SpecEquipParts.Info row) =>
        Lang.Get(
            "ui_equip_subbase_param",
            FitsAll(row, building => building.atk_bld == 1) ? Lang.Get("ui_equip_targets")
                : FitsAll(row, building => building.def_bld == 1) ? Lang.Get("ui_equip_weapons")
                : World.Current.Language.List(row.subbase_arr.Select(id => Lang.Get(SpecBuilding.GetSpec(id).name)).Distinct())
        );

    static bool FitsAll(SpecEquipParts.Info row, Predicate<SpecBuilding.Info> isMeant) =>
        Array.TrueForAll(SpecBuilding.GetAllSpecs(), building => !isMeant(building) || row.SubbaseMatch(building.id));

    /// <summary>Names the units that a piece fits or, if there are fewer of them, the others of their kind.</summary>
    static string FittingUnits(SpecEquipParts.Info row)
    {
        var kind = SpecUnit.GetAllSpecs().Where(unit => string.Equals(unit.attribute, row._base, StringComparison.OrdinalIgnoreCase));
        var units = kind.ToLookup(unit => row.SubbaseMatch(unit.id), unit => Lang.Get(unit.name));
        var fits = units[true].Count() <= units[false].Count();
        return Lang.Get(fits ? "ui_equip_subbase_param" : "ui_equip_except_param", World.Current.Language.List(units[fits].Distinct()));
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
