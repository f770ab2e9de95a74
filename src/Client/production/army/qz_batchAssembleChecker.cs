namespace Foothold.Client;

/// <summary>The keys for what could be done right now: for the squads, the skills and the guards. Each comes and goes.</summary>
public sealed class qz_batchAssembleChecker : Component
{
    public static qz_batchAssembleChecker? instance => World.The<qz_batchAssembleChecker>();

    public SceneObject batchButton = null!;
    public SceneObject completeButton = null!;
    public SceneObject skillButton = null!;
    Label cost = null!;

    internal static qz_batchAssembleChecker Put(Component home)
    {
        var row = home.Row(12, name: "Reminders").Hang(0, 0, 0, 84, 372, 24);
        return row.Object.Add<qz_batchAssembleChecker>(keys => keys.Build(row));
    }

    void Build(Row row)
    {
        batchButton = Add("plus", Look.Green, "ui_btn_refill", Refill);
        // One press pays, so the price is seen before
        var tag = batchButton.Surface(Recipes.Tag(), "Cost").Hang(0, 1, 0, 39, 0, 48).Free();
        tag.Object.Add<Row>(row =>
        {
            row.Spacing = 6;
            row.Padding = new(9, 0, 12, 0);
        });
        tag.Picture("gold", 33);
        cost = tag.Text("", Look.OnDark(Look.Small, Weight.Heavy));
        skillButton = Add("star", Look.Field, "ui_btn_skills", ShowSkillLevel);
        completeButton = Add("shield", Look.Green, "ui_btn_guards", ShowDefenceBatch);

        SceneObject Add(string icon, Enamel enamel, string words, Action pressed)
        {
            var key = row.IconKey(icon, "", enamel, pressed).Hint(words, Side.Above).Sized(84, 84).Object;
            key.Active = false;
            return key;
        }
    }

    /// <summary>The tour explains what others know by now.</summary>
    static void Refill()
    {
        if (qz_tutorialmanager.isTutorialRunning)
            RewordBatch();
        else
            VillageMain.instance!.UnitReword();
    }

    protected override void OnStarted()
    {
        if (qz_tutorialmanager.instance.OrNone() is not { } teacher)
            return;
        teacher.AddObject(batchButton, "RESTORE_ARMY");
        teacher.AddObject(completeButton, "UNIT_BATCH_COMPLETE_BUTTON");
    }

    /// <summary>What it costs now to complete all squads.</summary>
    internal void ShowCost(int gold) => cost.Text = TFUtil.NumberFormat(gold);

    /// <summary>Shows who is missing before anybody is called up.</summary>
    public static void RewordBatch() => UI_Manager.inst!.Open<qz_popupAssembly>("UI New/PopupAssembly_t")?.Init();

    public static void ShowSkillLevel() => UiSkillPopUpUpgrade.Show();

    /// <summary>New guards for the gaps, or the end of their training.</summary>
    public static void ShowDefenceBatch()
    {
        if (UserData.instance!.GetMissingGuards().Count > 0)
            UI_Manager.inst!.Open<qz_popupAssembly>("UI New/PopupAssembly_t")?.InitDefence();
        else
            OpenAssembleComplete();
    }

    public static void OpenAssembleComplete() => UI_Manager.inst!.Open("UI/Final/PopupAssemblyComplete_t");
}
