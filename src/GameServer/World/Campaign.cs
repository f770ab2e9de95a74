using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The hosts of the campaign's stages.</summary>
public sealed class Campaign(Game game)
{
    /// <summary>Returns the opponent in a stage, who is never of the player's own nation.</summary>
    /// <param name="stage">Its key in the table: "1010".</param>
    public Player Host(string stage, Player guest) => Host(stage, 0, guest.Nation == "U" ? "G" : "U");

    /// <param name="account">0 for a host who only exists until the battle is over.</param>
    public Player Host(string stage, int account, string nation)
    {
        var level = Math.Max(1, game.Tables.Stages[stage]["LV"].Int);
        var host = Player.Create(game, account, account == 0 ? "" : $"Stage{stage}", nation);
        host.User.CentreLevel = level;
        host.Tree.Obstacles = Json.NewArray();
        var drawn = game.Tables.StageBase(stage);
        var wanted = new List<(BuildingRow Row, int Level)>();
        foreach (var id in drawn["buildings"].Keys)
        {
            var row = BuiltBy(nation, game.Tables.Building(int.Parse(id, CultureInfo.InvariantCulture))!);
            var height = Math.Clamp(VillageMaker.LevelAt(row, level, host), 1, Math.Max(1, row.levelLimit));
            wanted.AddRange(Enumerable.Repeat((row, height), drawn["buildings"][id].Int));
        }
        new VillageMaker(game).Build(host, wanted, drawn["plan"].Text);
        // The game isn't told what a stage's host has researched, and lets the guards fight at their first level
        if (drawn.Has("guards") && game.Tables.Unit(drawn["guards"]["unit"].Int) is { } guard)
            foreach (var garrison in host.Of(exType.DUB))
                VillageMaker.Guard(host, garrison, TrainedBy(nation, guard), 1);
        return host;
    }

    /// <summary>Returns a nation's own version of a building. The stages only name the towers of one nation.</summary>
    BuildingRow BuiltBy(string nation, BuildingRow row) =>
        TableReader.Fits(row.nation, nation)
            ? row
            : game.Tables.Buildings.FirstOrDefault(other => other.art == row.art && TableReader.Fits(other.nation, nation)) ?? row;

    /// <summary>Returns a nation's own version of a soldier. The stages only name the guards of one nation.</summary>
    UnitRow TrainedBy(string nation, UnitRow row) =>
        TableReader.Fits(row.nation, nation)
            ? row
            : game.Tables.Units.FirstOrDefault(other => other.art == row.art && TableReader.Fits(other.nation, nation)) ?? row;
}
