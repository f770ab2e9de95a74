using System.Globalization;

namespace Foothold.Client;

public sealed partial class PopupIntelActive
{
    public enum RewardType { RESOURCE, PARTS, MATERIAL, COMMANDER, SPYPOINT, SKILLPARTS, EQUIP_PARTS, UPGRADE_PARTS, UNKNOWN }

    /// <summary>What a reward code stands for: two letters for the kind, then which one. Its amount travels beside it.</summary>
    public sealed class SpyRewardItem
    {
        static readonly string[] resources = ["GD", "IN", "GS", "TM", "CH"];

        public readonly RewardType rType = RewardType.UNKNOWN;
        public readonly int id;
        /// <summary>Names of pictures.</summary>
        public readonly string? icon, rewardTypeIcon;

        /// <summary>What people call it.</summary>
        public string Name { get; } = "";

        public SpyRewardItem(string code)
        {
            Name = code;
            if (code.Length < 4) return;
            var which = code[2..4];
            switch (code[..2])
            {
                case "BS":
                    (rType, id) = (RewardType.RESOURCE, Math.Max(0, Array.IndexOf(resources, which)));
                    icon = rewardTypeIcon = id == 4 ? "icon_dia" : string.Create(CultureInfo.InvariantCulture, $"ResIcon{id}");
                    Name = Lang.Get(((string[])["ui_com_res_gd_title", "ui_com_res_in_title", "ui_com_res_gs_title", "ui_com_res_tn_title", "dia"])[id]);
                    break;
                case "PS" when Number(which, out id): (rType, icon, Name) = Row(RewardType.PARTS, SpecParts.GetSpec(), row => (row.icon_name, row.name)); break;
                case "ML" when Number(which, out id): (rType, icon, Name) = Row(RewardType.MATERIAL, SpecMaterial.GetSpec(), row => (row.icon, row.name)); break;
                case "LD" when Number(which, out id): rType = RewardType.COMMANDER; break;
                case "SP": rType = RewardType.SPYPOINT; break;
                case "SK" when Number(which, out id): (rType, icon, Name) = Row(RewardType.SKILLPARTS, SpecSkill.GetSpec(), row => ($"btn_sk_{which}", row.name)); break;
                case "EQ" when Number(code[2..], out id): (rType, _, Name) = Row(RewardType.EQUIP_PARTS, SpecEquipParts.GetSpec(), row => (null, row.name)); break;
                case "UP" when Number(code[2..], out id): (rType, icon, Name) = Row(RewardType.UPGRADE_PARTS, SpecUpgradeParts.GetSpec(), row => (row.icon_name, row.name)); break;
            }
        }

        static bool Number(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

        /// <summary>A thing that no table knows keeps its kind, and its code as a name.</summary>
        (RewardType, string?, string) Row<T>(RewardType type, T[] table, Func<T, (string? Icon, string? Name)> look)
        {
            if (id >= table.Length) return (type, type == RewardType.EQUIP_PARTS ? null : "info", Name);
            var (picture, name) = look(table[id]);
            return (type, picture, Lang.Get(name ?? Name));
        }
    }

    public static SpyRewardItem ParseReward(string code) => new(code);
}
