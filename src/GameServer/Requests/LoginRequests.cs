using System.Security.Cryptography;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Signing in, new accounts, and linking them to platforms.</summary>
public sealed class LoginRequests(Game game, RequestBook all) : IRequests
{
    /// <summary>How many seconds a player can leave the game idle, or minimised, before having to sign in again.</summary>
    internal const int LongestRest = 4 * 3600;

    const double SecondsOfDay = 86400;

    /// <summary>
    /// The maximum number of new accounts in a row, and in a day after that: enough for a school's first day. Only a program would create
    /// more, and could fill the disk and keep everybody else waiting.
    /// </summary>
    const int MaxNewcomers = 300;

    /// <summary>The requests that report the end of a battle.</summary>
    static readonly string[] endings = ["/Pvp_v3/FinishBattle_v3", "/Game/UpdatePveProgress"];

    /// <summary>The time at which there is room for all newcomers again. Until then, their places become free one by one.</summary>
    double allRoom;

    public void AddTo(RequestBook book)
    {
        book.AddOpen("/User/Account", Account);
        book.AddOpen("/User/Login", Login);
        book.Add("/User/CheckPlatform", CheckPlatform);
        book.Add("/User/ConnectPlatform", ConnectPlatform);
        book.Add("/User/DisableAccount", Disable);
    }

    Answer Account(Fields fields)
    {
        var account = game.Store.AccountOf(Identity.Read(fields));
        return account == 0 ? new Answer() : new Answer { Result = 1 }.With("found_account", Summary(account));
    }

    Answer Login(Fields fields)
    {
        var identity = Identity.Read(fields);
        if (identity.Length == 0)
            return ResultCode.ERR_PARAMS;
        return game.Store.AccountOf(identity) is > 0 and var account ? SignIn(account, fields) : SignUp(identity, fields);
    }

    Answer SignIn(int account, Fields fields)
    {
        var player = game.Players.Find(account)!;
        FinishBattle(player, fields.Text("unsent_battle"));
        game.Raids.Abandon(player);
        game.Neighbours.FightMissedRaids(player);
        player.TurnSeason();
        player.ResumeTutorial();
        return Greet(player, fields);
    }

    Answer SignUp(string identity, Fields fields)
    {
        var nick = fields.Nick;
        var nation = fields.Text("game_nation");
        if (nation is not ("U" or "G"))
            return ResultCode.ERR_NOT_FOUND;
        if (game.Players.FaultOf(nick) is { } fault)
            return Answer.Refuse(ResultCode.ERR_PARAMS, fault);
        if (!game.Clock.TryUse(ref allRoom, SecondsOfDay / MaxNewcomers, SecondsOfDay))
            return ResultCode.ERR_NOT_YET;
        var player = Player.Create(game, game.Players.NextAccount(), nick, nation);
        player.Identity = identity;
        // Their first command centre came with the village
        player.Reach(Deed.command_centre, player.User.CentreLevel);
        game.Players.Add(player);
        // This is their first one
        player.TurnSeason();
        return Greet(player, fields);
    }

    Answer Greet(Player player, Fields fields)
    {
        if (!player.Tree.Has("language"))
            player.SetLanguage(fields.Text("language"));
        return Admit(game, player);
    }

    /// <summary>
    /// Accepts the report of a battle that the game was closed too early to send. It counts as if it had arrived in time.
    /// </summary>
    void FinishBattle(Player player, string unsent)
    {
        var path = unsent.Split('?')[0];
        if (!endings.Contains(path) || all.Find(path) is not { } request)
            return;
        var fields = Fields.Parse(unsent[path.Length..]);
        if (fields.Account == player.Account)
            request(player, fields);
    }

    /// <summary>Creates a new session, and returns everything the game needs to start.</summary>
    internal static Answer Admit(Game game, Player player)
    {
        player.User.SessionId = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        var answer = new Answer().With("sess_id", player.User.SessionId).With("session_time_period", LongestRest);
        if (player.IsUnderAttack)
            return KeepOut(game, player, answer);
        answer.With("log_recent_defence", Json.NewArray(player.TakeNewDefences().Select(Defence)));
        game.NeighbourLife.OnLogin(player);
        player.MarkActive();
        player.CatchUp();
        if (!player.Tree.AreDeedsCounted)
            player.ReconstructDeeds();
        player.WelcomeBack();
        player.UnlockFor(exType.TRD);
        player.AddEverything(answer);
        player.Announce(answer);
        return answer.With("pvp_remain_time", 0);
    }

    /// <summary>
    /// Lets the owner of a base under attack wait. The game only shows who attacks it, and signs in again afterwards: news and gifts
    /// have to wait as well.
    /// </summary>
    static Answer KeepOut(Game game, Player player, Answer answer)
    {
        var attack = player.Tree.Attack;
        player.AddEverything(answer);
        answer.Data["attacker_user"].Nick = attack["by"].Text;
        return answer.With("pvp_remain_time", (int)Math.Ceiling(attack["end"].Double - game.Clock.Now));
    }

    static Json Defence(Json report)
    {
        var defence = Json.NewObject();
        defence.AttackerNick = report.AttackerNick;
        defence["atk_win"] = report.Stars > 0 ? "Y" : "N";
        defence["reg_time"] = report["reg_date"].Long;
        for (var i = 0; i < 4; i++)
            defence[$"stolen_res_{i}"] = report[$"stolen_res_{i}"].Int;
        defence.DefenderMedals = report.DefenderMedals;
        defence["from_mines"] = report["from_mines"].Int;
        defence["by_beach"] = report["by_beach"].Int;
        return defence;
    }

    Answer CheckPlatform(Player player, Fields fields)
    {
        var account = game.Store.AccountOf(Identity.Read(fields, "check_"));
        return account == 0
            ? new Answer().With("is_already_connected", 0)
            : new Answer().With("is_already_connected", 1).With("found_account", Summary(account));
    }

    /// <summary>
    /// Links another identity to the session's account. If it belongs to somebody else, the game is told, and can switch to
    /// their account.
    /// </summary>
    Answer ConnectPlatform(Player player, Fields fields)
    {
        const int TakenOver = -2;
        var identity = Identity.Read(fields, "connect_");
        if (identity.Length == 0)
            return ResultCode.ERR_PARAMS;
        var other = game.Store.AccountOf(identity);
        if (other != 0 && other != player.Account)
            return new Answer { Result = TakenOver };
        player.Identity = identity;
        return new Answer();
    }

    /// <summary>Disables an account. It is kept, but nobody can sign in to it any more.</summary>
    static Answer Disable(Player player, Fields fields)
    {
        player.Identity = "";
        player.User.SessionId = "";
        return new Answer();
    }

    Json Summary(int account)
    {
        var user = game.Players.Peek(account)!.User;
        var found = Json.NewObject();
        found.Account = account;
        found.Level = user.Level;
        found.Nick = user.Nick;
        return found;
    }
}
