namespace Foothold.Client;

public sealed partial class qz_tutorialmanager
{
    public static qz_tutorialmanager? _instance => instance;

    /// <summary>Runs after each answer of the server, until the tour has told it something.</summary>
    public FrameDelayedTutorial? fdtr;
}
