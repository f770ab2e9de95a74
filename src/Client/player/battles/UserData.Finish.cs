namespace Foothold.Client;

/// <summary>The report of a battle, and its recording.</summary>
public sealed partial class UserData
{
    static readonly string[] reportFields = ["report_idx", "opponent_report_idx"];
    static readonly string[] targetFields = ["tar_account_idx", "tar_user_idx", "tar_shard_no"];

    /// <summary>Whether the recording of the last battle is still on its way to the server.</summary>
    internal bool IsUploading { get; private set; }

    public void FinishPVPBattle_v3(string? replayFilePath, Action<WWWHelper.Res> obj)
    {
        var report = ReportOf(qz_battleresource.currentStageResource!);
        Ask(
            "/Pvp_v3/FinishBattle_v3",
            answer =>
            {
                obj(answer);
                // If the server has refused the battle or can't count it, there is no report to attach the recording to
                if (replayFilePath is not null && answer.data.ResultCode == 0 && answer.data["uncounted"].Int == 0)
                    Upload(replayFilePath, answer.data, report);
            },
            report
        );
    }

    /// <summary>Sends the recording, which belongs to both reports of the battle: the attacker's and the defender's.</summary>
    void Upload(string path, Json answer, WWWHelper.Form report)
    {
        var form = new WWWHelper.Form();
        foreach (var key in reportFields)
        {
            if (answer[key].Text.Length == 0)
            {
                Log.Error($"Pvp_v3 FinishBattle_v3 Result Error: {key} is null");
                return;
            }
            form[key] = answer[key].Text;
        }
        foreach (var key in targetFields)
            form[key] = report[key];
        IsUploading = true;
        Run(UploadWhenSaved(form, path));
    }

    WWWHelper.Form ReportOf(qz_battleresource.BattleStageData stage)
    {
        var (gained, producers) = PlunderOf(stage);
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
            CentreLevel = commandLv,
            ["win"] = stage.clear_yn,
            Experience = 0,
            ["is_revenge"] = stage.report_idx > 0 ? 1 : 0,
            ReportId = stage.report_idx > 0 ? stage.report_idx : -1,
        };
        for (var type = 0; type < gained.Length; type++)
            form[$"plunder_res_{type}"] = gained[type];
        form["bld_plunder_amount"] = producers.ToString();
        form["bld_destroy_amount"] = CountDestroyed(stage).ToString();
        form["dead_unit_json_v2"] = stage.deadUnit.ToString();
        form["live_unit_json_v2"] = stage.liveUnit.ToString();
        form["atk_des_per"] = $"{stage.DestroyedPercent}";
        form["star_cnt"] = $"{stage.StarsNow}";
        return form;
    }

    /// <summary>The loot from the stores, by resource, and from each mine.</summary>
    static (int[] FromStores, Json FromProducers) PlunderOf(qz_battleresource.BattleStageData stage)
    {
        var stores = new int[4];
        var producers = Json.NewArray();
        foreach (var holder in stage.stealables)
        {
            if (holder.sType != qz_battleresource.StealableType.REFINARY)
            {
                for (var type = 0; type < stores.Length; type++)
                    stores[type] += holder.Stolen(type);
                continue;
            }
            var producer = Json.NewObject();
            producer["id"] = holder.bd_idx;
            for (var type = 0; type < stores.Length; type++)
                if (holder.Stolen(type) > 0)
                    producer["plunder"] = holder.Stolen(type);
            producers.Add(producer);
        }
        return (stores, producers);
    }

    /// <summary>How many buildings of each kind have fallen.</summary>
    static Json CountDestroyed(qz_battleresource.BattleStageData stage)
    {
        var fallen = Json.NewArray();
        foreach (var (kind, count) in stage.destroyeableCounts!)
        {
            var line = Json.NewObject();
            line["id"] = kind;
            line["cnt"] = count;
            fallen.Add(line);
        }
        return fallen;
    }

    IEnumerator<Wait> UploadWhenSaved(WWWHelper.Form form, string path)
    {
        // The recording is still being compressed in the background
        if (qz_demomanager.saving is { } packing)
        {
            yield return packing;
            if (!packing.Result)
            {
                IsUploading = false;
                yield break;
            }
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
                IsUploading = false;
                obj?.Invoke(answer);
                qz_demomanager.Discard(replayFilePath);
            },
            _ =>
            {
                IsUploading = false;
                Log.Warning("Pvp_v3 SaveReplay Failed");
            }
        );
    }
}
