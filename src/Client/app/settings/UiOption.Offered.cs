namespace Foothold.Client;

public sealed partial class UiOption
{
    public bool canSigninApple => apple is not null;
}
