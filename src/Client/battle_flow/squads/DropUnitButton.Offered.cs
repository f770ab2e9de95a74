namespace Foothold.Client;

public sealed partial class DropUnitButton
{
    /// <summary>The squad that was called, and those that are led.</summary>
    public static DropUnitButton? activated => BattleCourse.Now.Hand.Squad;
    public static IReadOnlyList<DropUnitButton> clickUntList => BattleCourse.Now.Hand.Led;

    public static void DeactivateDropButton() => BattleCourse.Now.Hand.PutDown();

    public void ClickListAdd() => BattleCourse.Now.Hand.Take([this]);

    /// <summary>Shows it as 0 ready, 1 sent, 2 lost or 3 chosen, until it is drawn again.</summary>
    public void SetStatButton(int type)
    {
        Duty[] duties = [Duty.Ready, Duty.Fighting, Duty.Lost, Duty.Chosen];
        Show(duties[type]);
    }
}
