namespace Foothold.Client;

/// <summary>What is won flies to where it is counted.</summary>
public sealed partial class Effect
{
    const int LeastIcons = 5;
    const int MostIcons = 25;
    const double StarPause = 0.3;
    const double IconPause = 0.03;
    const double KindPause = 2.1;

    static readonly SkiaSharp.SKColor[] colours = [Look.Gold, Look.Iron, Look.Gas, Look.Titanium, Look.Gem];

    /// <summary>A spark where loot is taken.</summary>
    public void ResourceAction(int _type, Vector3 _ps)
    {
        if (_type is < 0 or > Gems)
            return;
        eft[_type == Gems ? GemSpark : _type].Show(_ps, SparkSeconds)?.Restart();
    }

    public void ResourceAction(int _type, Vector3 _ps, float _amount, float _maxCapacity) =>
        ResourceAction([_type], _ps, [_amount], [_maxCapacity]);

    public void ResourceAction(IReadOnlyList<int> _type, Vector3 _ps, IReadOnlyList<float> amount, IReadOnlyList<float> maxCapacity) =>
        Run(ResourceActionCrt(_type, _ps, amount, maxCapacity, LeastIcons));

    /// <summary>The fuller the store was, the more icons; gems are counted out one by one.</summary>
    public static int IconsFor(int type, float amount, float maxCapacity, int least) =>
        type == Gems ? (int)amount : Math.Clamp((int)MathF.Ceiling(amount / maxCapacity * MostIcons), least, MostIcons);

    public IEnumerator<Wait> ResourceActionCrt(
        IReadOnlyList<int> _type,
        Vector3 _ps,
        IReadOnlyList<float> amount,
        IReadOnlyList<float> maxCapacity,
        int _maxNum
    )
    {
        for (var j = 0; j < _type.Count; j++)
        {
            if (amount[j] <= 0)
                continue;
            ShowNumber(_ps + new Vector3(0, 3 * j, 0), _type[j], amount[j]);
            if (_type[j] == Gems)
                SoundMng.inst.OrNone()?.Effect(World.Sounds.Find("gem"), 0, 100);
            var count = IconsFor(_type[j], amount[j], maxCapacity[j], _maxNum);
            for (var i = 0; i < count; i++)
            {
                Fly(_type[j], _ps, i);
                yield return Wait.Seconds(IconPause);
            }
            yield return Wait.Seconds(KindPause);
        }
    }

    void ShowNumber(Vector3 at, int type, float amount)
    {
        if (ui.Length == 0 || ui[0].PopObject() is not { } number)
            return;
        number.Need<UI_Fixing>().Init(at, false);
        var words = number[0];
        var label = words.Need<Label>();
        label.Text = "+ " + World.Language.Number((long)amount);
        label.Style = label.Style.In(colours[type]);
        var box = words.Need<Box>();
        box.Position = Vector2.Zero;
        World
            .Tweens.Of(box, rise)
            .Stop()
            .To(100, 2, Ease.OutQuint)
            .Then(() =>
            {
                box.Position = Vector2.Zero;
                ui[0].PushObject(number);
            });
    }

    static readonly Animated<Box, float> rise = new(box => box.Position.Y, (box, y) => box.Position = box.Position with { Y = y });

    void Fly(int type, Vector3 from, int i)
    {
        if (
            resImage.PopObject() is not { } icon
            || VillageCamera.instance is not { } camera
            || UI_HeaderResource.instance.OrNone() is not { } header
        )
            return;
        icon.Need<ResImage>().Init(type);
        var r1 = World.Effects.Between(0, 5f);
        var r2 = World.Effects.Between(0, 5f);
        var t = World.Effects.Between(0.4f, 0.6f);
        PlaceOn(icon, camera.villViewCamera.ToScreen(from));
        var aside = Spot(icon, camera.villViewCamera.ToScreen(new(from.X + r1 * MathF.Cos(i), from.Y + r2 * MathF.Sin(i), from.Z)));
        World.Tweens.Scale(icon).Stop().From(new(1.3f), 0.6, Ease.InElastic);
        World
            .Tweens.Of(icon.Need<Box>(), place)
            .Stop()
            .To(aside, 0.2, Ease.OutCirc)
            .Then(() =>
            {
                World.Tweens.Rotation(icon).By(new(0, 0, World.Effects.Between(360f, 720f)), t, Ease.OutQuad);
                World
                    .Tweens.Of(icon.Need<Box>(), place)
                    .To(Spot(icon, World.Interface.OnScreen(header.UI_Resource[type]).Middle), t, Ease.OutQuad)
                    .Then(() => resImage.PushObject(icon));
            });
    }

    static readonly Animated<Box, Vector2> place = new(box => box.Position, (box, at) => box.Position = at);

    void PlaceOn(SceneObject icon, Vector2 screen) => icon.Need<Box>().Position = Spot(icon, screen);

    /// <summary>A place of the screen, as a box hung to the upper left corner of its holder counts it.</summary>
    Vector2 Spot(SceneObject icon, Vector2 screen) => World.Interface.Within(icon.Parent!, screen) is var at ? new(at.X, -at.Y) : default;

    /// <summary>Stars that were won fly to the display, one after the other.</summary>
    public IEnumerator<Wait> EffectStarCrt(int count, Vector3 _posi)
    {
        for (var i = 0; i < count; i++)
        {
            EffectStar(_posi, MissionStar.GetStarCount() - 1 - i);
            yield return Wait.Seconds(StarPause);
        }
    }

    public void EffectStar(Vector3 _posi, int _count)
    {
        if (MissionStar.instance.OrNone() is not { } display || eft[Star].PopObject() is not { } star)
            return;
        var at =
            VillageCamera.instance!.villViewCamera.ToScreen(_posi)
            + new Vector2(World.Effects.Between(-50, 50), World.Effects.Between(-30, 10));
        PlaceOn(star, at);
        World
            .Tweens.Scale(star)
            .From(new(2), 0.4, Ease.OutBounce)
            .Then(() =>
            {
                World.Tweens.Rotation(star).By(new(0, 0, 720), 1);
                World
                    .Tweens.Of(star.Need<Box>(), place)
                    .To(Spot(star, World.Interface.OnScreen(display.star[_count]).Middle), 1)
                    .Then(() =>
                    {
                        eft[Star].PushObject(star);
                        display.SetStar();
                    });
            });
    }
}
