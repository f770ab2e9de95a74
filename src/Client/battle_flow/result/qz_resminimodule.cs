namespace Foothold.Client;

/// <summary>A card with something that a battle has won, and how much of it.</summary>
public sealed class qz_resminimodule : Component
{
    const float ResourceHigh = 120;
    const float GoodsHigh = 156;

    public SceneObject text = null!;
    public SceneObject icon = null!;

    /// <summary>The mark of what an event pays on top.</summary>
    public SceneObject? eventnoti;

    public Label Count => text.Need<Label>();

    public static qz_resminimodule PutResource(Thing row, int type, float wide)
    {
        var card = Put(row, $"ResIcon{type}", wide, ResourceHigh);
        card.icon = card.Picture($"ResIcon{type}", 69).Hang(.5f, 1, 69, 69, 0, -6).Object;
        card.text = card.Text("0", Look.OnPaper(Look.Heading, Weight.Heavy), Align.Center).AtBottom(3, 45, 9, 9).Object;
        return card;
    }

    /// <summary>Equipment shows its grade.</summary>
    public static qz_resminimodule PutGoods(Thing row, PopupIntelActive.SpyRewardItem item, int count, float wide)
    {
        var card = Put(row, item.Name, wide, GoodsHigh);
        var size = MathF.Min(105, wide - 9);
        if (item.rType == PopupIntelActive.RewardType.EQUIP_PARTS && item.id < SpecEquipParts.GetSpec().Length)
        {
            var tile = UIEquipItem.Template.Make<UIEquipItem>(card.Object).Hang(.5f, 1, size - 9, size - 9, 0, -9);
            tile.UpdateUI(-1, item.id, SpecEquipParts.GetSpecWithId(item.id).grade, 0, typeIcon: UIEquipItem.TypeIcon.NONE);
            card.icon = tile.Object;
        }
        else
            card.icon = card.Picture(item.Picture, size).Hang(.5f, 1, size, size, 0, -3).Object;
        var words = $"×{TFUtil.NumberFormat(count)}";
        card.text = card.Text(words, Look.OnPaper(Look.Strong, Weight.Heavy), Align.Center).AtBottom(6, 39).Object;
        return card;
    }

    static qz_resminimodule Put(Thing row, string name, float wide, float high) =>
        row.Surface(Recipes.Card(), name).Sized(wide, high).Object.Add<qz_resminimodule>();

    public void MarkAsEvent() => eventnoti = this.Picture("gift", 42).Hang(1, 1, 42, 42, -3, -3).Object;

    /// <summary>Why not all of it was kept. The picture and the number make room.</summary>
    public void Explain(string why)
    {
        icon.Need<Box>().Hang(0, 1, 57, 57, 15, -9);
        text.Need<Box>().AtTop(9, 57, 78, 78);
        this.Text(why, Look.OnPaper(Look.Small, Weight.Bold).In(Look.Bad), Align.Center).AtBottom(9, 36, 12, 12);
    }
}
