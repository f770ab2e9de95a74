using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Who lives in the stages of the campaign.</summary>
public sealed class Campaign(Game game)
{
    /// <summary>Whom a player meets in a stage. Nobody lands on his own people.</summary>
    /// <param name="stage">Its key in the table: "1010".</param>
    public Player Host(string stage, Player guest) => Host(stage, 0, guest.Nation == "U" ? "G" : "U");

    /// <param name="account">0 for somebody who is there only until the battle is over.</param>
    public Player Host(string stage, int account, string nation)
    {
        var level = Math.Max(1, game.Tables.Stages[stage]["LV"].Int);
        var host = Player.Create(game, account, account == 0 ? "" : $"Stage{stage}", nation);
        host.User["hq_lv"] = level;
        host.Tree["user_vill_obj"] = Json.NewArray();
        var drawn = game.Tables.StageBase(stage);
        var wanted = new List<(BuildingRow Row, int Level)>();
        foreach (var id in drawn["buildings"].Keys)
        {
            var row = BuiltBy(nation, game.Tables.Building(int.Parse(id, CultureInfo.InvariantCulture))!);
            var height = Math.Clamp(VillageMaker.LevelAt(row, level, host), 1, Math.Max(1, row.levelLimit));
            wanted.AddRange(Enumerable.Repeat((row, height), drawn["buildings"][id].Int));
        }
        new VillageMaker(game).Build(host, wanted, drawn["plan"].Text);
        if (drawn.Has("guards") && game.Tables.Unit(drawn["guards"]["unit"].Int) is { } guard)
            foreach (var garrison in host.Of(exType.DUB))
                VillageMaker.Guard(host, garrison, guard, drawn["guards"]["level"].Int);
        return host;
    }

    /// <summary>Each nation has its own towers; the stages name those of one of them.</summary>
    BuildingRow BuiltBy(string nation, BuildingRow row) =>
        TableReader.Fits(row.nation, nation)
            ? row
            : game.Tables.Buildings.FirstOrDefault(other => other.art == row.art && TableReader.Fits(other.nation, nation)) ?? row;
}
