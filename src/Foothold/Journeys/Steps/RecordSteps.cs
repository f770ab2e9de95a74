using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>Steps that change the player's data on the server, without a request from the game.</summary>
static class RecordSteps
{
    public static void Add(Vocabulary words)
    {
        // The game is told with the next answer
        words.Steps["server set"] = line =>
        {
            var place = TreePlace.Read(line);
            var value = line.Text("The value");
            return play => ServerSteps.Change(play, player => place.Write(player.Tree, value));
        };
        // Adds an entry with these fields to a list in the player's data. It replaces the one with the same first field,
        // except for buildings, which may exist many times: their other fields are filled in as if they had been ordered
        words.Steps["server add"] = line =>
        {
            var list = TreePlace.Read(line);
            var fields = ServerSteps.ReadFields(line);
            return play =>
                ServerSteps.Change(
                    play,
                    player =>
                    {
                        if (!list.Find(player.Tree).IsArray)
                            throw new JourneyException($"{list.Path} isn't a list.");
                        if (list.Path == "building")
                            player.Buildings.Add(Filled(player.NewBuilding(player.NewIndex(), 0, 1, 0, 0), fields));
                        else
                            Replace(list.Find(player.Tree), Filled(Json.NewObject(), fields));
                    }
                );
        };
        // Marks a campaign stage as won, by campaign and number, which unlocks the next one
        words.Steps["server won"] = line =>
        {
            var story = (int)line.Number("The campaign");
            var stage = (int)line.Number("The stage");
            return play => ServerSteps.Change(play, player => player.EnterStage(story * 1000 + stage)["clear_yn"] = "Y");
        };
        // Goods by their codes, as in rewards: "BSGD" is gold, "PS05" a kind of part. The game is told at the next login
        words.Steps["server give"] = line =>
        {
            var code = line.Text("The goods");
            var count = (int)line.Number("How many");
            return play =>
                ServerSteps.Change(
                    play,
                    player =>
                    {
                        if (play.Backend.Server.Game.Rewards.Give(player, Goods.Read(code, count), new()) == 0)
                            throw new JourneyException($"The player can't be given {code}.");
                    }
                );
        };
        // The next login brings the gift of this day
        words.Steps["server day"] = line =>
        {
            var day = (int)line.Number("The day");
            return play =>
                ServerSteps.Change(
                    play,
                    player =>
                    {
                        player.Tree.LastGift = day - 1;
                        player.Tree.LastVisit = 0;
                    }
                );
        };
        // Records how often the player has done this deed, for their goals
        words.Steps["server deed"] = line =>
        {
            var deed = line.Choice<Deed>("The deed");
            var count = (long)line.Number("How often");
            return play => ServerSteps.Change(play, player => player.Reach(deed, count));
        };
        // Puts the village under attack, so that the player can't enter it for this long
        words.Steps["server attack"] = line =>
        {
            var by = line.Text("The attacker");
            var time = line.Number("The time");
            return play =>
                ServerSteps.Change(
                    play,
                    player =>
                    {
                        var attack = player.Tree.Attack;
                        attack["by"] = by;
                        attack["end"] = play.Backend.Server.Game.Clock.Now + time;
                    }
                );
        };
        // Ends the attack early
        words.Steps["server peace"] = _ => play => ServerSteps.Change(play, player => play.Backend.Server.Game.Raids.Release(player));
    }

    static Json Filled(Json one, List<(string Field, string Value)> fields)
    {
        foreach (var (field, value) in fields)
            one[field] = value;
        return one;
    }

    /// <summary>Appends an entry to a list, and removes the one with the same first field.</summary>
    static void Replace(Json all, Json one)
    {
        if (one.Keys.FirstOrDefault() is { } key && all.FirstOrDefault(known => known[key].Text == one[key].Text) is { } before)
            all.Remove(before);
        all.Add(one);
    }
}
