namespace Foothold.Client;

public sealed partial class ChatLineNormal
{
    public delegate void OnClickUserNick(Json parameter);

    Action? ownAction;

    /// <summary>
    /// Replaces the menu that opens when the author's face is pressed. The list reuses its rows: set this again for each message.
    /// </summary>
    public void SetOnClick(OnClickUserNick callback, Json parameter) => ownAction = () => callback(parameter);
}
