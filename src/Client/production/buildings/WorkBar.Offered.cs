namespace Foothold.Client;

public sealed partial class WorkBar
{
    /// <summary>Asks whether the player pays for the end. False when nothing of this kind is under way.</summary>
    internal bool OfferEnd(int state)
    {
        var isUnderWay = Record["act_state"].Int == state;
        if (isUnderWay)
            qz_actionbuttonmanager.SpeedUp(Home);
        return isUnderWay;
    }
}
