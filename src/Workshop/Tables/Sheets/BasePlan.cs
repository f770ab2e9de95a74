using System.Globalization;

namespace Foothold.Workshop.Tables;

/// <summary>
/// A hand-drawn base: a line for each row of cells, with the sea on the left, and in each cell the letter of whatever covers
/// it. That way nothing can overlap or leave the field. The folder of the plans explains how to read them.
/// </summary>
public sealed class BasePlan
{
    const int Size = Footprint.Field;
    const char Free = '.';

    readonly string path;
    readonly (string Text, int Number)[] lines;
    readonly bool[,] taken = new bool[Size, Size];

    public BasePlan(Workbook book, string path, string text, bool isMirrored)
    {
        this.path = path;
        lines =
        [
            .. text.Split('\n').Select((line, i) => (line.TrimEnd(), i + 1)).Where(line => line.Item1.Length > 0 && line.Item1[0] != '#'),
        ];
        if (lines.Length != Size)
            throw new FormatException($"{path}:1: the plan has {lines.Length} lines, and the field {Size} rows of cells");
        if (lines.FirstOrDefault(line => line.Text.Length != Size) is { Number: > 0 } odd)
            throw new FormatException($"{path}:{odd.Number}: the line has {odd.Text.Length} cells instead of {Size}");
        // The first line is the farthest one on the screen
        if (!isMirrored)
            Array.Reverse(lines);
        // Identical letters for trees and rocks give slightly different ones
        var letters = book.Table("BaseLetters")
            .Rows.ToDictionary(
                row => row.Text("letter")[0],
                row => Array.ConvertAll(row.Ids("building"), id => book.Table("SpecBuilding").Find(Value.Text((double)id)))
            );
        var places = Read(letters).ToArray();
        var centre =
            places.FirstOrDefault(place => place.Kind == "COM") ?? throw new FormatException($"{path}:1: there is no command centre");
        Places =
        [
            .. places.OrderBy(place => place.Priority).ThenBy(place => Math.Pow(place.X - centre.X, 2) + Math.Pow(place.Z - centre.Z, 2)),
        ];
    }

    public string Name => Path.GetFileNameWithoutExtension(path);

    /// <summary>The places for buildings, in the order in which they are used. Trees and rocks are always there.</summary>
    public IReadOnlyList<Place> Places { get; }

    public sealed record Place(int Building, string Kind, int X, int Z, int Priority);

    IEnumerable<Place> Read(Dictionary<char, Row[]> letters)
    {
        for (var z = 0; z < Size; z++)
        for (var x = 0; x < Size; x++)
        {
            var letter = lines[z].Text[x];
            if (letter == Free || taken[x, z])
                continue;
            if (!letters.TryGetValue(letter, out var rows))
                throw Fault(z, $"no building is drawn as \"{letter}\"");
            var row = rows[(7 * x + 13 * z) % rows.Length];
            var cells = row.Get("cells") is object[] size ? new Footprint(Value.Whole(size[0]), Value.Whole(size[1])) : new(1, 1);
            yield return new(row.Whole("id"), row.Text("ex_type"), x - cells.LowX, z - cells.LowZ, Cover(letter, x, z, cells));
        }
    }

    /// <summary>Returns the digit drawn in the building, if any: it decides which ones of a kind are built first.</summary>
    int Cover(char letter, int x, int z, Footprint cells)
    {
        var priority = 10;
        for (var j = z; j < z + cells.Depth; j++)
        for (var i = x; i < x + cells.Width; i++)
        {
            var here = i < Size && j < Size && !taken[i, j] ? lines[j].Text[i] : Free;
            if (char.IsAsciiDigit(here) && i > x)
                priority = here - '0';
            else if (here != letter)
                throw Fault(z, $"the \"{letter}\" at cell {x} {z} must cover {cells.Width} x {cells.Depth} cells");
            taken[i, j] = true;
        }
        return priority;
    }

    /// <summary>The places in use for a given number of each building; both forms of a tower share a place.</summary>
    public IEnumerable<Place> Filled(BalanceModel balance, Json counts) =>
        counts.Keys.SelectMany(id => RoomFor(balance.Buildings[int.Parse(id, CultureInfo.InvariantCulture)]).Take(counts[id].Int));

    /// <summary>The places where a building may stand, including those drawn for its other forms.</summary>
    public IEnumerable<Place> RoomFor(BuildingKind building) =>
        Places.Where(place => place.Building == building.Id || building.ConvertsTo.Contains(place.Building));

    /// <summary>Buildings that can't be reached from the sea, even if all others are standing.</summary>
    public IEnumerable<Place> OutOfReach(BalanceModel balance)
    {
        var isSolid = new bool[Size, Size];
        var isReached = new bool[Size, Size];
        var next = new Stack<(int X, int Z)>();
        foreach (var place in Places.Where(place => place.Kind is not ("MIN" or "DFO")))
        foreach (var (x, z) in balance.Buildings[place.Building].Covered(place.X, place.Z))
            isSolid[x, z] = true;
        for (var z = 0; z < Size; z++)
            Reach(0, z);
        while (next.TryPop(out var at))
            foreach (var (x, z) in Around(at))
                Reach(x, z);
        return Places.Where(place =>
            place.Kind is not ("MIN" or "DFO" or "RMO")
            && !balance.Buildings[place.Building].Covered(place.X, place.Z).SelectMany(Around).Any(cell => isReached[cell.X, cell.Z])
        );

        void Reach(int x, int z)
        {
            if (isSolid[x, z] || isReached[x, z])
                return;
            isReached[x, z] = true;
            next.Push((x, z));
        }
    }

    static IEnumerable<(int X, int Z)> Around((int X, int Z) cell) =>
        new (int X, int Z)[] { (cell.X - 1, cell.Z), (cell.X + 1, cell.Z), (cell.X, cell.Z - 1), (cell.X, cell.Z + 1) }.Where(one =>
            one.X is >= 0 and < Size && one.Z is >= 0 and < Size
        );

    public string Fault(Place place, string what) =>
        $"{path}:{lines[place.Z].Number}: building {place.Building} at {place.X} {place.Z}: {what}";

    /// <summary>Describes a fault of the whole plan.</summary>
    public string Fault(string what) => $"{path}:1: {what}";

    FormatException Fault(int z, string what) => new($"{path}:{lines[z].Number}: {what}");

    /// <summary>The plan in the server's format: the number of each building and its cell.</summary>
    public override string ToString() => string.Join('|', Places.SelectMany(place => (int[])[place.Building, place.X, place.Z]));
}
