using Foothold.GameServer;

namespace Foothold.Trials;

/// <summary>
/// A simulated ordinary player: six sessions a day, each with a campaign stage and a raid. All actions go through the real server,
/// which also calculates their results; only the decisions are made here.
/// </summary>
public sealed partial class SimulatedPlayer : IDisposable
{
    const double Hour = 3600;
    const double Day = 24 * Hour;
    static readonly double[] allDay = [8, 10.5, 13, 16, 19, 21.5];
    static readonly double[] evening = [18, 18.25, 18.5, 18.75, 19, 19.25];

    /// <summary>The refusals for players who are too early or too poor. Any other refusal is a bug in the caller.</summary>
    static readonly HashSet<ResultCode> notYet =
    [
        ResultCode.ERR_NOT_ENOUGH,
        ResultCode.ERR_NOT_ENOUGH_CASH,
        ResultCode.ERR_NOT_ENOUGH_PARTS,
        ResultCode.ERR_NOT_ENOUGH_STUFF,
        ResultCode.ERR_NOT_ENOUGH_LEVEL,
        ResultCode.ERR_ADD_COUNT,
        ResultCode.ERR_MAX_OVER_LIMIT,
        ResultCode.ERR_UNLOCK,
        ResultCode.ERR_ENGINEER_CNT,
        ResultCode.ERR_CONDITION,
        ResultCode.ERR_NOT_YET,
    ];

    readonly InProcessServer server;
    readonly BalanceModel balance;
    readonly string nation;
    readonly Habit habit;
    readonly double[] hours;
    readonly Random dice;
    double begin;
    readonly int account;
    string session = "";

    /// <param name="luck">The seed for random numbers, which gives each player different luck.</param>
    public SimulatedPlayer(BalanceModel balance, string content, string nation, int luck = 1, Habit habit = Habit.None)
    {
        this.balance = balance;
        this.nation = nation;
        this.habit = habit;
        hours = habit == Habit.Evenings ? evening : allDay;
        stages = Campaign.Rows(balance);
        dice = new(luck);
        raidDice = new(luck);
        front = 4 + luck % 5;
        server = new(content, luck);
        begin = Clock.Now;
        Clock.Skip(hours[0] * Hour);
        account = SignIn().User.Account;
        FinishTutorial();
        EndSession(0);
    }

    GameTables Tables => server.Game.Tables;
    ServerClock Clock => server.Game.Clock;
    Player Me => server.Game.Players.Peek(account)!;
    public string Nation => nation;
    public int Centre => Me.User.CentreLevel;
    int Today => 1 + News.Count / hours.Length;
    int Gold => Me.Resources[0];

    /// <summary>How many of something the player has, for example "parts" and "p7".</summary>
    int Held(string section, string key) => Me.Tree[section][key].Int;

    /// <summary>Sends a request. Returns null if it isn't available to the player yet.</summary>
    Json? Ask(string path, params (string Key, object Value)[] fields)
    {
        var answer = server.Ask(path, [.. fields, ("account_idx", account), ("sess_id", session)]);
        var data = answer["data"];
        var result = (ResultCode)data.ResultCode;
        if (answer["code"].Int != (int)ResponseCode.OK || result >= ResultCode.ERR_ACT_STATE && !notYet.Contains(result))
            throw new InvalidDataException($"The server refuses {path} {string.Join(' ', fields)}: {result} {answer["msg"].Text}");
        return result == ResultCode.RESULT_CODE_OK ? data : null;
    }

    Json SignIn()
    {
        var data = Ask(
            "/User/Login",
            ("platform_type", "AN"),
            ("platform_user_id", "ordinary"),
            ("game_nation", nation),
            ("nick", "Harper"),
            ("language", "en")
        )!;
        session = data.SessionId;
        return data;
    }

    /// <param name="isEnough">Stops early when this is true.</param>
    public void PlayDays(int days, Func<SimulatedPlayer, bool>? isEnough = null)
    {
        while (News.Count < days * hours.Length && isEnough?.Invoke(this) != true)
            Play();
    }

    /// <summary>Plays the next session. On the server's clock, only battles and films take time.</summary>
    void Play()
    {
        var turn = News.Count % hours.Length;
        var time = begin + (Today - 1) * Day + hours[turn] * Hour;
        if (habit == Habit.Evenings && turn == 0)
            server.Reopen(time, dice.Next());
        else
            Wait(time - Clock.Now);
        SignIn();
        if (habit == Habit.Evenings)
            MeetOthers();
        Collect();
        EquipSquads();
        // A lost stage is tried again in the next session: without raids there would be no gold for another army
        if (!FightStage())
            Raid();
        Raid();
        CollectRewards();
        if (turn == 0)
            ClearObstacle();
        OpenCrate();
        HireBuilder();
        if (turn == 1)
            VisitMarket();
        RefillSquads();
        var held = SuppliesLeft;
        var orders = Spend();
        SuppliesUsed += held - SuppliesLeft;
        EquipSquads();
        TrainGuards();
        SendFreighters();
        EndSession(orders);
    }

    /// <summary>Lets time pass. The neighbours only live if the player would notice.</summary>
    void Wait(double seconds)
    {
        if (habit == Habit.Evenings)
            server.Live(seconds);
        else
            Clock.Skip(seconds);
    }

    /// <summary>Completes finished lessons, and collects from the mines, the mail and the freighter.</summary>
    void Collect()
    {
        foreach (var school in Ids(Me.Buildings.Where(school => school.ActionState == ActState.Research && school.ActionEnd <= Clock.Now)))
            Ask("/Building/Complete", ("bd_idx", school));
        foreach (var mine in Ids(Me.Of(exType.RES).Where(mine => mine.Level > 0)))
            Ask("/Building/Harvest_v1", ("bd_idx", mine));
        foreach (var letter in Me.Letters.Where(letter => letter.Has("goods")).ToArray())
            Ask("/Gift/GiftAction", ("gift_idx", letter["id"].Text), ("action_type", "Y"));
        foreach (var dock in Ids(Me.Of(exType.TRD).Where(dock => dock.ActionState == ActState.Voyage && dock.ActionEnd <= Clock.Now)))
        {
            Ask("/Explore/Complete", ("bd_idx", dock));
            Ask("/Explore/ObtainReward", ("bd_idx", dock));
        }
    }

    static int[] Ids(IEnumerable<Json> buildings) => [.. buildings.Select(building => building.UniqueId)];

    void SendFreighters()
    {
        foreach (var dock in Ids(Me.Of(exType.TRD).Where(dock => dock.Level > 0 && dock.ActionState == ActState.Idle)))
            Ask("/Explore/Start", ("bd_idx", dock));
    }

    /// <summary>Collects the reward for every completed goal.</summary>
    void CollectRewards()
    {
        foreach (var (key, goal) in Tables.Goals)
        {
            var next = Held("achieve_rwd", $"r{key}") + 1;
            for (; next <= AchievementUnit.HighestGrade && Held("achieve_his", $"a{key}") >= goal.GetSubUnitByRank(next).count; next++)
                Ask("/Achieve/Reward", ("id", key), ("grade", next));
        }
    }

    /// <summary>Clears a tree or a rock every morning, which may reveal some gems.</summary>
    void ClearObstacle()
    {
        if (Me.Tree.Obstacles.FirstOrDefault() is { } thing)
            Ask("/VillObj/Collect", ("bd_idx", thing.UniqueId));
    }

    /// <summary>Lets guard posts with room train whatever guards they can.</summary>
    Json? TrainGuards()
    {
        Json? answer = null;
        foreach (var post in Me.Of(exType.DUB).Where(post => post.Level > 0 && post.ActionState == ActState.Idle).ToArray())
        {
            var unit = Tables.Units.FirstOrDefault(unit =>
                unit.trainbd_id?.Contains(post.BuildingType) == true && Me.TechLevel(unit.id) > 0
            );
            if (unit is not null && Me.CountThatFits(post, unit) is > 0 and var room)
                answer = Ask(
                    "/Unit/Train",
                    ("bd_idx", post.UniqueId),
                    ("spec_unit_id", unit.id),
                    ("train_cnt", room),
                    ("unit_lv", Me.TechLevel(unit.id))
                );
        }
        return answer;
    }

    public void Dispose() => server.Dispose();
}
