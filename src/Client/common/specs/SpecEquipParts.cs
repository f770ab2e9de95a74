namespace Foothold.Client;

public abstract class SpecEquipParts : EquipmentTable
{
    // The names under which a building's record stores the bonuses of its equipment
    public const string C_def = nameof(Status.def);
    public const string C_defTrap = nameof(Status.defTrap);
    public const string C_gasdamage = nameof(Status.gasdamage);
    public const string C_toMan = nameof(Status.toMan);
    public const string C_toAC = nameof(Status.toAC);
    public const string C_toTank = nameof(Status.toTank);
    public const string C_tosteel = nameof(Status.tosteel);
    public const string C_unitSize = nameof(Status.unitSize);
    public const string C_damageShot = nameof(Status.damageShot);
    public const string C_hp = nameof(Status.hp);
    public const string C_atkMinRange = nameof(Status.atkMinRange);
    public const string C_atkMaxRange = nameof(Status.atkMaxRange);
    public const string C_moveSpeed = nameof(Status.moveSpeed);
    public const string C_damageRange = nameof(Status.damageRange);
    public const string C_addDamage = nameof(Status.addDamage);
    public const string C_repair = nameof(Status.repair);
    public const string C_increaseoutput = nameof(Status.increaseoutput);

    public sealed class Info(Json row) : EquipmentRow(row);

    static readonly SpecTable<Info[]> table = new(
        "SpecEquipParts",
        json =>
            TableReader.Rows(
                json,
                row =>
                {
                    var info = new Info(row);
                    if (info.IsBroken)
                        Log.Error($"This equipment has no value for each of its levels: {row}");
                    return info;
                }
            )
    );

    public static void InitSpec() => _ = table.Content;

    public static Info[] GetSpec() => table.Content;

    public static Info GetSpecWithId(int specId) => table.Content[specId];
}
