namespace Foothold.Client;

/// <summary>The card of a resource or item that a battle has brought.</summary>
public sealed class qz_resminimodule : Component
{
    const float ResourceHeight = 120;
    const float GoodsHeight = 156;

    public SceneObject text = null!;
    public SceneObject icon = null!;

    /// <summary>The badge for an event bonus.</summary>
    public SceneObject? eventnoti;

    public Label Count => text.Require<Label>();

    public static qz_resminimodule PutResource(Thing row, int type, float width)
    {
        var card = Put(row, $"ResIcon{type}", width, ResourceHeight);
        card.icon = card.Picture($"ResIcon{type}", 69).AnchorAt(.5f, 1, 69, 69, 0, -6).Object;
        card.text = card.Text("0", Theme.OnPaper(Theme.Heading, Weight.Heavy), Align.Center).AtBottom(3, 45, 9, 9).Object;
        return card;
    }

    /// <summary>Adds a card for an item. Equipment also shows its grade.</summary>
    public static qz_resminimodule PutGoods(Thing row, PopupIntelActive.SpyRewardItem item, int count, float width)
    {
        var card = Put(row, item.Name, width, GoodsHeight);
        var size = MathF.Min(105, width - 9);
        if (item.rType == PopupIntelActive.RewardType.EQUIP_PARTS && item.id < SpecEquipParts.GetSpec().Length)
        {
            var tile = UIEquipItem.Template.Make<UIEquipItem>(card.Object).AnchorAt(.5f, 1, size - 9, size - 9, 0, -9);
            tile.UpdateUI(-1, item.id, SpecEquipParts.GetSpecWithId(item.id).grade, 0, typeIcon: UIEquipItem.TypeIcon.NONE);
            card.icon = tile.Object;
        }
        else
            card.icon = card.Picture(item, size).AnchorAt(.5f, 1, size, size, 0, -3).Object;
        var words = $"×{TFUtil.NumberFormat(count)}";
        card.text = card.Text(words, Theme.OnPaper(Theme.Strong, Weight.Heavy), Align.Center).AtBottom(6, 39).Object;
        return card;
    }

    static qz_resminimodule Put(Thing row, string name, float width, float height) =>
        row.Surface(Recipes.Card(), name).Sized(width, height).Object.Add<qz_resminimodule>();

    public void MarkAsEvent() => eventnoti = this.Picture("gift", 42).AnchorAt(1, 1, 42, 42, -3, -3).Object;

    /// <summary>
    /// Explains why the player couldn't keep the whole amount. The picture and the number make room for the text.
    /// </summary>
    public void Explain(string why)
    {
        icon.Require<Box>().AnchorAt(0, 1, 57, 57, 15, -9);
        text.Require<Box>().AtTop(9, 57, 78, 78);
        this.Text(why, Theme.OnPaper(Theme.Small, Weight.Bold).In(Theme.Bad), Align.Center).AtBottom(9, 36, 12, 12);
    }
}
