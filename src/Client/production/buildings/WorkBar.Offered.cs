namespace Foothold.Client;

public sealed partial class WorkBar
{
    /// <summary>Offers to finish the work for a price. False if nothing of this kind is under way.</summary>
    internal bool OfferEnd(int state)
    {
        var isUnderWay = Record.ActionState == state;
        if (isUnderWay)
            qz_actionbuttonmanager.SpeedUp(Building);
        return isUnderWay;
    }
}
