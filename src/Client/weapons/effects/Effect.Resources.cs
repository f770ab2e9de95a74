namespace Foothold.Client;

/// <summary>The icons of resources, gems and stars that fly to their counters.</summary>
public sealed partial class Effect
{
    const int MinIcons = 5;
    const int MaxIcons = 25;
    const double IconPause = 0.03;
    const double KindPause = 2.1;
    const double StarPause = 0.3;

    static readonly SkiaSharp.SKColor[] colours = [Theme.Gold, Theme.Iron, Theme.Gas, Theme.Titanium, Theme.Gem];

    readonly PoolManager icons = new();
    readonly PoolManager stars = new();

    /// <summary>The amounts that rise above a place. Null on screens without an area for them.</summary>
    PoolManager? numbers;

    void FillGoods(SceneObject signs)
    {
        Fill(icons, "UI/Final/ResImage", 10, signs);
        Fill(stars, "UI New/UI_Star", 3, signs);
        if (World.Find("TextArea") is not { } room)
            return;
        numbers = new();
        Fill(numbers, "UI New/Number", 1, room);
    }

    public void ResourceAction(int _type, Vector3 _ps, float _amount, float _maxCapacity) =>
        ResourceAction([_type], _ps, [_amount], [_maxCapacity]);

    /// <summary>Shows the gain of several kinds of goods, one after another. The lists are parallel.</summary>
    public void ResourceAction(IReadOnlyList<int> _type, Vector3 _ps, IReadOnlyList<float> amount, IReadOnlyList<float> maxCapacity) =>
        FieldRoutines.Now.Run(ResourceActionCrt(_type, _ps, amount, maxCapacity));

    IEnumerator<Wait> ResourceActionCrt(
        IReadOnlyList<int> _type,
        Vector3 _ps,
        IReadOnlyList<float> amount,
        IReadOnlyList<float> maxCapacity
    )
    {
        for (var kind = 0; kind < _type.Count; kind++)
        {
            if (amount[kind] <= 0)
                continue;
            var type = _type[kind];
            ShowNumber(_ps + new Vector3(0, 3 * kind, 0), type, amount[kind]);
            if (type == Goods.Gems)
                SoundMng.Play("gem");
            var count = IconsFor(type, amount[kind], maxCapacity[kind]);
            for (var i = 0; i < count; i++)
            {
                FlyIcon(type, _ps, i);
                yield return Wait.Seconds(IconPause);
            }
            yield return Wait.Seconds(KindPause);
        }
    }

    /// <summary>Returns how many icons fly: the more, the fuller the store was. For gems, one each.</summary>
    static int IconsFor(int type, float amount, float maxCapacity) =>
        type == Goods.Gems ? (int)amount : Math.Clamp((int)MathF.Ceiling(amount * MaxIcons / maxCapacity), MinIcons, MaxIcons);

    internal void ShowNumber(Vector3 at, int type, float amount)
    {
        if (numbers?.PopObject() is not { } number)
            return;
        number.Require<UI_Fixing>().Init(at, false);
        var words = number[0];
        var label = words.Require<Label>();
        label.Text = "+ " + TFUtil.NumberFormat((long)amount);
        label.Style = label.Style.In(colours[type]);
        var box = words.Require<Box>();
        box.Position = Vector2.Zero;
        World.Tweens.Position(box).Stop().To(new(0, 100), 2, Ease.OutQuint).Then(() => numbers.PushObject(number));
    }

    /// <summary>Makes an icon hop aside, each in a different direction, and then fly to its counter.</summary>
    void FlyIcon(int type, Vector3 from, int number)
    {
        if (
            VillageCamera.instance?.villViewCamera is not { } camera
            || UI_HeaderResource.instance.OrNull() is not { } header
            || icons.PopObject() is not { } icon
        )
            return;
        icon.Require<ResImage>().Init(type);
        var box = icon.Require<Box>();
        box.Position = PositionFor(icon, camera.ToScreen(from));
        var (up, right) = MathF.SinCos(number);
        var aside = from + new Vector3(World.CosmeticDice.Between(0, 5f) * right, World.CosmeticDice.Between(0, 5f) * up, 0);
        var seconds = World.CosmeticDice.Between(0.4f, 0.6f);
        World.Tweens.Scale(icon).Stop().From(new(1.3f), 0.6, Ease.InElastic);
        World.Tweens.Position(box).Stop().To(PositionFor(icon, camera.ToScreen(aside)), 0.2, Ease.OutCirc).Then(Leave);

        void Leave()
        {
            // In a battle, the village's counters are hidden, and loot has counters of its own
            var counter =
                !header.UI_Resource[type].ActiveInTree && qz_battleresource.instance.OrNull()?.resItem is { } loot && type < loot.Length
                    ? loot[type].Object
                    : header.UI_Resource[type];
            var goal = PositionFor(icon, World.Interface.OnScreen(counter).Middle);
            World.Tweens.Rotation(icon).By(new(0, 0, World.CosmeticDice.Between(360f, 720f)), seconds, Ease.OutQuad);
            World.Tweens.Position(box).To(goal, seconds, Ease.OutQuad).Then(() => icons.PushObject(icon));
        }
    }

    /// <summary>Converts a place on the screen to the coordinates of a box anchored to its parent's upper left corner.</summary>
    Vector2 PositionFor(SceneObject icon, Vector2 screen)
    {
        var at = World.Interface.Within(icon.Parent!, screen);
        return new(at.X, -at.Y);
    }

    /// <summary>Makes earned stars fly to the display, one after another.</summary>
    public void EffectStarCrt(int count, Vector3 _posi) => FieldRoutines.Now.Run(FlyStars(count, _posi));

    IEnumerator<Wait> FlyStars(int count, Vector3 _posi)
    {
        var won = MissionStar.GetStarCount();
        for (var i = 0; i < count; i++)
        {
            EffectStar(_posi, won - 1 - i);
            yield return Wait.Seconds(StarPause);
        }
    }

    void EffectStar(Vector3 _posi, int _count)
    {
        if (MissionStar.instance.OrNull() is not { } display || stars.PopObject() is not { } star)
            return;
        var box = star.Require<Box>();
        var aside = new Vector2(World.CosmeticDice.Between(-50, 50), World.CosmeticDice.Between(-30, 10));
        box.Position = PositionFor(star, VillageCamera.instance!.villViewCamera.ToScreen(_posi) + aside);
        World.Tweens.Scale(star).From(new(2), 0.4, Ease.OutBounce).Then(Leave);

        void Leave()
        {
            World.Tweens.Rotation(star).By(new(0, 0, 720), 1);
            World.Tweens.Position(box).To(PositionFor(star, World.Interface.OnScreen(display.star[_count]).Middle), 1).Then(Arrive);
        }

        void Arrive()
        {
            stars.PushObject(star);
            display.SetStar();
        }
    }
}
