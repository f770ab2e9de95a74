namespace Foothold.Client;

public abstract class SpecEquipParts : Rules.SpecEquipParts
{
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
