using System.Globalization;

namespace Foothold.Client;

public abstract partial class SpecSkill : SkillTable
{
    public enum CastingType
    {
        Attack,
        Buff,
    }

    /// <summary>A skill's row, with the columns that only the client reads.</summary>
    public sealed class Info : SkillRow
    {
        public CastingType skillType;
        public float[] duration;

        /// <summary>Whether the skill also hurts or stuns the player's own troops.</summary>
        public bool HurtsFriends => skillType == CastingType.Attack && weaponType != WeaponType.Disturb;

        public string Icon => string.Create(CultureInfo.InvariantCulture, $"btn_sk_{id:D2}");

        public Info(Json row)
            : base(row)
        {
            skillType = row.EnumOf<CastingType>("skillType");
            duration = row.Floats("duration");
        }
    }

    static readonly SpecTable<Info[]> table = new("SpecSkill", json => TableReader.Rows(json, row => new Info(row)));

    public static void InitSpec() => _ = table.Content;

    public static Info[] GetSpec() => table.Content;

    public static int GetSpecCount() => table.Content.Length;

    public static Info GetSpecWithId(int specId) => Array.Find(table.Content, row => row.id == specId) ?? table.Content[0];

    public static Info? GetIdWithUniqueIdInfo(string uniqueId) => Array.Find(table.Content, row => row.uniqueId == uniqueId);
}
