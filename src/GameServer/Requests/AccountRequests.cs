using System.Globalization;
using System.Text;
using Foothold.Rules;
using Microsoft.AspNetCore.WebUtilities;

namespace Foothold.GameServer;

/// <summary>Who is there: sign-in, new accounts, names and the little that an account remembers.</summary>
public sealed class AccountRequests
{
    static readonly string[] languages = ["kr", "en", "ch", "tw", "jp", "ru", "de", "th", "vi", "id", "ms", "fr", "es", "fa", "ar"];

    /// <summary>Seconds that somebody may leave his game alone, or its window closed, without having to sign in again.</summary>
    const int LongestRest = 4 * 3600;
    const int TutorialGems = 50;

    static readonly string[] endings = ["/Pvp_v3/FinishBattle_v3", "/Game/UpdatePveProgress"];
    readonly Game game;
    readonly RequestBook book;

    public AccountRequests(Game game, RequestBook book)
    {
        this.game = game;
        this.book = book;
        book.Open("/User/Account", Account);
        book.Open("/User/Login", Login);
        book.Add("/User/CheckPlatform", CheckPlatform);
        book.Add("/User/ConnectPlatform", ConnectPlatform);
        book.Add("/User/ChangeNick", ChangeNick);
        book.Add("/User/Tutorial", Tutorial);
        book.Add("/User/ChangeLanguage", ChangeLanguage);
        book.Add("/User/ChangePushAlarmState", ChangePushAlarm);
        book.Add("/User/DisableAccount", Disable);
    }

    /// <summary>Nobody signs in as a neighbour who was made up.</summary>
    static string Identity(Fields fields, string prefix = "") =>
        fields.Text($"{prefix}platform_user_id") is { Length: > 0 } id
        && fields.Text($"{prefix}platform_type") is { Length: > 0 } type
        && type != VillageMaker.Platform
            ? $"{type}:{id}"
            : "";

    Answer Account(Fields fields)
    {
        var account = game.Store.AccountOf(Identity(fields));
        return account == 0 ? new Answer() : new Answer { Result = 1 }.With("found_account", Short(game.Players.Look(account)!));
    }

    Answer Login(Fields fields)
    {
        var identity = Identity(fields);
        if (identity.Length == 0)
            return ResultCode.ERR_PARAMS;
        var account = game.Store.AccountOf(identity);
        Player player;
        if (account != 0)
        {
            player = game.Players.Find(account)!;
            Settle(player, fields.Text("unsent_battle"));
            game.Neighbours.CallOn(player);
            player.FindStep();
        }
        else
        {
            var nick = fields.Text("nick");
            var nation = fields.Text("game_nation");
            if (nation is not ("U" or "G"))
                return ResultCode.ERR_NOT_FOUND;
            if (Refuses(nick) is { } why)
                return Answer.Refuse(ResultCode.ERR_PARAMS, why);
            player = Player.Create(game, game.Players.NextAccount(), nick, nation);
            player.Identity = identity;
            game.Players.Add(player);
        }
        if (languages.Contains(fields.Text("language")) && !player.Tree.Has("language"))
            player.Tree["language"] = fields.Text("language");
        return Admit(game, player);
    }

    /// <summary>His game was closed before it could say how the last battle had ended. It counts as if it had been told in time.</summary>
    void Settle(Player player, string told)
    {
        var path = told.Split('?')[0];
        if (!endings.Contains(path) || book.Find(path) is not { } request)
            return;
        var fields = new Fields(
            QueryHelpers.ParseQuery(told[path.Length..]).ToDictionary(field => field.Key, field => field.Value.ToString())
        );
        if (fields.Int("account_idx") == player.Account)
            request(player, fields);
    }

    /// <summary>A new session, and everything that the game must know to begin.</summary>
    internal static Answer Admit(Game game, Player player)
    {
        player.User["sess_id"] = Convert.ToHexStringLower(System.Security.Cryptography.RandomNumberGenerator.GetBytes(16));
        var defences = Json.NewArray(
            player.Reports.Where(report => report["my_side"].Text == "D" && report["reg_date"].Long >= player.Seen).Select(Defence)
        );
        game.Coast.Welcome(player);
        player.Attend();
        game.Raids.Abandon(player);
        player.CatchUp();
        player.TurnSeason();
        if (!player.Tree.Has("_counts"))
            player.Recall();
        player.WelcomeBack();
        player.Grant(exType.TRD);
        var answer = new Answer().With("sess_id", player.User["sess_id"].Text);
        player.TellAll(answer);
        answer.With("session_time_period", LongestRest).With("log_recent_defence", defences);
        var attack = player.Tree["_attack"];
        var left = (int)Math.Ceiling(Math.Max(0, attack["end"].Double - game.Clock.Now));
        if (left > 0)
            answer.Data["attacker_user"]["nick"] = attack["by"].Text;
        return answer.With("pvp_remain_time", left);
    }

    static Json Defence(Json report)
    {
        var defence = Json.NewObject();
        defence["atk_nick"] = report["atk_nick"].Text;
        defence["atk_win"] = report["atk_star_cnt"].Int > 0 ? "Y" : "N";
        defence["reg_time"] = report["reg_date"].Long;
        for (var i = 0; i < 4; i++)
            defence[$"stolen_res_{i}"] = report[$"stolen_res_{i}"].Int;
        defence["def_delta_medal"] = report["def_delta_medal"].Int;
        defence["from_mines"] = report["from_mines"].Int;
        return defence;
    }

    Answer CheckPlatform(Player player, Fields fields)
    {
        var account = game.Store.AccountOf(Identity(fields, "check_"));
        var answer = new Answer().With("is_already_connected", account == 0 ? 0 : 1);
        return account == 0 ? answer : answer.With("found_account", Short(game.Players.Look(account)!));
    }

    /// <summary>Ties another identity to the session's own account. One that belongs to somebody else takes that account over.</summary>
    Answer ConnectPlatform(Player player, Fields fields)
    {
        var identity = Identity(fields, "connect_");
        if (identity.Length == 0)
            return ResultCode.ERR_PARAMS;
        var other = game.Store.AccountOf(identity);
        if (other == player.Account)
            return new Answer();
        if (other != 0)
            return new Answer { Result = -2 };
        player.Identity = identity;
        return new Answer();
    }

    Answer ChangeNick(Player player, Fields fields)
    {
        if (player.Tree["nickname_changed"].Bool)
            return ResultCode.ERR_NOT_YET;
        if (Refuses(fields.Text("nick")) is { } why)
            return Answer.Refuse(ResultCode.ERR_PARAMS, why);
        player.User["nick"] = fields.Text("nick");
        player.Tree["nickname_changed"] = true;
        return player.Done().With("nickname_changed", true);
    }

    /// <summary>How far the first steps have gone. Only steps that one can come back to are kept.</summary>
    Answer Tutorial(Player player, Fields fields)
    {
        var step = fields.Text("tutorial");
        if (!Tour.Knows(step))
            return ResultCode.ERR_PARAMS;
        var wasTaught = player.IsTaught;
        player.User["tutorial"] = step;
        if (step == Tour.Skipped && !wasTaught)
        {
            player.Muster();
            return player.Done().With(player, "unit_deck", "ship_v2", "ship_v2_skill", "ship_arrange");
        }
        if (step != Tour.Finished || player.Tree["_taught"].Bool)
            return player.Done();
        player.Tree["_taught"] = true;
        player.EarnGems(TutorialGems);
        var answer = player.Done();
        answer.Data["event_reward"]["amount"] = TutorialGems;
        return answer;
    }

    Answer ChangeLanguage(Player player, Fields fields)
    {
        if (!languages.Contains(fields.Text("language")))
            return ResultCode.ERR_PARAMS;
        player.Tree["language"] = fields.Text("language");
        return new Answer().With("language", fields.Text("language"));
    }

    Answer ChangePushAlarm(Player player, Fields fields)
    {
        if (fields.Int("push_alarm") is not (>= 0 and <= 3 and var alarm))
            return ResultCode.ERR_PARAMS;
        player.Tree["push_alarm"] = alarm;
        return new Answer().With("push_alarm", alarm);
    }

    /// <summary>The account stays, but nobody signs in to it any more.</summary>
    Answer Disable(Player player, Fields fields)
    {
        player.Identity = "";
        player.User["sess_id"] = "";
        return new Answer();
    }

    string? Refuses(string nick) =>
        Nickname.Fault(nick)
        ?? (nick != nick.Trim() || !nick.IsNormalized(NormalizationForm.FormC) ? "ui_nick_input_error_letter" : null)
        ?? (nick.Equals("SYSTEM", StringComparison.OrdinalIgnoreCase) || !game.Store.IsNickFree(nick) ? "ui_nick_input_error_taken" : null);

    static Json Short(Player player)
    {
        var found = Json.NewObject();
        found["account_idx"] = player.Account.ToString(CultureInfo.InvariantCulture);
        found["lv"] = player.User["lv"].Int;
        found["nick"] = player.User["nick"].Text;
        return found;
    }
}
