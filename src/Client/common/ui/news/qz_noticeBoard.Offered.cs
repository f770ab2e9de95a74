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

    // No page links to another, so there is never one to go back to
    public void Backbutton() { }
}
