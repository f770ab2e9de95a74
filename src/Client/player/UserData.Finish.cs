using System.Globalization;

namespace Foothold.Client;

/// <summary>The report of a battle, and its recording.</summary>
public sealed partial class UserData
{
    static readonly string[] target = ["tar_account_idx", "tar_user_idx", "tar_shard_no"];

    public void FinishPVPBattle_v3(string? replayFilePath, Action<WWWHelper.Res> obj)
    {
        var form = ReportOf(qz_battleresource.currentStageResource!);
        Ask(
            "/Pvp_v3/FinishBattle_v3",
            answer =>
            {
                obj(answer);
                // A battle that didn't count has no report to go with
                if (replayFilePath is null || answer.data["result_code"].Int != 0)
                    return;
                var upload = new WWWHelper.Form();
                foreach (var key in (string[])["report_idx", "opponent_report_idx"])
                {
                    if (answer.data[key].Text.Length == 0)
                    {
                        Log.Error($"Pvp_v3 FinishBattle_v3 Result Error: {key} is null");
                        return;
                    }
                    upload[key] = answer.data[key].Text;
                }
                foreach (var key in target)
                    upload[key] = form[key];
                Run(UploadWhenSaved(upload, replayFilePath));
            },
            form
        );
    }

    WWWHelper.Form ReportOf(qz_battleresource.BattleStageData stage)
    {
        var producers = Json.NewArray();
        var gained = new int[4];
        foreach (var holder in stage.stealables)
        {
            if (holder.sType != qz_battleresource.StealableType.REFINARY)
            {
                for (var type = 0; type < 4; type++)
                    gained[type] += holder.Stolen(type);
                continue;
            }
            var one = Json.NewObject();
            one["id"] = holder.bd_idx;
            for (var type = 0; type < 4; type++)
                if (holder.Stolen(type) > 0)
                    one["plunder"] = holder.Stolen(type);
            producers.Add(one);
        }
        var fallen = Json.NewArray(
            stage.destroyeableCounts!.Select(kind =>
            {
                var one = Json.NewObject();
                one["id"] = kind.Key;
                one["cnt"] = kind.Value;
                return one;
            })
        );
        stage.goldGained = gained[0];
        stage.ironGained = gained[1];
        stage.gasGained = gained[2];
        stage.titaniumGained = gained[3];
        var form = new WWWHelper.Form
        {
            MustArrive = true,
            ["tar_account_idx"] = stage.opponent_account_index,
            ["tar_user_idx"] = stage.opponent_user_idx,
            ["tar_shard_no"] = stage.opponent_shard_idx,
            ["hq_lv"] = CentreLevel,
            ["win"] = stage.clear_yn,
            ["exp"] = "0",
            ["is_revenge"] = stage.report_idx > 0 ? "1" : "0",
            ["report_idx"] = stage.report_idx > 0 ? $"{stage.report_idx}" : "-1",
        };
        for (var type = 0; type < 4; type++)
            form[$"plunder_res_{type}"] = gained[type].ToString(CultureInfo.InvariantCulture);
        form["bld_plunder_amount"] = producers.ToString();
        form["bld_destroy_amount"] = fallen.ToString();
        form["dead_unit_json_v2"] = stage.deadUnit.ToString();
        form["live_unit_json_v2"] = stage.liveUnit.ToString();
        form["atk_des_per"] = $"{stage.DestroyedPercent}";
        form["star_cnt"] = $"{stage.StarsNow}";
        return form;
    }

    IEnumerator<Wait> UploadWhenSaved(WWWHelper.Form form, string path)
    {
        // It is packed beside the game
        if (qz_demomanager.saving is { } packing)
        {
            yield return packing;
            if (!packing.Result)
                yield break;
        }
        ServerSaveReplay(form, path, null);
    }

    public void ServerSaveReplay(WWWHelper.Form replaySaveParam, string replayFilePath, Action<WWWHelper.Res>? obj)
    {
        replaySaveParam["__upload_file__"] = replayFilePath;
        replaySaveParam.MayFail = true;
        WWWHelper.Post2GameServer(
            "/Pvp_v3/SaveReplay",
            replaySaveParam,
            answer =>
            {
                obj?.Invoke(answer);
                qz_demomanager.Discard(replayFilePath);
            },
            _ => Log.Warning("Pvp_v3 SaveReplay Failed")
        );
    }
}
