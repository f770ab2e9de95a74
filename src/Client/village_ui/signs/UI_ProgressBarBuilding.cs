namespace Foothold.Client;

/// <summary>Work under way on a building, and how much longer it takes.</summary>
public sealed partial class UI_ProgressBarBuilding : Component
{
    public static readonly Template Template = new("UI New/ProgressBarBuilding_new", root => root.Add<UI_ProgressBarBuilding>().Build())
    {
        Sample = root => TFUtil.SetUiText(root.Require<UI_ProgressBarBuilding>().timer.Left, TFUtil.ShownTime(3599)),
    };

    Countdown timer = null!;
    Image icon = null!;

    public string cargoImg = "ship";
    public Building? targetBuilding;
    public UI_Fixing uf = null!;

    void Build()
    {
        Object.Add<Box>().AnchorAt(.5f, .5f, 1, 1);
        uf = Object.Add<UI_Fixing>();
        Object.Add<Layer>(layer => layer.Touchable = false);
        timer = this.Countdown("", 0);
        icon = Object.GetInChildren<Image>().First();
    }

    public void SetTargetBuilding(Building building)
    {
        targetBuilding = building;
        SetIcon(building);
        uf.Init(building.Object, true, new(0, 1.9f, 0));
    }

    /// <summary>Adds a new bar over a building at work.</summary>
    internal static UI_ProgressBarBuilding Over(Building building)
    {
        var bar = Template.Make<UI_ProgressBarBuilding>(UI_Manager.inst!.worldEntityBucket);
        bar.SetTargetBuilding(building);
        return bar;
    }

    /// <param name="start">When the work began, by the server's clock.</param>
    /// <param name="whole">How many seconds it takes.</param>
    internal void Show(double start, float whole)
    {
        var work = WorkProgress.Of(start, start + whole);
        SetSliderValue(work.Done);
        TFUtil.SetUiText(timer.Left, work.TimeLeft);
    }

    public void SetSliderValue(float fraction) => timer.Bar.Value = fraction;

    /// <summary>Shows what a building is working on.</summary>
    public void SetIcon(Building building)
    {
        var record = building.infoJson!;
        if (record.ActionState == ActState.Voyage)
            icon.Picture = cargoImg;
        else if (WorkBar.Subject(record).Picture is { } subject)
            icon.Picture = subject;
    }
}
