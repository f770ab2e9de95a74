namespace Foothold.Client;

/// <summary>The tables of the campaigns, their stages and the missions.</summary>
public static partial class qz_pvedata
{
    public enum MissionCondition
    {
        DESTROY_BLD,
        KILL_UNIT,
        LEVEL_BLD,
        CONVERSION_COMPLETE,
        USE_ITEM,
        NOT_SET,
    }

    public enum MissionTargetOp
    {
        OR,
        AND,
        NOT_SET,
    }

    /// <summary>A row of the table of stages. Its key is the campaign's number × 1000 + the stage's number.</summary>
    public sealed class PVEStageSpec(Json row)
    {
        public readonly string id = row["id"].Text;
        public readonly string need_clear_stage = row["need_clear_stage"].Text;
        public readonly string scene_name = row["scene_name"].Text;
        public readonly string desc = row["desc"].Text;
        public readonly string mission_a = row["mission_a"].Text;
        public readonly string mission_b = row["mission_b"].Text;
        public readonly string mission_c = row["mission_c"].Text;
        public readonly int res_0 = row["res_0"].Int;
        public readonly int res_1 = row["res_1"].Int;
        public readonly int res_2 = row["res_2"].Int;
        public readonly int res_3 = row["res_3"].Int;
        public readonly int diamond = row["diamond"].Int;
        public readonly int item_id = row["item_id"].Int;
        public readonly int item_num = row["item_num"].Int;
        public readonly int level = row["LV"].Int;

        // The reward for each star: its code, and its amount
        public readonly string[] s_pts_id = [row["s1_pts_id"].Text, row["s2_pts_id"].Text, row["s3_pts_id"].Text];
        public readonly int[] s_pts_n = [row["s1_pts_n"].Int, row["s2_pts_n"].Int, row["s3_pts_n"].Int];
    }

    public sealed class PVEStorySpec(Json row)
    {
        public readonly string id = row["id"].Text;
        public readonly string title_image = row["title_image"].Text;
        public readonly string map_image = row["map_image"].Text;
        public readonly string story_name = row["story_name"].Text;
        public readonly string reward = row["reward"].Text;
        public readonly string desc = row["desc"].Text;
    }

    /// <summary>A mission, which earns a star when it is completed.</summary>
    public sealed class MissionSpec(Json row)
    {
        public readonly string id = row["id"].Text;
        public readonly string icon = row["icon"].Text;
        public readonly string name = row["name"].Text;
        public readonly string desc = row["desc"].Text;
        public readonly string reward_id = row["reward_id"].Text;
        public readonly string req_0 = row["req_0"].Text;
        public readonly string req_1 = row["req_1"].Text;
        public readonly string req_2 = row["req_2"].Text;
        public readonly string req_3 = row["req_3"].Text;
        public readonly string req_4 = row["req_4"].Text;
        public readonly string repeat = row["repeat"].Text;
        public readonly string group = row["group"].Text;
        public readonly MissionCondition condition = Named(row, "condition", MissionCondition.NOT_SET);

        /// <summary>The units or buildings that count: "ALL", or their numbers with commas between them.</summary>
        public readonly string target = row["target"].Text;

        public readonly MissionTargetOp target_op = Named(row, "target_op", MissionTargetOp.NOT_SET);
        public readonly int need_val = row["need_val"].Int;
        public readonly float need_val_rate = row["need_val_rate"].Float;
    }

    static readonly SpecTable<Dictionary<string, PVEStageSpec>> stages = new(
        "SpecPve",
        json => json.Keys.ToDictionary(key => key, key => new PVEStageSpec(json[key]))
    );
    static readonly SpecTable<Dictionary<string, MissionSpec>> missions = new(
        "SpecMission",
        json => json.Keys.ToDictionary(key => key, key => new MissionSpec(json[key]))
    );
    static readonly SpecTable<Dictionary<string, PVEStorySpec>> stories = new(
        "SpecStory",
        json => json.GroupBy(row => row["id"].Text).ToDictionary(rows => rows.Key, rows => new PVEStorySpec(rows.Last()))
    );

    public static PVEStageSpec? GetStageSpec(string _stagekey) => stages.Content.GetValueOrDefault(_stagekey);

    public static MissionSpec? GetMissionSpec(string _missionkey) => missions.Content.GetValueOrDefault(_missionkey);

    public static Dictionary<string, PVEStorySpec> GetAllStory() => stories.Content;

    public static PVEStorySpec? GetStorySpec(string _storykey) => stories.Content.GetValueOrDefault(_storykey);

    static T Named<T>(Json row, string column, T otherwise)
        where T : struct, Enum
    {
        if (row[column].Text is not { Length: > 0 } name)
            return otherwise;
        if (Enum.TryParse<T>(name, out var known) && Enum.GetName(known) == name)
            return known;
        Log.Warning($"Mission {row["id"].Text}: unknown {column}: {name}");
        return otherwise;
    }
}
