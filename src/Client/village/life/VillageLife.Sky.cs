namespace Foothold.Client;

/// <summary>The balloon, the light, and a flag large enough to show the wind.</summary>
static partial class VillageLife
{
    const float BalloonHeight = 3;
    const float FleeSeconds = 9;
    const int SkySize = 600;

    static void BuildSky(SceneObject life, Landscape land)
    {
        if (land.Route("balloon") is { Length: > 0 } places)
            AddBalloon(new("Balloon", life), [.. places.Select(at => at with { Y = BalloonHeight })]);
        AddFlag(new("Flag", life) { Position = ParadeYard.Flag });
        var light = new SceneObject("Daylight", life);
        light.Add<GroundMark>(veil =>
        {
            veil.Shape = GroundMark.Box(SkySize, SkySize);
            veil.Tier = Tier.Flying;
            veil.Order = 100 * SkySize;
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
        balloon.Add<Bg_Evasion>(evasion =>
        {
            evasion.evasionPos = places;
            evasion.speed = FleeSeconds;
            evasion.clickSnd = balloon.World.Sounds.FindAny("ambience.balloon");
        });
    }

    static void AddFlag(SceneObject pole)
    {
        const float height = 5.7f;
        pole.Add<SpriteView>(view => view.Picture = Sprites["flagpole"]);
        var cloth = new SceneObject("Cloth", pole) { LocalPosition = new(0, height, 0), LocalAngles = new(0, Camera.DefaultAngles.Y, 0) };
        AddCloth(cloth, Sprites[$"{Side}-colours"]);
        cloth.Add<PointCacheReader>(wind => wind.pointCacheFilePath = "motion/flag");
    }

    /// <summary>
    /// Adds the flag's mesh. Its vertices move as recorded by the workshop, so there must be exactly as many as in the recording.
    /// </summary>
    static void AddCloth(SceneObject cloth, SpriteSet picture)
    {
        const int columns = 13;
        const int rows = 7;
        const float width = 2.6f;
        const float height = 1.55f;
        var cuts = new List<Vector2>();
        var corners = new List<Vector3>();
        var triangles = new List<ushort>();
        for (var row = 0; row < rows; row++)
        for (var column = 0; column < columns; column++)
        {
            Vector2 cut = new(column / (columns - 1f), row / (rows - 1f));
            cuts.Add(cut);
            corners.Add(new(cut.X * width, -cut.Y * height, 0));
            if (row == rows - 1 || column == columns - 1)
                continue;
            var here = row * columns + column;
            var below = here + columns;
            foreach (var corner in (int[])[here, here + 1, below, here + 1, below, below + 1])
                triangles.Add((ushort)corner);
        }
        cloth.Add<MeshView>(mesh =>
        {
            mesh.Picture = picture;
            mesh.TextureCoordinates = [.. cuts];
            mesh.Order = 5;
            mesh.Vertices = [.. corners];
            mesh.Triangles = [.. triangles];
        });
    }
}
