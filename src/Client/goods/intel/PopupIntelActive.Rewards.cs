using System.Globalization;

namespace Foothold.Client;

public sealed partial class PopupIntelActive
{
    /// <summary>The <see cref="GoodsKind"/> of Rules, under the names that screens use.</summary>
    public enum RewardType
    {
        RESOURCE = GoodsKind.Resource,
        PARTS = GoodsKind.Parts,
        MATERIAL = GoodsKind.Material,
        COMMANDER = GoodsKind.Commander,
        SPYPOINT = GoodsKind.SpyPoints,
        SKILLPARTS = GoodsKind.SkillParts,
        EQUIP_PARTS = GoodsKind.Equipment,
        UPGRADE_PARTS = GoodsKind.UpgradeParts,
        UNKNOWN = GoodsKind.Unknown,
        EXPERIENCE = GoodsKind.Experience,
        BUILDER = GoodsKind.Builder,
        SHIELD = GoodsKind.Shield,
    }

    /// <summary>The picture and name of goods. <see cref="Rules.Goods"/> decides what the codes mean.</summary>
    public sealed partial class SpyRewardItem
    {
        public readonly RewardType rType;
        public readonly int id;

        /// <summary>
        /// The name of the goods' picture. Null for equipment, whose picture only belongs on a tile with its grade, and for spy points.
        /// </summary>
        public readonly string? icon;

        /// <summary>A picture of the goods that can be shown anywhere, even without a tile.</summary>
        public string Picture => icon ?? Piece?.icon_name ?? (rType == RewardType.SPYPOINT ? "dossier" : "info");

        /// <summary>The goods' name in the player's language.</summary>
        public string Name { get; }

        public SpyRewardItem(string code)
            : this(Read(code), code) { }

        public SpyRewardItem(Goods goods)
            : this(goods, goods.Code) { }

        SpyRewardItem(Goods goods, string code)
        {
            rType = (RewardType)goods.Kind;
            id = goods.Number;
            (icon, var name) = rType switch
            {
                RewardType.RESOURCE => (
                    id == Rules.Goods.Gems ? "icon_dia" : string.Create(CultureInfo.InvariantCulture, $"ResIcon{id}"),
                    Res.Names[id]
                ),
                RewardType.PARTS => Row(SpecParts.GetSpec(), row => (row.icon_name, row.name)),
                RewardType.MATERIAL => Row(SpecMaterial.GetSpec(), row => (row.icon, row.name)),
                RewardType.SKILLPARTS => Row(SpecSkill.GetSpec(), row => (row.Icon, row.name)),
                RewardType.UPGRADE_PARTS => Row(SpecUpgradeParts.GetSpec(), row => (row.icon_name, row.name)),
                RewardType.EQUIP_PARTS => (null, Row(SpecEquipParts.GetSpec(), row => (null, row.name)).Name),
                RewardType.EXPERIENCE => ("xp", "ui_experience"),
                RewardType.SPYPOINT => (null, "ui_spy_points"),
                _ => (null, null),
            };
            Name = name is null ? code : Lang.Get(name);
        }

        /// <summary>Reads a code. One that begins like a resource's, but names none, stands for gold.</summary>
        static Goods Read(string code)
        {
            if (code is not ['B', 'S', _, _, ..])
                return Rules.Goods.Read(code);
            var goods = Rules.Goods.Read(code[..4]);
            return goods.Kind == GoodsKind.Resource ? goods : new(GoodsKind.Resource, 0);
        }

        SpecEquipParts.Info? Piece => rType == RewardType.EQUIP_PARTS ? SpecEquipParts.GetSpec().ElementAtOrDefault(id) : null;

        /// <summary>The goods' tile with this amount, which is red if the stores can't hold it.</summary>
        public EquipmentTileState Tile(int count)
        {
            var amount = TFUtil.NumberFormat(count);
            return rType == RewardType.RESOURCE
                ? new(Picture, 0, Count: amount, TooMuch: Room <= count, Name: Name)
                : new(Picture, Piece?.grade ?? 0, Count: $"×{amount}", Name: Name);
        }

        int Room => id < Res.maxCapacity.Length ? (int)Res.maxCapacity[id] - (int)Res.resource[id] : int.MaxValue;

        /// <summary>
        /// The picture and text key from a table. Without a row, there is a general picture, and the code serves as the name.
        /// </summary>
        (string? Icon, string? Name) Row<T>(T[] table, Func<T, (string? Icon, string? Name)> look) =>
            id < table.Length ? look(table[id]) : ("info", null);
    }
}
