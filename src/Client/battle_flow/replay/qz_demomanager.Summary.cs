namespace Foothold.Client;

public sealed partial class qz_demomanager
{
    static Json Summary() => Json.NewObject();
}
