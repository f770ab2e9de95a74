using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The records of battles: reports, and recordings to watch.</summary>
public sealed class ReportRequests(Game game) : IRequests
{
    /// <summary>The maximum size of a recording. Even those of the longest battles are less than a fifth of this.</summary>
    const int MaxReplayBytes = 4_000_000;

    public void AddTo(RequestBook book)
    {
        book.Add("/Report/Recent", List);
        book.Add("/Report/GetReplay", Find);
        book.Add("/Pvp_v3/SaveReplay", Save);
    }

    static Answer List(Player player, Fields fields) => new Answer().With("reports", Json.NewArray(player.Reports.Select(Player.Clean)));

    /// <summary>
    /// Saves the recording of a battle, which the attacker's game sends after the report. Both sides may watch it. The player
    /// didn't ask for this, so a refusal has no message.
    /// </summary>
    Answer Save(Player player, Fields fields)
    {
        if (player.Report(fields.ReportId) is not { } report || report.Side != "A")
            return Answer.Refuse(ResultCode.ERR_NOT_FOUND, "");
        if (report.ReplayId >= 0)
            return Answer.Refuse(ResultCode.ERR_ACCEPT_FIELD, "");
        if (fields.File is not { Length: > 0 and <= MaxReplayBytes } recording)
            return Answer.Refuse(ResultCode.ERR_PARAMS, "");
        int replay;
        try
        {
            replay = game.Replays.Add(player.Account, recording);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            game.Report("A recording could not be kept", e);
            return Answer.Refuse(ResultCode.ERR_SERVER, "");
        }
        report.ReplayId = replay;
        if (
            game.Players.Find(report["def_account_idx"].Int)?.Report(fields.Int("opponent_report_idx")) is { } other
            && other["atk_account_idx"].Int == player.Account
            && other["reg_date"].Text == report["reg_date"].Text
        )
            other.ReplayId = replay;
        return new Answer();
    }

    Answer Find(Player player, Fields fields)
    {
        var replay = fields.ReplayId;
        var isKept = replay >= 0 && player.Reports.Any(report => report.ReplayId == replay) && game.Replays.Find(replay) is not null;
        var info = Json.NewObject();
        info["replay_deleted"] = isKept ? "N" : "Y";
        if (isKept)
            info["replay_url"] = new Uri(game.Address, $"/replays/{replay}/{game.Replays.PassTo(replay)}").AbsoluteUri;
        return new Answer().With("replay_info", info);
    }
}
