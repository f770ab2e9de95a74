namespace Foothold.Client;

/// <summary>
/// Starts a replay from a file, and ends it. The units in a replay only repeat what was recorded, and decide nothing
/// themselves.
/// </summary>
public sealed partial class qz_demomanager
{
    sealed class SessionState
    {
        public BattleRecording Recording = new();
        public readonly List<string> storedRecords = [];
        public List<DemoRecord> recordList = [];
        public float recordEndTime;
        public BackgroundTask<bool>? saving;
        public RecordMode mode = RecordMode.STOP;
        public readonly Dictionary<string, PoolManager> recordSkillPool = [];
        public readonly Dictionary<int, SceneObject> replayObject = [];
        public SceneObject? replayendpopup;
        public string lastrecordname = "";
        public bool lastattackerisplayer;
        public Json? lastAdditionalData;
        public Routine? opening;
    }

    /// <summary>The village's own interface, hidden during a replay.</summary>
    public SceneObject[] IngameUI = [];

    /// <summary>The replay's own interface.</summary>
    public qz_demoui DemoUI = null!;

    public static ref SceneObject? replayendpopup => ref Session.Now.Of<SessionState>().replayendpopup;
    public static ref string lastrecordname => ref Session.Now.Of<SessionState>().lastrecordname;
    public static ref bool lastattackerisplayer => ref Session.Now.Of<SessionState>().lastattackerisplayer;
    public static ref Json? lastAdditionalData => ref Session.Now.Of<SessionState>().lastAdditionalData;

    /// <summary>Fields of a report that the recording itself doesn't have.</summary>
    static readonly string[] reportFields =
    [
        "atk_clan_medal",
        "atk_clan_nick",
        "atk_delta_medal",
        "atk_star_cnt",
        "def_delta_medal",
        "stolen_res_0",
        "stolen_res_1",
        "stolen_res_2",
        "stolen_res_3",
    ];

    static ref Routine? opening => ref Session.Now.Of<SessionState>().opening;

    /// <summary>Whether the field shows a replay. This is also true while the replay is paused, and after its end.</summary>
    public static bool IsPlayback => mode == RecordMode.PLAY || replayObject.Count > 0;

    /// <param name="attackerIsPlayer">True if the player attacked; false if their base was attacked.</param>
    /// <param name="additional">The battle's report, if there is one.</param>
    /// <param name="began">
    /// Called before anything changes, with whether the file could be read. If it couldn't, the callback should tell the
    /// player.
    /// </param>
    public static void ReplayPlay(string recordName, bool attackerIsPlayer, Json? additional, Action<bool>? began = null)
    {
        lastrecordname = recordName;
        lastattackerisplayer = attackerIsPlayer;
        lastAdditionalData = additional;
        opening?.Stop();
        opening = instance!.Run(instance.Open(began));
    }

    public static void ReplayLastSeenReplay() => ReplayPlay(lastrecordname, lastattackerisplayer, lastAdditionalData);

    IEnumerator<Wait> Open(Action<bool>? began)
    {
        Json? head = null;
        if (CheckReplayFileData(lastrecordname))
        {
            var path = PathOf(lastrecordname);
            var reading = World.BackgroundTasks.Begin(() => ReplayFile.Unpack(File.ReadAllBytes(path)));
            yield return reading;
            head = UseRecording(path, () => reading.Result);
        }
        began?.Invoke(head is not null);
        if (head is not null)
            Begin(head);
        else if (began is null)
            UI_VillageMenu.ShowToast(Lang.Get("ui_replay_damaged"));
    }

    void Begin(Json head)
    {
        var battle = Json.TryParse(head["battleData"].Text) is { IsObject: true } summary ? summary : Json.NewObject();
        if (lastAdditionalData is { } report)
            foreach (var key in reportFields)
                if (report.Has(key))
                    battle[key] = report[key].Text;
        Clear();
        unitRecords = new(recordList);
        enemyDestroyedCount = battle["totaldestroyHP"].Float;
        UI_VillageMenu.instance!.isReplay = true;
        DemoUI.Show(battle, lastattackerisplayer);
        replayendpopup.OrNull()?.Destroy();
        replayendpopup = UI_Manager.inst!.Open("UI_2/ReplayEndPopup")!;
        replayendpopup.Require<qz_replayendpopup>().SetData(battle, lastattackerisplayer);
        replayendpopup.Active = false;
        UICommon.ShowLoadingBlock(
            () =>
            {
                mode = RecordMode.PLAY;
                VillageMain.instance!.LevelChangePrepare();
                var scene = head["demoSceneName"].Text;
                ReplayPictures.Prepare(recordList, battle, lastattackerisplayer);
                qz_bundlemanager.Instance!.LoadScene(scene, 0, () => opening = Run(Rebuild()));
            },
            1,
            false
        );
    }

    /// <summary>Returns to the player's village, where the reports open again.</summary>
    public static void OutDemo()
    {
        var menu = UI_VillageMenu.instance!;
        if (menu.isSceneLoading)
            return;
        opening?.Stop();
        EndOrPauseDemo();
        recordList = [];
        replayendpopup.OrNull()?.Destroy();
        foreach (var part in instance!.IngameUI)
            part.Active = true;
        instance.DemoUI.Object.Active = false;
        menu.DemoExit(null);
    }

    public static void EndOrPauseDemo()
    {
        mode = RecordMode.STOP;
        World.Current.Clock.Scale = 1;
    }

    /// <summary>Stops the replay at its end, and shows its summary.</summary>
    public static void PopupEndRecord()
    {
        World.Current.Clock.Scale = 0;
        mode = RecordMode.STOP;
        SoundMng.inst.OrNull()?.ResetSound();
        recordList = [];
        if (replayendpopup.Exists())
            replayendpopup.Active = true;
    }
}
