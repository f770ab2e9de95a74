using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>What a new player spends while he is shown around, step by step. All of it must be there, and nothing may take long.</summary>
public sealed class FirstHour
{
    const int Patience = 10;

    readonly Realm realm;

    public FirstHour(Realm realm, string nation)
    {
        this.realm = realm;
        var start = realm.Book.Finished["Server"]["new_account"];
        Wallet = [.. Enumerable.Range(0, 4).Select(resource => start["user"][$"res_{resource}"].Int)];
        Gems = start["user"]["cash_free"].Int;
        foreach (var part in start["parts"].Keys) Parts[int.Parse(part[1..], CultureInfo.InvariantCulture)] = start["parts"][part].Int;
        Play(nation);
    }

    public List<string> Steps { get; } = [];
    public List<string> Faults { get; } = [];
    public int[] Wallet { get; private set; }
    public Dictionary<int, int> Parts { get; } = [];
    public int Gems { get; private set; }

    void Play(string nation)
    {
        var army = new Army(realm);
        UnitKind soldier = army.Of(0, nation), grenadier = army.Of(1, nation), jumper = army.Of(3, nation), tank = army.Of(10, nation);
        var ship = realm.Ships.First(row => row.Text("nation") == nation);
        BuildingKind centre = realm.Buildings[Realm.Centre], academy = realm.Buildings[Realm.Academy];
        Train("12", "squad 1", soldier, 1);
        Train("16", "squad 2", grenadier, 1);
        Pay("26", $"build the {ship.Text("name")}", Realm.PriceOf(ship, 0), 0,
            ship.Ids("partsId").Zip([(int)ship.Numbers("p_cnt1")[0], (int)ship.Numbers("p_cnt2")[0]]));
        Build("45", "command centre to level 2", centre, 2);
        Build("50", "academy to level 2", academy, 2);
        Learn("60", $"unlock the {jumper.Row.Text("name")}", jumper, 0);
        Train("65", "squad 3", jumper, 1);
        Pay("70", "army room 2", [(int)realm.SquadPrice[1], 0, 0, 0]);
        Train("76", "squad 4", tank, 2);
        WinFirstStage();
        Pay("r4", "refill all four squads", [((UnitKind[])[soldier, grenadier, jumper, tank]).Sum(unit => PriceOf(unit, 2)), 0, 0, 0]);
        var tower = realm.Of("DFB").First(building => building.Nation == nation);
        var post = realm.Of("DUB").First();
        foreach (var (step, building) in ((string, BuildingKind)[])[("i64", realm.Of("SCB").First()), ("d7", tower), ("d15", post)])
            Build(step, $"build: {building.Row.Text("name")}", building, 1);
        // The first mission of the intelligence office
        Gems -= (int)realm.Rows("SpecSpy").First(row => row.Whole("id") == soldier.Id).Number("spyA_dia");
        Pay("d19", "train the guards", [(int)post.Room[0] / soldier.Size * (int)soldier.Training[0], 0, 0, 0]);
        Learn("u10", $"{soldier.Row.Text("name")} to level 2", soldier, 1);
        Gems += 50;
    }

    void WinFirstStage()
    {
        var stage = realm.Rows("SpecPve")[0];
        for (var star = 1; star <= 3; star++)
            if (stage.Text($"s{star}_pts_id") is ['P', 'S', .. var part] && int.Parse(part, CultureInfo.InvariantCulture) is var id)
                Parts[id] = Parts.GetValueOrDefault(id) + stage.Whole($"s{star}_pts_n");
        var room = realm.FullStore(2, 1);
        for (var resource = 0; resource < 4; resource++) Wallet[resource] = Math.Min(room[resource], Wallet[resource] + stage.Whole($"res_{resource}") / 2);
        Steps.Add($"  b_1..b_32 wins the first stage and picks up half of the loot            has {string.Join('/', Wallet)}");
        if (((int[])[0, 1, 9]).Any(part => Parts.GetValueOrDefault(part) < 10))
            Faults.Add("r5: ten of the parts 0, 1 and 9 must come from the first stage, or the step never ends");
    }

    int PriceOf(UnitKind unit, int room) => realm.SquadRoom(room) / unit.Size * (int)unit.Training[0];

    void Train(string step, string what, UnitKind unit, int room) => Pay(step, $"{what}: {unit.Row.Text("name")}", [PriceOf(unit, room), 0, 0, 0]);
    void Build(string step, string what, BuildingKind building, int level) => Pay(step, what, building.Price(level), (int)building.Time[level - 1]);
    void Learn(string step, string what, UnitKind unit, int level) => Pay(step, what, [(int)unit.Research[level], 0, 0, 0], 0, unit.PartsFrom(level));

    void Pay(string step, string what, int[] price, int wait = 0, IEnumerable<(int Part, int Count)>? parts = null)
    {
        Wallet = [.. Wallet.Zip(price, (has, costs) => has - costs)];
        foreach (var (part, count) in parts ?? []) Parts[part] = Parts.GetValueOrDefault(part) - count;
        if (Wallet.Min() < 0 || Parts.Values.Min() < 0 || wait > Patience) Faults.Add($"{step}: {what} can't be paid at once, or takes longer than {Patience} s");
        Steps.Add($"  {step,-9} {what,-34} pays {string.Join('/', price),-22} waits {wait,2} s   has {string.Join('/', Wallet)}");
    }
}
