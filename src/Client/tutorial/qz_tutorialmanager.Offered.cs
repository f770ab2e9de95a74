namespace Foothold.Client;

public sealed partial class qz_tutorialmanager
{
    public static qz_tutorialmanager? _instance => instance;
}
