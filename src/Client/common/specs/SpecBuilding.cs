namespace Foothold.Client;

public abstract class SpecBuilding : Rules.SpecBuilding
{
    /// <summary>The row with what only battles read.</summary>
    public new sealed class Info : Rules.SpecBuilding.Info
    {
        public float toMan;
        public float toTank;
        public float toAC;
        public float toConcrete;
        public float toWood;
        public float toAir;
        public float toSteel;
        public float targetRange;
        public float atkSpeed;
        public float atkMaxRange;
        public float atkMinRange;
        public float damageRange;
        public float atkDelay;
        public int shootNum;
        public int targetWall;
        public string? ammoId;
        public Weapon.WeaponType weaponType;
        public Weapon.ShootType shootType;
        public Weapon.TargetType targetType;
        public Weapon.DamageType damageType;
        public float[]? dps;
        public float[]? damageShot;
        public float[]? addDamage;
        public float[]? addDamageTime;

        public Info(Json row)
            : base(row)
        {
            if (!attackable)
                return;
            if (ex_type != exType.MIN)
            {
                weaponType = row.Name<Weapon.WeaponType>("weaponType");
                shootType = row.Name<Weapon.ShootType>("shootType");
                targetType = row.Name<Weapon.TargetType>("targetType");
                damageType = row.Name<Weapon.DamageType>("damageType");
            }
            shootNum = row["shootNum"].Int;
            targetRange = row["targetRange"].Float;
            targetWall = row["targetWall"].Int;
            ammoId = row.TextOrNone("ammoId");
            atkSpeed = row["atkSpeed"].Float;
            atkMaxRange = row["atkMaxRange"].Float;
            atkMinRange = row["atkMinRange"].Float;
            damageRange = row["damageRange"].Float;
            atkDelay = row["atkDelay"].Float;
            toMan = row["toMan"].Float;
            toTank = row["toTank"].Float;
            toAC = row["toAC"].Float;
            toConcrete = row["toconcrete"].Float;
            toWood = row["towood"].Float;
            toAir = row["toAir"].Float;
            toSteel = row["tosteel"].Float;
            dps = row.Floats("dps", levelLimit);
            damageShot = row.Floats("damageShot", levelLimit);
            addDamage = row.Floats("addDamage", levelLimit);
            addDamageTime = row.Floats("addDamageTime", levelLimit);
        }
    }

    static readonly SpecTable<Info[]> table = new("SpecBuilding", json => TableReader.Rows(json, row => new Info(row)));

    public static Vector3 AHAPosition => PlacesOf(exType.AHA)[0];
    public static Vector3[] TRNPosition => PlacesOf(exType.TRN);
    public static Vector3[] barrackPosition => PlacesOf(exType.BAR);
    public static Vector3[] hangarPosition => PlacesOf(exType.AIR);

    static Vector3[] PlacesOf(exType kind) => [.. FixedPlaces.Of(kind).Select(place => new Vector3(place.X, 0, place.Z))];

    public static void InitSpec() => _ = table.Content;

    public static Info GetSpec(int buildingID) => table.Content[buildingID];

    public static Info[] GetAllSpecs() => table.Content;

    /// <summary>The first row of a kind that the player's nation can have.</summary>
    public static Info? GetSpec(exType kind)
    {
        var nation = UserData.instance!.GetNation();
        return Array.Find(
            table.Content,
            row => row.ex_type == kind && (row.nation!.Contains('C') || row.nation.Contains(nation, StringComparison.Ordinal))
        );
    }

    public static int GetSpecCount()
    {
        if (qz_bundlemanager.GetCachedSpec("SpecBuilding") is not null && table.Content.Length > 0)
            return table.Content.Length;
        Log.Error("There are no building rows");
        return 0;
    }

    public static Info? FindInfoWithID(int buildingID, Info[] infoArray)
    {
        var row = Array.Find(infoArray, row => row.id == buildingID);
        if (row is null)
            Log.Error($"No building row {buildingID}");
        return row;
    }

    public static bool ExTypecheckBySpecId(int ind, exType et) => table.Content.Any(row => row.id == ind && row.ex_type == et);

    public static bool IsUpgradable(Rules.SpecBuilding.Info specInfo, int currentLevel) =>
        currentLevel < HighestLevel && currentLevel < specInfo.maxLevel;

    public static Vector3 GetPosition(Rules.SpecBuilding.Info info) =>
        info.ex_type is exType.SYD or exType.ASH or exType.TRD ? PlacesOf(info.ex_type)[0] : Vector3.Zero;

    public static bool IsCommandCenter(exType et) => et == exType.COM;

    public static bool IsHabor(exType et) => et is exType.HAR or exType.SYD;

    public static bool IsAcademy(exType et) => et == exType.ACA;

    public static bool IsFactory(exType et) => et is exType.PRT or exType.FAC;

    public static bool IsBarrack(exType et) => et == exType.BAR;

    public static bool IsHangar(exType et) => et == exType.AIR;

    public static bool IsResourceCreator(exType et) => et == exType.RES;
}
