using SkiaSharp;

namespace Foothold.Client;

/// <summary>The adjutant's portrait and words. A press anywhere continues.</summary>
public sealed partial class TutorialScreen
{
    const float PortraitSize = 570;
    const float PeekSize = 363;
    const float PeekTop = 117;
    const float SheetHeight = 222;

    SceneObject dialogueGroup = null!;
    SceneObject dusk = null!;
    Box stand = null!;
    Surface sheet = null!;
    Surface plate = null!;
    Label dialogueText = null!;
    Label npcName = null!;
    Image dialogueImage = null!;
    Image next = null!;

    public bool IsSpeaking => dialogueGroup.Active;

    void BuildSpeech()
    {
        var all = this.Group("Speech");
        var colours = World.Interface.SideColours;
        dialogueGroup = all.Object;
        dialogueGroup.Add<SpeechPage>(page => page.Clicked += () => qz_tutorialmanager.instance.OrNull()?.OnDialogueInput());
        dialogueGroup.Add<Tint>(tint => tint.Colour = SKColors.Transparent);
        dusk = all.Surface(TutorialSurfaces.Dusk(), "Dusk").AtBottom(0, 480).Object;
        sheet = all.Surface(TutorialSurfaces.Speech(colours), "Sheet");
        // The adjutant is shown from the belt up
        stand = all.Group("Stand");
        stand.Object.Add<Layer>(layer =>
        {
            layer.Clips = true;
            layer.Touchable = false;
        });
        dialogueImage = stand.Picture("finch", PortraitSize);
        dialogueText = sheet.Text("", Theme.OnPaper(Theme.Heading, Weight.Bold), wrap: Wrap.Words);
        plate = sheet.Surface(Recipes.NamePlate(colours), "Name").AnchorAt(0, 1, 0, 66, 36, 33);
        plate.AsRow(padding: new(54, 0));
        npcName = plate.Text("", Theme.OnField(Theme.Strong).In(Theme.Cream));
        next = sheet.Picture("next", 66).AnchorAt(1, .5f, 66, 66, -48);
    }

    /// <summary>Shows the adjutant with these words; null hides the adjutant.</summary>
    public void Say(string? text)
    {
        var wasThere = IsSpeaking;
        dialogueGroup.Active = text is not null;
        if (text is null)
            return;
        TFUtil.SetUiText(dialogueText, text);
        TFUtil.SetUiText(npcName, Nations.AdjutantName);
        dialogueImage.Picture = AdjutantPicture;
        StandWhereNothingIsHidden();
        // The adjutant nods with every new text
        var box = dialogueImage.Object.Require<Box>();
        if (wasThere)
            World.Tweens.Shift(box).Stop().From(new(0, -9), .25, Ease.OutBack).InRealTime();
        else
            World.Tweens.Position(box).X.Stop().From(-PortraitSize, .3, Ease.OutBack).InRealTime();
        World.Tweens.Shift(next.Object.Require<Box>()).Stop().From(new(-Hop, 0), .45).Repeat(Loop.YoYo).InRealTime();
    }

    /// <summary>
    /// Places the adjutant at the bottom of the screen or, if something at the bottom is highlighted, at the top.
    /// </summary>
    void StandWhereNothingIsHidden()
    {
        var isAbove = focus
            .GetInChildren<TutorialHighlight>()
            .Any(light => light.Place is { } lit && lit.Y < PortraitSize * World.Interface.Scale);
        dusk.Active = !isAbove;
        var start = isAbove ? PeekSize : 0;
        dialogueText.Fill(57 + start, 42, 147, 21);
        plate.AnchorAt(0, 1, 0, 66, 36 + start, 33);
        if (isAbove)
        {
            // Windows are in the middle of the screen, and the button that skips the tutorial is on their frame
            var top = PeekTop + (World.ScreenSize.Y / World.Interface.Scale - Theme.Height) / 2;
            sheet.AtTop(top, SheetHeight, 36, 36);
            stand.AtTop(0, top + SheetHeight - 12);
            dialogueImage.AnchorAt(0, 0, PeekSize, PeekSize, 42, -33);
        }
        else
        {
            sheet.AtBottom(36, SheetHeight, 468, 36);
            stand.Fill();
            dialogueImage.AnchorAt(0, 0, PortraitSize, PortraitSize, 0, -48);
        }
    }

    /// <summary>The page behind the adjutant's words. A press anywhere leads on. Players who drag only want to move the map.</summary>
    sealed class SpeechPage : Button
    {
        /// <summary>Players who click on quickly are already moving to the next thing.</summary>
        protected override float Slop => 90;

        protected override bool TakesDrag(Vector2 delta) => true;
    }
}
