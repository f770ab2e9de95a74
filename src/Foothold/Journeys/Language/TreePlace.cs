using System.Text.RegularExpressions;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>A place in a player's tree, such as "user.hq_lv" or "building[bd_idx=1001].lv".</summary>
sealed partial record TreePlace(string Path)
{
    public static TreePlace Read(Words line) =>
        line.Text("The place in the tree") is var path && path.Split('.').All(step => Step().IsMatch(step))
            ? new(path)
            : throw new JourneyException($"{path} isn't a place in a tree, like user.hq_lv or building[bd_idx=1001].lv.");

    public Json Find(Json tree) => Path.Split('.').Aggregate(tree, Enter);

    public void Write(Json tree, string value)
    {
        var end = Path.LastIndexOf('.');
        (end < 0 ? tree : Path[..end].Split('.').Aggregate(tree, Enter))[Path[(end + 1)..]] = value;
    }

    static Json Enter(Json at, string step)
    {
        var parts = Step().Match(step).Groups;
        var next = at[parts["name"].Value];
        return parts["key"] is { Success: true, Value: var key }
            ? next.FirstOrDefault(one => one[key].Text == parts["value"].Value) ?? next[-1]
            : next;
    }

    [GeneratedRegex(@"^(?<name>\w+)(\[(?<key>\w+)=(?<value>[^\]]+)\])?$")]
    private static partial Regex Step();
}
