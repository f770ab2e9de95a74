namespace Foothold.Client;

/// <summary>The progress of a spy's mission, shown above a building.</summary>
public sealed class qz_spyProgress : Component
{
    public delegate void OnTimeComplete();

    public static readonly Template Template = new("UI New/SpyProgress", root => root.Add<qz_spyProgress>().Build());

    Countdown timer = null!;

    public double endTime;
    public double interval;
    public string id = "";
    public OnTimeComplete? otc;

    void Build()
    {
        Object.Add<Box>().AnchorAt(.5f, .5f, 1, 1);
        Object.Add<UI_Fixing>();
        timer = this.Countdown("", 0, "target");
    }

    protected override void OnFrame()
    {
        if (UserData.ServerTime() < endTime)
        {
            (timer.Bar.Value, var left) = WorkProgress.Of(endTime - interval, endTime);
            TFUtil.SetUiText(timer.Left, left);
            return;
        }
        Object.Destroy();
        otc?.Invoke();
    }
}
