using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// One player: the data of which the game holds a copy, and the rules that change it. Keys beginning with "_" never leave the
/// server; they have names in the folder Records.
/// </summary>
public sealed partial class Player(Json tree, Game game)
{
    static readonly BuildingRow nothing = new(Json.NewObject());

    /// <summary>The sections that other players may see.</summary>
    // csharpier-ignore
    static readonly string[] shown =
    [
        "user", "building", "user_vill_obj", "tech_unit", "user_equip_parts", "ship_v2", "ship_arrange", "ship_v2_skill", "player_code",
        "user_pvp_record_season",
    ];

    /// <summary>The fields of the player's record that others don't see.</summary>
    static readonly string[] secrets = ["sess_id", "seq", "cash", "cash_free", "tutorial"];

    public Json Tree => tree;
    public Json User => tree.User;
    public int Account => User.Account;
    public string Nation => User.Nation;

    /// <summary>The platform and the account name with which the player signs in.</summary>
    public string Identity
    {
        get => tree.Identity;
        set => tree.Identity = value;
    }

    public bool IsSimulated => tree.IsSimulated;

    public Json Buildings => tree.Buildings;

    public Json? Building(int bd_idx) => Buildings.FirstOrDefault(building => building.UniqueId == bd_idx);

    /// <summary>
    /// A building that is no longer in the tables has no kind and does nothing, but its owner can still sign in.
    /// </summary>
    public BuildingRow Row(Json building) => game.Tables.Building(building.BuildingType) ?? nothing;

    public IEnumerable<Json> Of(exType kind) => Buildings.Where(building => Row(building).ex_type == kind);

    /// <summary>The highest level among the buildings of a kind; 0 if there are none.</summary>
    public int Level(exType kind) => Of(kind).Select(building => building.Level).DefaultIfEmpty(0).Max();

    /// <summary>Whether any building is working on this unit or ship.</summary>
    public bool IsWorkingOn(int state, int id) => Buildings.Any(building => building.ActionState == state && building.ActionTarget == id);

    public int FreeBuilders => tree.Builders - Buildings.Count(building => building.ActionState == ActState.Building);

    public Json? Tech(int unit) => tree.Units.FirstOrDefault(tech => tech.UnitType == unit);

    public int TechLevel(int unit) => Tech(unit)?.TechLevel ?? 0;

    public Json? Ship(int ship) => tree.Ships.FirstOrDefault(one => one.ShipType == ship);

    public Json? Item(int equip_parts_idx) => tree.Equipment.FirstOrDefault(item => item.ItemId == equip_parts_idx);

    public int NewIndex()
    {
        var next = tree.NextIndex;
        tree.NextIndex = next + 1;
        return next;
    }

    /// <summary>Whether a building can be placed there; a building being moved isn't in its own way.</summary>
    public bool IsFree(int spec_bld_id, int x, int z, Json? itself = null)
    {
        var own = game.Tables.Footprint(spec_bld_id);
        return own.IsInField(x, z)
            && !Buildings.Any(one => one != itself && Meets(one.BuildingType, one.CellX, one.CellZ))
            && !tree.Obstacles.Any(thing => Meets(thing["id"].Int, thing["x"].Int, thing["z"].Int));

        bool Meets(int other, int otherX, int otherZ) => own.Overlaps(x, z, game.Tables.Footprint(other), otherX, otherZ);
    }

    /// <summary>
    /// The answer to an action: it always includes the wallet, which the game can't get any other way. It contains the state
    /// at this moment, so make all changes first.
    /// </summary>
    public Answer Done() => new Answer().With("user", Clean(User));

    /// <summary>The answer to an action that has changed buildings. The one in the request comes first.</summary>
    public Answer Done(params Json[] buildings) => Done().With("building", Json.NewArray(buildings.Select(Clean)));

    /// <summary>A section of the player's data, in the format used by answers.</summary>
    public Json Section(string key) =>
        key switch
        {
            "parts" => Json.NewArray(tree.Parts.Keys.Select(PartCount)),
            "friends" => FriendList(),
            "gift_count" => UnansweredLetters,
            "user_shield_time" => (long)(ShieldEnd * 1000),
            _ => Clean(tree[key]),
        };

    /// <param name="part">Its key, "p7".</param>
    Json PartCount(string part)
    {
        var count = Json.NewObject();
        count["parts_id"] = part[1..];
        count["cnt"] = tree.Parts[part].Int;
        return count;
    }

    /// <summary>Adds everything that a login needs.</summary>
    public void AddEverything(Answer answer)
    {
        foreach (var key in tree.Keys.Where(key => !key.StartsWith('_')))
            answer.Data[key] = Section(key);
        AddMessages(answer);
    }

    /// <summary>Returns the village and its owner as visitors may see them.</summary>
    public Json Village()
    {
        SetAsideUnknown();
        var village = Json.NewObject();
        foreach (var key in shown)
            if (tree.Has(key))
                village[key] = Section(key);
        if (game.Clans.Of(this) is { } clan)
            village.Clan = clan.Describe(this);
        foreach (var secret in secrets)
            village.User.Remove(secret);
        village.Shard = tree.Shard;
        return village;
    }

    public static Json Clean(Json from)
    {
        var copy = from.Copy();
        Strip(copy);
        return copy;
    }

    static void Strip(Json node)
    {
        foreach (var key in node.Keys.Where(key => key.StartsWith('_')).ToArray())
            node.Remove(key);
        foreach (var below in node)
            Strip(below);
    }
}
