namespace Foothold.Client;

/// <summary>One kind of goods, and how much of it. Equipment shows its grade.</summary>
static class GoodsCard
{
    public const float High = 156;

    public static Surface Put(Thing parent, PopupIntelActive.SpyRewardItem item, int count, float wide)
    {
        var card = parent.Surface(Recipes.Card(), item.Name).Sized(wide, High);
        var size = MathF.Min(105, wide - 9);
        if (item.rType == PopupIntelActive.RewardType.EQUIP_PARTS && item.id < SpecEquipParts.GetSpec().Length)
            UIEquipItem
                .Template.Make<UIEquipItem>(card.Object)
                .Hang(.5f, 1, size - 9, size - 9, 0, -9)
                .UpdateUI(-1, item.id, SpecEquipParts.GetSpecWithId(item.id).grade, 0, typeIcon: UIEquipItem.TypeIcon.NONE);
        else
            card.Picture(item.icon ?? "info", size).Hang(.5f, 1, size, size, 0, -3);
        card.Text($"×{World.Current.Language.Number(count)}", Look.OnPaper(Look.Strong, Weight.Heavy), Align.Center).AtBottom(6, 39);
        return card;
    }
}
