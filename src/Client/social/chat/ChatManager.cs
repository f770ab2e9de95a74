namespace Foothold.Client;

/// <summary>The chat. There is none before the line to the chat server stands.</summary>
public sealed partial class ChatManager : Component
{
    public static ChatManager? instance;
    public readonly Dictionary<int, List<Json>> friendChats = [], clanPrivateChats = [];
    public readonly List<Json> clanChats = [];

    public void Init() { }
}
