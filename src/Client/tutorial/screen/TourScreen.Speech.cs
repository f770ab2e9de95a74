using SkiaSharp;

namespace Foothold.Client;

/// <summary>The adjutant speaks, and a press anywhere goes on.</summary>
public sealed partial class TourScreen
{
    const float PortraitSize = 570;
    const float PeekSize = 390;
    const float SheetHigh = 222;

    SceneObject dialogueGroup = null!;
    SceneObject dusk = null!;
    Box stand = null!;
    Surface sheet = null!;
    Surface plate = null!;
    Label dialogueText = null!;
    Label npcName = null!;
    Image dialogueImage = null!;
    Image next = null!;

    void BuildSpeech()
    {
        var all = this.Group("Speech");
        var coat = World.Interface.Coat;
        dialogueGroup = all.Object;
        dialogueGroup.Add<Button>(page => page.Clicked += () => qz_tutorialmanager.instance.OrNone()?.OnDialogueInput());
        dialogueGroup.Add<Tint>(tint => tint.Colour = SKColors.Transparent);
        dusk = all.Surface(TourSurfaces.Dusk(), "Dusk").AtBottom(0, 480).Object;
        sheet = all.Surface(TourSurfaces.Speech(coat), "Sheet");
        // He is seen from the belt up
        stand = all.Group("Stand");
        stand.Object.Add<Layer>(layer =>
        {
            layer.Clips = true;
            layer.Touchable = false;
        });
        dialogueImage = stand.Picture("finch", PortraitSize);
        dialogueText = sheet.Text("", Look.OnPaper(Look.Heading, Weight.Bold), wrap: Wrap.Words);
        plate = sheet.Surface(Recipes.NamePlate(coat), "Name").Hang(0, 1, 0, 66, 36, 33);
        plate.Object.Add<Row>(row => row.Padding = new(54, 0));
        npcName = plate.Text("", Look.OnField(Look.Strong).In(Look.Cream));
        next = sheet.Picture("next", 66).Hang(1, .5f, 66, 66, -48);
    }

    /// <summary>What he says; nothing, and he steps back.</summary>
    public void Say(string? text)
    {
        var wasThere = dialogueGroup.Active;
        dialogueGroup.Active = text is not null;
        if (text is null)
            return;
        TFUtil.SetUiText(dialogueText, text);
        TFUtil.SetUiText(npcName, Nations.AdjutantName);
        dialogueImage.Picture = Who;
        StandWhereNothingIsHidden();
        // Each new line makes him nod
        var box = dialogueImage.Object.Need<Box>();
        if (wasThere)
            World.Tweens.Shift(box).Stop().From(new(0, -9), .25, Ease.OutBack).InRealTime();
        else
            World.Tweens.Position(box).X.Stop().From(-PortraitSize, .3, Ease.OutBack).InRealTime();
        World.Tweens.Shift(next.Object.Need<Box>()).Stop().From(new(-Hop, 0), .45).Repeat(Loop.YoYo).InRealTime();
    }

    /// <summary>He speaks from below, or from above when he talks about something that lies there.</summary>
    void StandWhereNothingIsHidden()
    {
        var isAbove = focus.GetInChildren<TourLight>().Any(light => light.Place is { } lit && lit.Y < PortraitSize * World.Interface.Scale);
        dusk.Active = !isAbove;
        var start = isAbove ? PeekSize : 0;
        dialogueText.Fill(57 + start, 42, 147, 21);
        plate.Hang(0, 1, 0, 66, 36 + start, 33);
        if (isAbove)
        {
            sheet.AtTop(144, SheetHigh, 36, 36);
            stand.AtTop(0, 144 + SheetHigh - 12);
            dialogueImage.Hang(0, 0, PeekSize, PeekSize, 42, -33);
        }
        else
        {
            sheet.AtBottom(36, SheetHigh, 468, 36);
            stand.Fill();
            dialogueImage.Hang(0, 0, PortraitSize, PortraitSize, 0, -48);
        }
    }
}
