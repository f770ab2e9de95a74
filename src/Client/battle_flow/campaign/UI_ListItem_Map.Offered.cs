namespace Foothold.Client;

/// <summary>A stage on the map of a scene. It shows its loot and the attack button on the map itself, not in a window.</summary>
public sealed class UI_ListItem_Map : Component
{
    /// <summary>The stage. Its campaign and number must be set before its first frame.</summary>
    public static readonly Template Template = new("UI_2/ListItemMap", root => root.Add<UI_ListItem_Map>().Build()) { Sample = _ => { } };

    /// <summary>The selected stage.</summary>
    public static UI_ListItem_Map? prevSelected => World.Current.All<UI_ListItem_Map>().FirstOrDefault(stage => stage.attackButton.Active);

    public string storyIndex = "1";
    public string stageIndex = "1";
    public SceneObject attackButton = null!;
    public SceneObject resInfo = null!;
    public SceneObject lockIcon = null!;

    /// <summary>What is left of each resource.</summary>
    public Label[] resEntity = [];
    Button choice = null!;

    void Build()
    {
        Object.GetOrAdd<Box>().AnchorAt(.5f, .5f, 96, 96);
        choice = this.IconButton("battle", "", Theme.Steel, ToggleButton).Fill();
        lockIcon = this.Picture(qz_uifixdata.mapselect_locker, 48).AnchorAt(1, 0, 48, 48, 12, -12).Object;
        var loot = this.Plate("Loot").AnchorAt(.5f, 1, 0, 54, 0, 66);
        loot.AsRow(9, new(15, 0));
        resInfo = loot.Object;
        resEntity = [.. Enumerable.Range(0, 4).Select(type => AddResource(loot, $"ResIcon{type}"))];
        attackButton = this.Button(Lang.Get("ui_battle_attack"), Theme.Red, Attack, "battle").AnchorAt(.5f, 0, 270, 78, 0, -126).Object;
        Disable();
    }

    static Label AddResource(Surface loot, string icon)
    {
        loot.Picture(icon, 36);
        return loot.Text("0", Theme.OnDark(Theme.Body, Weight.Heavy));
    }

    protected override void OnStarted()
    {
        var stage = new CampaignStage(storyIndex, stageIndex);
        this.Stars(stage.Stars, size: 33).AnchorAt(.5f, 0, 108, 33, 0, -39);
        lockIcon.Active = !stage.IsOpen;
        choice.Interactable = stage.IsOpen;
        if (!stage.IsOpen || stage.Row is not { } row)
            return;
        int[] loot = [row.res_0, row.res_1, row.res_2, row.res_3];
        SetData([.. loot.Select((amount, type) => amount - (stage.Progress?[$"res_{type}"].Int ?? 0))]);
        // Stages are created in order, so the newest one that can be fought stays selected
        if (!CampaignStage.IsWon(stage.Key))
            ToggleButton();
    }

    /// <param name="res">What is left of each resource.</param>
    public void SetData(int[] res)
    {
        foreach (var (label, amount) in resEntity.Zip(res))
            label.Text = TFUtil.NumberFormat(Math.Max(0, amount));
    }

    /// <summary>Selects this stage.</summary>
    public void ToggleButton()
    {
        prevSelected?.Disable();
        Enable();
    }

    public void Enable() => attackButton.Active = resInfo.Active = true;

    public void Disable() => attackButton.Active = resInfo.Active = false;

    public void Attack() => ArmyCheck.March("ui_popup_unit_empty_desc", () => StageBattle.Enter(storyIndex, stageIndex), this);
}
