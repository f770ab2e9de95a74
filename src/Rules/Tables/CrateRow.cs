namespace Foothold.Rules;

/// <summary>
/// A kind of gift crate, which players get for watching a short film: how many there are per day, and how long the wait is
/// afterwards.
/// </summary>
public class CrateRow(Json row)
{
    /// <summary>The length of the film before a crate. Anyone asking for the crate earlier can't have watched it.</summary>
    public const double FilmSeconds = 5;

    public readonly int id = row["id"].Int;
    public readonly int admob_type = row["admob_type"].Int;
    public readonly int max_reward_num = row["max_reward_num"].Int;
    public readonly string admob_name = row["admob_name"].Text;
    public readonly string admob_desc = row["admob_desc"].Text;

    /// <summary>How many crates of this kind can be opened per day.</summary>
    public readonly int max_watch_num = row["max_watch_num"].Int;

    /// <summary>How many films it takes to open a crate.</summary>
    public readonly int max_open_watch_num = row["open_watch_num"].Int;
    public readonly float refresh_time = row["refresh_time"].Float;
}
