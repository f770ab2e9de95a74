namespace Foothold.Client;

/// <summary>One item from a box.</summary>
public sealed class qz_packageItem : Component
{
    const double JumpSeconds = 0.5;

    SceneObject thing = null!;

    public void SetData(Goods goods, float size)
    {
        var item = new PopupIntelActive.SpyRewardItem(goods);
        var all = this.Group("Thing");
        all.EquipmentTile(item.Tile(goods.Count), size).AnchorAt(.5f, 1, size, size);
        all.Text(item.Name, Theme.OnField(Theme.Body), Align.Center, Wrap.Twice).AtBottom(0, 42, -9, -9);
        thing = all.Object;
        thing.Active = false;
    }

    internal void Jump()
    {
        thing.Active = true;
        World.Tweens.Scale(thing).From(new(.2f), JumpSeconds, Ease.OutElastic).InRealTime();
        SoundMng.Play("crate");
    }
}
