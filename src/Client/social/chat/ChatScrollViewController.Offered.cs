namespace Foothold.Client;

public sealed partial class ChatScrollViewController
{
    /// <summary>Adds a message that the chat hasn't stored yet.</summary>
    public void AddChat(Json line)
    {
        lines.Add(line);
        contentsView.Count = lines.Count;
        silence.Object.Active = false;
    }

    /// <summary>Scrolls to the newest message. Without force, players reading farther up than one page keep their place.</summary>
    public void ScrollToBottom(bool force)
    {
        var view = contentsView.View;
        if (force || view.Range.Y - view.Offset.Y < view.Object.Require<Box>().Area.Height)
            ScrollToBottom();
    }

    public void ReceivedFriendChatMsg(ChatManager.Received received) => ReceivedChatMsg(received);
}
