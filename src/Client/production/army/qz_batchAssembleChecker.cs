namespace Foothold.Client;

/// <summary>
/// The village's buttons for refilling the squads, upgrading skills and completing the guards. Each appears only while it
/// has something to do.
/// </summary>
public sealed partial class qz_batchAssembleChecker : Component
{
    public static qz_batchAssembleChecker? instance => World.The<qz_batchAssembleChecker>();

    public SceneObject batchButton = null!;
    public SceneObject completeButton = null!;
    public SceneObject skillButton = null!;
    internal SceneObject costTag = null!;
    Label cost = null!;

    internal static qz_batchAssembleChecker Put(Component home)
    {
        var row = home.Row(12, name: "Reminders").AnchorAt(0, 0, 0, 84, 372, 24);
        return row.Object.Add<qz_batchAssembleChecker>(buttons => buttons.Build(row));
    }

    void Build(Row row)
    {
        var refill = Add("plus", Theme.Green, Refill);
        // One press pays, so the price has to be visible beforehand
        var tag = refill.Surface(Recipes.Tag(), "Cost").AnchorAt(0, 1, 0, 39, 0, 48).IgnoreLayout();
        costTag = tag.Object;
        tag.AsRow(6, new(9, 0, 12, 0));
        tag.Picture("gold", 33);
        cost = tag.Text("", Theme.OnDark(Theme.Small, Weight.Heavy));
        batchButton = refill.Hint(() => Lang.Get("ui_btn_refill"), Side.Above, () => [costTag]).Object;
        skillButton = Add("star", Theme.Field, ShowSkillLevel).Hint("ui_btn_skills").Object;
        // It is above the "Battle" button: three in a row wouldn't leave enough room for the intelligence office's buttons
        completeButton = Add("guards", Theme.Green, ShowDefenceBatch).Hint("ui_btn_guards").Object;
        completeButton.Require<Box>().AnchorAt(0, 0, 84, 84, -252, 198).IgnoreLayout();

        Button Add(string icon, ButtonColours colours, Action pressed)
        {
            var button = row.IconButton(icon, "", colours, pressed).Sized(84, 84);
            button.Object.Active = false;
            return button;
        }
    }

    /// <summary>Refills the squads. In the tutorial, a window first explains what is missing.</summary>
    static void Refill()
    {
        if (qz_tutorialmanager.isTutorialRunning)
            RewordBatch();
        else
            VillageMain.instance!.UnitReword();
    }

    protected override void OnStarted()
    {
        if (qz_tutorialmanager.instance.OrNull() is not { } teacher)
            return;
        teacher.AddObject(batchButton, "RESTORE_ARMY");
        teacher.AddObject(completeButton, "UNIT_BATCH_COMPLETE_BUTTON");
    }

    /// <summary>Shows the price of completing all squads.</summary>
    internal void ShowCost(int gold) => cost.Text = TFUtil.NumberFormat(gold);

    /// <summary>Shows which soldiers are missing, before the player pays for new ones.</summary>
    public static void RewordBatch() => UI_Manager.inst!.Open<qz_popupAssembly>("UI New/PopupAssembly_t")?.Init();

    public static void ShowSkillLevel() => UiSkillPopUpUpgrade.Show();

    /// <summary>Fills the gaps among the guards, or finishes their training.</summary>
    public static void ShowDefenceBatch()
    {
        if (UserData.instance!.GetMissingGuards().Count > 0)
            UI_Manager.inst!.Open<qz_popupAssembly>("UI New/PopupAssembly_t")?.InitDefence();
        // Once the last guard has arrived, the server takes a moment to say so, and there is nothing left to pay for
        else if (qz_popupAssemblyComplete.Trainees.Length > 0)
            OpenAssembleComplete();
    }

    public static void OpenAssembleComplete() => UI_Manager.inst!.Open("UI/Final/PopupAssemblyComplete_t");
}
