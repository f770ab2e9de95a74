namespace Foothold.Client;

public sealed partial class UI_ProgressBarBuilding
{
    public void SetTimeLeft(float seconds) => TFUtil.SetUiText(timer.Left, TFUtil.ShownTime(seconds));
}
