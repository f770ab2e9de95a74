namespace Foothold.Client;

public sealed partial class qz_noticeBoard
{
    public void ForceOpen()
    {
        isForceOpen = true;
        CheckNotice();
    }

    public bool HandleBackbutton()
    {
        if (!isNoticeBoardOn)
            return false;
        ForceClose();
        return true;
    }

    public void CloseWeb()
    {
        webviewButton.Active = false;
        RemoveWeb();
    }

    // No page leads to another one, so there is none before it
    public void Backbutton() { }
}
