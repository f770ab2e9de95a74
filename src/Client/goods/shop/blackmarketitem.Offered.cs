namespace Foothold.Client;

public sealed partial class blackmarketitem
{
    public string paytype => record?.pay_type ?? "";
}
