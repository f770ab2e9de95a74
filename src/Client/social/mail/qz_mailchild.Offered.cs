namespace Foothold.Client;

public sealed partial class qz_mailchild
{
    public int GetMailTab() => current.GetMailTab();

    /// <summary>Shows the buttons for a type of letter, such as "F" for a friend request.</summary>
    public void SetMailType(string type)
    {
        var gift = Json.NewObject();
        gift["gift_type"] = type;
        ShowButtons(new(gift));
    }
}
