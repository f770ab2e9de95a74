namespace Foothold.Client;

/// <summary>What is known about a foreign unit or ship.</summary>
readonly struct Dossier
{
    public readonly int Id;

    /// <summary>The kind of file: 1 for a unit, 2 for a ship.</summary>
    public readonly int Type;
    public readonly string Name;
    public readonly string Picture;

    /// <summary>Why no agent can be sent; empty if one can.</summary>
    public readonly string Lock = "";
    public readonly SpecSpy.Info Mission;
    public readonly int Points;

    /// <summary>When an agent was last sent after the target, in server seconds; 0 if none ever was.</summary>
    public readonly double LastMission;

    /// <summary>Whether everything about the target is known.</summary>
    public readonly bool IsKnown;

    public static Dossier Of(int id, int type) => new(type == 2 ? SpecShip.GetSpecWithId(id) : SpecUnit.GetSpecWithId(id));

    /// <summary>Whether everything about a target is known.</summary>
    /// <param name="file">The target's record in the player's data, if there is one.</param>
    public static bool IsComplete(Json? file) => file?.SpyState.Contains('E') == true;

    /// <summary>The records of all targets with an agent who is away, or is back but hasn't reported yet.</summary>
    public static IEnumerable<Json> Missions => UserData.instance!.MySpyTech().Where(file => file.SpyState.Contains('A'));

    public Dossier(object target)
    {
        var unit = target as SpecUnit.Info;
        if (unit is not null)
        {
            Id = unit.id;
            Type = 1;
            Name = Lang.Get(unit.name!);
            Picture = unit.icon!;
        }
        else
        {
            var ship = (SpecShip.Info)target;
            Id = ship.id;
            Type = 2;
            Name = Lang.Get(ship.name!);
            Picture = ship.Icon;
        }
        Mission = SpecSpy.GetSpec(Id, Type == 2);
        var user = UserData.instance!;
        var known = user.GetSpyTech(Id, Type);
        Points = Math.Min(Mission.spy_point, known?.SpyPoints ?? 0);
        LastMission = known?.MissionStart ?? 0;
        IsKnown = IsComplete(known);
        if (IsKnown)
            return;
        var office = user.GetExTypeBuildingSc(SpecBuilding.exType.SCB)?.level ?? 0;
        if (unit is { parent_id: > 0 } && !IsComplete(user.GetSpyTech(unit.parent_id, 1)))
            Lock = Lang.Get("ui_unit_needs_parent", Lang.Get(SpecUnit.GetSpecWithId(unit.parent_id).name!));
        else if (office < Mission.spy_lv)
            Lock = Lang.Get("ui_upgrade_need_bldlevel_desc", Lang.Get("bld_spycenter"), TFUtil.NumberFormat(Mission.spy_lv));
    }

    /// <summary>The picture of the unit or ship, on land or at sea.</summary>
    public Recipe View(bool isGrey = false) =>
        Type == 2
            ? ArmySurfaces.Sea(qz_imagepreloader.GetSprite(Picture), isGrey)
            : Recipes.Scene(qz_imagepreloader.GetSprite(Picture), isGrey);

    /// <summary>How much of the target is known, from 0 to 1.</summary>
    public float KnownPart => (float)Points / Math.Max(1, Mission.spy_point);
}
