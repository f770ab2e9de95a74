namespace Foothold.Client;

/// <summary>A field and all that stands, fights and is chosen on it. Each field begins with a new one, so nothing has to be taken back.</summary>
sealed class Site
{
    public static Site Now => Session.Now.Site;

    public readonly BattleState Battle = new();

    /// <summary>The book of the battle that is fought on it.</summary>
    public qz_battleresource.BattleStageData? Book;

    /// <param name="book">It was opened when the player chose this battle.</param>
    public static void Begin(qz_battleresource.BattleStageData? book = null) => Session.Now.Site = new() { Book = book };

    // TFGrid
    public bool isOwn = true;
    public SceneObject? dropArea;
    public SceneObject? landingArea;
    public SceneObject? chosenOnGrid;

    // Building
    public bool places;
    public SceneObject? chosen;
    public List<Building> buildings = [];
    public List<Building> ships = [];
    public List<Building> yards = [];

    // SelectBottom
    public SceneObject? arrows;
    public SceneObject? frame;
    public SceneObject? framed;
    public SceneObject? range;

    // UnitBattle
    public readonly List<UnitBattle> attackers = [];
    public readonly List<UnitBattle> fighters = [];
    public SceneObject? people;

    // Weapon
    public SceneObject? shots;

    // ShipBattle
    public int energy;
    public Weapon.Property?[] skillProperties = [];
    public int[] skillUses = [];
    public readonly List<ShipBattle> fleet = [];
    public readonly Dictionary<int, ShipBattle> shipsByRow = [];
    public readonly Dictionary<int, ShipBattle> shipsBySkill = [];

    // DropUnitButton
    public readonly List<DropUnitButton> squads = [];
    public readonly List<DropUnitButton> sent = [];

    // Heal
    public readonly List<Heal> healers = [];
}
