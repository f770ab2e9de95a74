using SkiaSharp;

namespace Foothold.Client;

/// <summary>A card that flies from a list to the squad it joins.</summary>
public sealed class qz_unitcardanimobject : Component
{
    public static readonly Template Template = new(
        "UI/Final/UnitCardAnimObject",
        root => root.OnCanvas(Screens.Popups).Add<qz_unitcardanimobject>().Build()
    )
    {
        Sample = root =>
        {
            var card = root.Require<qz_unitcardanimobject>();
            card.startrect = card.endrect = new(960, 540);
            card.targetImage.Picture = "u-rifleman";
            card.animTime = float.PositiveInfinity;
        },
    };

    public Ease animcurve = Ease.InOutQuad;
    public float animTime = 0.5f;
    public Image targetImage = null!;
    public Surface frame = null!;

    /// <summary>Where the card starts, in the same coordinates as SceneObject.MiddleOnScreen.</summary>
    public Vector2 startrect;
    public Vector2 endrect;
    Box mypos = null!;
    SceneObject? target;

    /// <param name="target">The squad that the card flies to. If its screen closes, the card disappears as well.</param>
    public static qz_unitcardanimobject Fly(string picture, Vector2 from, SceneObject target)
    {
        var card = Template.Make<qz_unitcardanimobject>();
        card.target = target;
        card.targetImage.Picture = picture;
        card.startrect = from;
        card.endrect = target.MiddleOnScreen();
        return card;
    }

    void Build()
    {
        Object.GetOrAdd<Layer>().Touchable = false;
        mypos = this.Group("Card");
        mypos.AnchorMin = Vector2.Zero;
        mypos.AnchorMax = Vector2.Zero;
        mypos.Size = new(120, 150);
        frame = mypos.Surface(Recipes.Card());
        targetImage = mypos.Picture("").Fill(9, 9, 9, 9);
    }

    protected override void OnCreated()
    {
        Show(false);
        if (UI_Manager.inst.OrNull()?.popup is { } popup)
            Object.SetParent(popup, keepWorldPlace: false);
    }

    protected override void OnStarted()
    {
        mypos.Position = startrect;
        Run(Appear());
    }

    protected override void OnFrame()
    {
        if (target is { ActiveInTree: false })
            Object.Destroy();
    }

    IEnumerator<Wait> Appear()
    {
        yield return Wait.EndOfFrame;
        Show(true);
        OnStart();
    }

    void Show(bool seen)
    {
        targetImage.Colour = SKColors.White.WithAlpha((byte)(seen ? 255 : 0));
        frame.Enabled = seen;
    }

    public void OnStart() => World.Tweens.Position(mypos).To(endrect, animTime, animcurve).Then(OnEnd);

    public void OnEnd() => Object.Destroy();
}
