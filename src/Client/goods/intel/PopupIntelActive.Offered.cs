namespace Foothold.Client;

public sealed partial class PopupIntelActive
{
    public static SpyRewardItem ParseReward(string code) => new(code);
}
