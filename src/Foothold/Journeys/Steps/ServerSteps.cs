using System.Globalization;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>Steps for the game server and the connection, and conditions for the requests that the game has sent.</summary>
static class ServerSteps
{
    const int Open = 0;
    const int Maintenance = 1;
    const int Update = 2;

    public static void Add(Vocabulary words)
    {
        // Has to come first: this machine gets an account, with a village as large as its command centre allows
        words.Steps["player"] = line =>
        {
            var nation = line.Text("The nation");
            if (nation is not ("U" or "G"))
                throw new JourneyException($"The nation is U or G, not {nation}.");
            var centre = line.AtEnd ? 1 : (int)line.Number("The level of the command centre");
            return play => play.Backend.Server.CreateVeteran(Identity(play), "Harper", nation, centre);
        };
        // Changes the settings shared by the game and the server: "settings tips true"
        words.Steps["settings"] = line =>
        {
            var name = line.Text("The setting");
            var value = line.Text("What it says");
            return play =>
            {
                foreach (var link in (LinkSettings[])[play.Backend.Server.Game.Link, Client.Talvo.ServerConfigure.Link])
                    link.File[name] = value;
            };
        };
        words.Steps["server stop"] = _ => play => play.Backend.Stop();
        words.Steps["server start"] = _ => play => play.Backend.Start();
        words.Steps["server forget"] = line =>
        {
            var table = line.Text("The table");
            return play => play.Backend.Server.Faults.ForgottenTable = table;
        };
        words.Steps["server damage"] = _ => play => play.Backend.Damage();
        words.Steps["server disk full"] = _ => play => play.Backend.Server.Game.Store.IsDiskFull = true;
        words.Steps["server disk free"] = _ => play => play.Backend.Server.Game.Store.IsDiskFull = false;
        words.Steps["server open"] = _ => play => SetServiceState(play, Open, "");
        words.Steps["server maintenance"] = line => Notice(line, Maintenance);
        words.Steps["server update"] = line => Notice(line, Update);
        words.Steps["server news"] = _ => play => play.Backend.Server.Pages.HasNews = true;
        // From now on, every request takes this long
        words.Steps["server slow"] = line =>
        {
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play => play.Backend.Server.Faults.Slowness = time;
        };
        // The request is carried out at once, but the answer comes late
        words.Steps["server delay"] = line =>
        {
            var path = ReadPath(line);
            var time = TimeSpan.FromSeconds(line.Number("The time"));
            return play => play.Backend.Server.Faults.Delay(Known(play, path), time);
        };
        words.Steps["server refuse"] = line =>
        {
            var path = ReadPath(line);
            var code = (int)line.Number("The result code");
            var text = line.AtEnd ? "" : line.Text("The message");
            return play => play.Backend.Server.Faults.Refuse(Known(play, path), code, text);
        };
        words.Steps["server accept"] = line =>
        {
            var path = ReadPath(line);
            return play => play.Backend.Server.Faults.Refuse(Known(play, path), 0);
        };
        words.Steps["server drop"] = line => Fault(line, (play, path, times) => play.Backend.Server.Faults.Drop(path, times));
        words.Steps["server lose"] = line => Fault(line, (play, path, times) => play.Backend.Server.Faults.Lose(path, times));
        words.Steps["server falsify"] = line =>
        {
            var corruption = line.Choice<GameServer.Corruption>("What is wrong");
            return Fault(line, (play, path, times) => play.Backend.Server.Faults.Corrupt(path, corruption, times));
        };
        // Restarts the server with the change, and the game asks whether it may download the new table
        words.Steps["server table"] = line =>
        {
            var change = TableChange.Read(line);
            return play => play.Backend.Change(change.Table, change.Apply);
        };
        // The latest request to this path
        words.Conditions["request"] = line =>
        {
            var path = ReadPath(line);
            var wanted = ReadFields(line);
            return new(
                play => Sent(play, path).LastOrDefault() is { } last && wanted.TrueForAll(field => last.Text(field.Field) == field.Value),
                play =>
                    Sent(play, path).LastOrDefault() is { } last
                        ? $"The newest has {string.Join(", ", wanted.Select(field => $"{field.Field} {last.Text(field.Field)}"))}."
                        : $"There was no request for {path}."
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

    /// <summary>The identity used to sign in from this machine.</summary>
    static string Identity(Play play) => $"AN:{play.World.Settings.DeviceId}";

    public static GameServer.Player Owner(Play play, GameServer.Players players) =>
        players.Find(play.Backend.Server.Game.Store.AccountOf(Identity(play))) ?? throw new JourneyException("There is no account yet.");

    /// <summary>Changes the player on the server, without a request. The next answer tells the game.</summary>
    public static void Change(Play play, Action<GameServer.Player> change) =>
        play.Backend.Server.Handler.BetweenRequests(players => change(Owner(play, players)));

    static List<GameServer.Fields> Sent(Play play, string path) => play.Backend.Server.Handler.Log.Of(Known(play, path));

    /// <summary>Reads the path of a request, with or without its leading slash.</summary>
    public static string ReadPath(Words line) => "/" + line.Text("The path").TrimStart('/');

    /// <summary>Rejects unknown paths: a misspelt one would do nothing, and nobody would notice.</summary>
    public static string Known(Play play, string path) =>
        play.Backend.Server.Requests.Paths.Contains(path) ? path : throw new JourneyException($"The server has no request {path}.");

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
        return play => SetServiceState(play, code, text);
    }

    static void SetServiceState(Play play, int code, string text)
    {
        var state = Json.NewObject();
        state["Code"] = code;
        state["Msg"] = text;
        play.Backend.Server.Pages.Service = state;
    }
}
