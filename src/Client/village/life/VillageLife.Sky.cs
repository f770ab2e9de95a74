namespace Foothold.Client;

/// <summary>The balloon, the light, and a flag that is large enough for the wind to be seen in it.</summary>
static partial class VillageLife
{
    const float BalloonHeight = 3;
    const float FleeSeconds = 9;
    const int FarAndWide = 600;

    static void BuildSky(SceneObject life, Landscape land)
    {
        if (land.Way("balloon") is { Length: > 0 } places)
            AddBalloon(new("Balloon", life), [.. places.Select(at => at with { Y = BalloonHeight })]);
        AddFlag(new("Flag", life) { Position = ArmyModels.ParadeFlag });
        var light = new SceneObject("Daylight", life);
        light.Add<GroundMark>(veil =>
        {
            veil.Shape = GroundMark.Box(FarAndWide, FarAndWide);
            veil.Tier = Tier.Flying;
            veil.Order = 100 * FarAndWide;
        });
        light.Add<Daylight>();
    }

    static void AddBalloon(SceneObject balloon, Vector3[] places)
    {
        balloon.Position = places[0];
        var body = new SceneObject("Body", balloon);
        var picture = Sprites[$"{Side}-balloon"];
        body.Add<SpriteView>(view =>
        {
            view.Picture = picture;
            view.Shadow = Sprites["balloon-shadow"];
            view.Tier = Tier.Flying;
        });
        var tweens = balloon.World.Tweens;
        tweens.LocalPosition(body).To(new(0, 0.35f, 0), 2.6, Ease.InOutQuad).Repeat(Loop.YoYo);
        body.Add<ClipPlayer>()
            .Add("Ani_Balloon01Click", new("Ani_Balloon01Click", [picture], 0.5f))
            .Call(0, () => tweens.Scale(body).From(new(1.25f, 0.75f, 1), 0.9, Ease.OutElastic));
        balloon.Add<BoxCollider>(box =>
        {
            box.Centre = new(0, 1.7f, 0);
            box.Size = new(2.4f, 3.6f, 2.4f);
        });
        balloon.Add<SoundSource>();
        balloon.Add<SoundCtr>();
        balloon.Add<Bg_Evasion>(shy =>
        {
            shy.evasionPos = places;
            shy.speed = FleeSeconds;
            shy.clickSnd = balloon.World.Sounds.FindAny("ambience.balloon");
        });
    }

    /// <summary>The corners are moved as the workshop recorded them, so there must be as many.</summary>
    static void AddFlag(SceneObject pole)
    {
        const int columns = 13;
        const int rows = 7;
        const float high = 5.7f;
        pole.Add<SpriteView>(view => view.Picture = Sprites["flagpole"]);
        var cloth = new SceneObject("Cloth", pole) { LocalPosition = new(0, high, 0), LocalAngles = new(0, Camera.UsualAngles.Y, 0) };
        Vector2[] cuts =
        [
            .. Enumerable.Range(0, rows * columns).Select(i => new Vector2(i % columns / (columns - 1f), i / columns / (rows - 1f))),
        ];
        cloth.Add<MeshView>(mesh =>
        {
            mesh.Picture = Sprites[$"{Side}-colours"];
            mesh.Cuts = cuts;
            mesh.Order = 5;
            mesh.Corners = [.. cuts.Select(cut => new Vector3(cut.X * 2.6f, -cut.Y * 1.55f, 0))];
            mesh.Triangles =
            [
                .. from row in Enumerable.Range(0, rows - 1)
                from column in Enumerable.Range(0, columns - 1)
                let i = row * columns + column
                from corner in (int[])[i, i + 1, i + columns, i + 1, i + columns, i + columns + 1]
                select (ushort)corner,
            ];
        });
        cloth.Add<PointCacheReader>(wind => wind.pointCacheFilePath = "motion/flag");
    }
}
