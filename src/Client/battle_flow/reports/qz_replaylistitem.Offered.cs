namespace Foothold.Client;

public sealed partial class qz_replaylistitem
{
    public void Share() { }
}
