using SkiaSharp;

namespace Foothold.Client;

/// <summary>The marks on the ground below what is selected: where it would stand, where it can go, how far it shoots.</summary>
public static partial class SelectBottom
{
    /// <summary>From the middle of the corner's cell to its arrow.</summary>
    const float OffCorner = 0.8f;
    static readonly Vector3 animScaleStart = new(0.3f, 1, 0.3f);

    public static readonly Template Rect = new(
        "SelectionRect",
        root =>
            root.Add<GroundMark>(mark =>
            {
                mark.Tier = Tier.Top;
                mark.Order = -2;
            })
    );
    public static readonly Template Arrows = new(
        "BuildingArrow",
        root =>
        {
            foreach (
                var (name, turn) in ((string, float)[])[("UpperLeft", -45), ("UpperRight", 45), ("LowerRight", 135), ("LowerLeft", 225)]
            )
                new SceneObject(name, root) { LocalAngles = new(0, turn, 0) }.Add<GroundMark>(mark =>
                {
                    mark.Shape = Arrow();
                    mark.Fill = SKColors.White.Fade(.95f);
                    mark.Line = Look.Ink.Fade(.7f);
                    mark.Width = .06f;
                    mark.Tier = Tier.Standing;
                });
        }
    );
    public static readonly Template Range = new(
        "SelectionRange",
        root =>
        {
            Ring(root, "RangeMax", SKColors.White);
            Ring(root, "RangeMin", Look.BadOnDark);
        }
    );

    public static ref SceneObject? bottomArrow => ref Site.Now.arrows;
    public static ref SceneObject? rectObj => ref Site.Now.frame;
    public static ref SceneObject? prevGameObj => ref Site.Now.framed;
    public static ref SceneObject? rangeObj => ref Site.Now.range;

    static void Ring(SceneObject root, string name, SKColor colour) =>
        new SceneObject(name, root).Add<GroundMark>(mark =>
        {
            mark.Fill = colour.Fade(.1f);
            mark.Line = colour.Fade(.85f);
            mark.Width = .09f;
            mark.Order = 1;
        });

    static SKPath Arrow() =>
        Shapes.Build(path =>
        {
            path.MoveTo(-.55f, 0);
            path.LineTo(0, .5f);
            path.LineTo(.55f, 0);
            path.LineTo(.2f, 0);
            path.LineTo(.2f, -.3f);
            path.LineTo(-.2f, -.3f);
            path.LineTo(-.2f, 0);
            path.Close();
        });

    public static void ModifyRect(SceneObject gameObj, Vector3 paramSize, Vector3 offset)
    {
        if (!rectObj.Exists())
            rectObj = Rect.Make();
        var mark = rectObj.Need<GroundMark>();
        mark.Shape = GroundMark.Box(paramSize.X, paramSize.Z);
        if (gameObj == prevGameObj && rectObj.Parent == gameObj)
            return;
        rectObj.Active = true;
        rectObj.SetParent(gameObj);
        rectObj.Position = offset;
        var tweens = rectObj.World.Tweens;
        tweens.Stop(rectObj);
        rectObj.LocalScale = new(1.05f);
        tweens.Scale(rectObj).To(new(0.95f), 0.5, Ease.InOutQuad).Repeat(Loop.YoYo);
        prevGameObj = gameObj;
    }

    public static void SetRectColor(SKColor color)
    {
        if (rectObj.OrNone()?.Get<GroundMark>() is { } mark)
        {
            mark.Fill = color.Fade(.35f);
            mark.Line = color;
            mark.Width = .16f;
        }
    }

    public static void UnsetRect()
    {
        prevGameObj = null;
        if (!rectObj.Exists())
            return;
        rectObj.World.Tweens.Stop(rectObj);
        rectObj.SetParent(null);
        rectObj.Active = false;
    }

    public static void ShowGridArrow(SceneObject parent, Vector2 boundMin, Vector2 boundMax)
    {
        if (!bottomArrow.Exists())
            bottomArrow = Arrows.Make();
        bottomArrow.SetParent(parent, keepWorldPlace: false);
        bottomArrow.LocalPosition = new(0, 0.2f, 0);
        bottomArrow.NeedChild("UpperLeft").LocalPosition = new(boundMin.X - OffCorner, 0, boundMax.Y + OffCorner);
        bottomArrow.NeedChild("UpperRight").LocalPosition = new(boundMax.X + OffCorner, 0, boundMax.Y + OffCorner);
        bottomArrow.NeedChild("LowerLeft").LocalPosition = new(boundMin.X - OffCorner, 0, boundMin.Y - OffCorner);
        bottomArrow.NeedChild("LowerRight").LocalPosition = new(boundMax.X + OffCorner, 0, boundMin.Y - OffCorner);
    }

    public static void HideGridArrow()
    {
        VillageCamera.instance.OrNone()?.SetNormalMode();
        bottomArrow.OrNone()?.Destroy();
        bottomArrow = null;
    }

    public static void ShowRangeCircle(SceneObject parent, float max, float min, bool doToggle)
    {
        if (doToggle && rangeObj.Exists() && rangeObj.Active && rangeObj.Parent == parent)
        {
            rangeObj.Active = false;
            return;
        }
        if (!rangeObj.Exists())
            rangeObj = Range.Make();
        var far = rangeObj.NeedChild("RangeMax");
        var near = rangeObj.NeedChild("RangeMin");
        far.Need<GroundMark>().Shape = GroundMark.Circle(max);
        near.Active = min > 0;
        near.Need<GroundMark>().Shape = GroundMark.Circle(min);
        rangeObj.Active = true;
        rangeObj.SetParent(parent, keepWorldPlace: false);
        rangeObj.LocalPosition = (parent.Get<BoxCollider>()?.Centre ?? Vector3.Zero) with { Y = 0 };
        rangeObj.World.Tweens.Stop(rangeObj);
        rangeObj.LocalScale = animScaleStart;
        rangeObj.World.Tweens.Scale(rangeObj).To(Vector3.One, 0.3, Ease.OutBack);
    }

    public static void HideRangeCircle()
    {
        if (rangeObj.Exists())
            rangeObj.Active = false;
    }
}
