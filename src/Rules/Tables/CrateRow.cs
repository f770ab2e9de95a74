namespace Foothold.Rules;

/// <summary>A gift crate that a short film brings: how many a day, and how long they rest.</summary>
public class CrateRow(Json row)
{
    /// <summary>How long the film before a crate lasts. Whoever asks for the crate earlier hasn't seen it.</summary>
    public const double FilmSeconds = 5;

    public readonly int id = row["id"].Int;
    public readonly int admob_type = row["admob_type"].Int;
    public readonly int max_reward_num = row["max_reward_num"].Int;
    public readonly string admob_name = row["admob_name"].Text;
    public readonly string admob_desc = row["admob_desc"].Text;

    /// <summary>Crates a day.</summary>
    public readonly int max_watch_num = row["max_watch_num"].Int;

    /// <summary>Films that open one of them.</summary>
    public readonly int max_open_watch_num = row["open_watch_num"].Int;
    public readonly float refresh_time = row["refresh_time"].Float;
}
