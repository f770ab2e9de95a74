using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>What the server knows of the player, changed behind his back.</summary>
static class RecordSteps
{
    public static void Add(Vocabulary words)
    {
        // The game hears of it with the next answer
        words.Steps["server set"] = line =>
        {
            var place = TreePlace.Read(line);
            var value = line.Text("The value");
            return play => play.ServerRoom.Server.Door.Between(players => place.Write(ServerSteps.Owner(play, players).Tree, value));
        };
        // One more in a list of the tree, with these fields. It takes the place of the one with the same first field, but
        // buildings are many of a kind: they get their other fields as if they had been ordered
        words.Steps["server add"] = line =>
        {
            var list = TreePlace.Read(line);
            var fields = ServerSteps.ReadFields(line);
            return play =>
                play.ServerRoom.Server.Door.Between(players =>
                {
                    var player = ServerSteps.Owner(play, players);
                    if (!list.Find(player.Tree).IsArray)
                        throw new JourneyFailure($"{list.Path} is no list.");
                    if (list.Path == "building")
                        player.Buildings.Add(Filled(player.NewBuilding(player.NewIndex(), 0, 1, 0, 0), fields));
                    else
                        Replace(list.Find(player.Tree), Filled(Json.NewObject(), fields));
                });
        };
        // A stage of the campaign, by its campaign and its number: the next one is open
        words.Steps["server won"] = line =>
        {
            var story = (int)line.Number("The campaign");
            var stage = (int)line.Number("The stage");
            return play =>
                play.ServerRoom.Server.Door.Between(players =>
                    ServerSteps.Owner(play, players).EnterStage(story * 1000 + stage)["clear_yn"] = "Y"
                );
        };
        // By their codes, as rewards name them: "BSGD" is gold, "PS05" a kind of parts. The game hears of it at the next login
        words.Steps["server give"] = line =>
        {
            var code = line.Text("The goods");
            var count = (int)line.Number("How many");
            return play =>
                play.ServerRoom.Server.Door.Between(players =>
                {
                    if (play.ServerRoom.Server.Game.Rewards.Give(ServerSteps.Owner(play, players), Goods.Read(code, count), new()) == 0)
                        throw new JourneyFailure($"The player can't take {code}.");
                });
        };
        // The next login brings the gift of this day
        words.Steps["server day"] = line =>
        {
            var day = (int)line.Number("The day");
            return play =>
                play.ServerRoom.Server.Door.Between(players =>
                {
                    ServerSteps.Owner(play, players).Tree["_gifts"] = day - 1;
                    ServerSteps.Owner(play, players).Tree["_visited"] = 0;
                });
        };
        // As often as that the player has done something that one of his goals counts
        words.Steps["server deed"] = line =>
        {
            var name = line.Text("The deed");
            var count = (long)line.Number("How often");
            if (!Enum.TryParse<Deed>(name, out var deed))
                throw new JourneyFailure($"Goals count {string.Join(", ", Enum.GetNames<Deed>())}, not {name}.");
            return play => play.ServerRoom.Server.Door.Between(players => ServerSteps.Owner(play, players).Reach(deed, count));
        };
        // Nobody may enter a village while somebody else attacks it
        words.Steps["server attack"] = line =>
        {
            var by = line.Text("The attacker");
            var time = line.Number("The time");
            return play =>
                play.ServerRoom.Server.Door.Between(players =>
                {
                    var attack = ServerSteps.Owner(play, players).Tree["_attack"];
                    attack["by"] = by;
                    attack["end"] = play.ServerRoom.Server.Game.Clock.Now + time;
                });
        };
        // Over before its time
        words.Steps["server peace"] = _ =>
            play =>
                play.ServerRoom.Server.Door.Between(players => play.ServerRoom.Server.Game.Raids.Release(ServerSteps.Owner(play, players)));
    }

    static Json Filled(Json one, List<(string Field, string Value)> fields)
    {
        foreach (var (field, value) in fields)
            one[field] = value;
        return one;
    }

    /// <summary>Adds it to the end. The one with the same first field goes.</summary>
    static void Replace(Json all, Json one)
    {
        if (one.Keys.FirstOrDefault() is { } key && all.FirstOrDefault(known => known[key].Text == one[key].Text) is { } before)
            all.Remove(before);
        all.Add(one);
    }
}
