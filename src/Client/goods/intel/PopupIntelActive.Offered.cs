namespace Foothold.Client;

public sealed partial class PopupIntelActive
{
    public sealed partial class SpyRewardItem
    {
        public string? rewardTypeIcon => rType == RewardType.RESOURCE ? icon : null;
    }

    public static SpyRewardItem ParseReward(string code) => new(code);
}
