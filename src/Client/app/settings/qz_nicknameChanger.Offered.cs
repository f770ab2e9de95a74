namespace Foothold.Client;

public sealed partial class qz_nicknameChanger
{
    public bool CheckingSpecialText(string txt) => Nickname.HasForbiddenLetter(txt);
}
