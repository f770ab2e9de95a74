using System.Globalization;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>What happens to the game server and to the line, and what the game has asked it for.</summary>
static class ServerSteps
{
    const int Open = 0;
    const int Maintenance = 1;
    const int Update = 2;

    public static void Add(Vocabulary words)
    {
        // Comes first: this machine has an account, with a village as large as its command centre allows
        words.Steps["player"] = line =>
        {
            var nation = line.Text("The nation");
            if (nation is not ("U" or "G"))
                throw new JourneyFailure($"The nation is U or G, not {nation}.");
            var centre = line.AtEnd ? 1 : (int)line.Number("The level of the command centre");
            return play => play.ServerRoom.Server.Settle(Identity(play), "Harper", nation, centre);
        };
        // As if the settings said so that game and server share: "settings tips true"
        words.Steps["settings"] = line =>
        {
            var name = line.Text("The setting");
            var value = line.Text("What it says");
            return play =>
            {
                foreach (var link in (LinkSettings[])[play.ServerRoom.Server.Game.Link, Client.Talvo.ServerConfigure.Link])
                    link.File[name] = value;
            };
        };
        words.Steps["server stop"] = _ => play => play.ServerRoom.Stop();
        words.Steps["server start"] = _ => play => play.ServerRoom.Start();
        words.Steps["server forget"] = line =>
        {
            var table = line.Text("The table");
            return play => play.ServerRoom.Server.Faults.ForgottenTable = table;
        };
        words.Steps["server damage"] = _ => play => play.ServerRoom.Damage();
        words.Steps["server disk full"] = _ => play => play.ServerRoom.Server.Faults.IsDiskFull = true;
        words.Steps["server disk free"] = _ => play => play.ServerRoom.Server.Faults.IsDiskFull = false;
        words.Steps["server open"] = _ => play => Say(play, Open, "");
        words.Steps["server maintenance"] = line => Notice(line, Maintenance);
        words.Steps["server update"] = line => Notice(line, Update);
        words.Steps["server news"] = _ => play => play.ServerRoom.Server.Pages.HasNews = true;
        // Everything takes that long, from now on
        words.Steps["server slow"] = line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play => play.ServerRoom.Server.Faults.Slowness = time;
        };
        // Done at once, but the answer comes late
        words.Steps["server delay"] = line =>
        {
            var path = ReadPath(line);
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play => play.ServerRoom.Server.Faults.Delay(Known(play, path), time);
        };
        words.Steps["server refuse"] = line =>
        {
            var path = ReadPath(line);
            var code = (int)line.Number("The result code");
            var text = line.AtEnd ? "" : line.Text("The message");
            return play => play.ServerRoom.Server.Faults.Refuse(Known(play, path), code, text);
        };
        words.Steps["server accept"] = line =>
        {
            var path = ReadPath(line);
            return play => play.ServerRoom.Server.Faults.Refuse(Known(play, path), 0);
        };
        words.Steps["server drop"] = line => Fault(line, (play, path, times) => play.ServerRoom.Server.Faults.Drop(path, times));
        words.Steps["server lose"] = line => Fault(line, (play, path, times) => play.ServerRoom.Server.Faults.Lose(path, times));
        words.Steps["server falsify"] = line =>
        {
            var kind = line.Text("What is wrong");
            if (!Enum.TryParse<GameServer.Lie>(kind, ignoreCase: true, out var lie))
                throw new JourneyFailure(
                    $"An answer can be {string.Join(", ", Enum.GetNames<GameServer.Lie>()).ToLowerInvariant()}, not {kind}."
                );
            return Fault(line, (play, path, times) => play.ServerRoom.Server.Faults.Falsify(path, lie, times));
        };
        // The server starts anew with it, and the game asks whether it may fetch the new table
        words.Steps["server table"] = line =>
        {
            var change = TableChange.Read(line);
            return play => play.ServerRoom.Change(change.Table, change.Apply);
        };
        // The newest one of this path
        words.Conditions["request"] = line =>
        {
            var path = ReadPath(line);
            var wanted = ReadFields(line);
            return new(
                play => Sent(play, path).LastOrDefault() is { } last && wanted.TrueForAll(field => last.Text(field.Field) == field.Value),
                play =>
                    Sent(play, path).LastOrDefault() is { } last
                        ? $"The newest has {string.Join(", ", wanted.Select(field => $"{field.Field} {last.Text(field.Field)}"))}."
                        : $"Nobody has asked for {path}."
            );
        };
        words.Conditions["requests"] = line =>
        {
            var path = ReadPath(line);
            var count = (int)line.Number("How many");
            return new(
                play => Sent(play, path).Count == count,
                play => $"There were {Sent(play, path).Count.ToString(CultureInfo.InvariantCulture)}."
            );
        };
    }

    /// <summary>Who signs in from this machine.</summary>
    static string Identity(Play play) => $"AN:{play.World.Settings.DeviceId}";

    public static GameServer.Player Owner(Play play, GameServer.Players players) =>
        players.Find(play.ServerRoom.Server.Game.Store.AccountOf(Identity(play))) ?? throw new JourneyFailure("There is no account yet.");

    static List<GameServer.Fields> Sent(Play play, string path) => play.ServerRoom.Server.Door.Log.Of(Known(play, path));

    /// <summary>With or without a stroke before it.</summary>
    static string ReadPath(Words line) => "/" + line.Text("The path").TrimStart('/');

    /// <summary>A path with a spelling mistake would do nothing, and nobody would notice.</summary>
    static string Known(Play play, string path) =>
        play.ServerRoom.Server.Requests.Paths.Contains(path) ? path : throw new JourneyFailure($"Nobody answers {path}.");

    public static List<(string Field, string Value)> ReadFields(Words line)
    {
        var fields = new List<(string, string)>();
        while (!line.AtEnd && !line.IsNext("within"))
            fields.Add((line.Text("The field"), line.Text("The field's value")));
        return fields;
    }

    static Action<Play> Fault(Words line, Action<Play, string, int> set)
    {
        var path = ReadPath(line);
        var times = (int)line.Number("How often");
        return play => set(play, Known(play, path), times);
    }

    static Action<Play> Notice(Words line, int code)
    {
        var text = line.Text("The message");
        return play => Say(play, code, text);
    }

    static void Say(Play play, int code, string text)
    {
        var state = Json.NewObject();
        state["Code"] = code;
        state["Msg"] = text;
        play.ServerRoom.Server.Pages.Service = state;
    }
}
