namespace Foothold.Client;

/// <summary>Types out its label's text, letter by letter and audibly.</summary>
public sealed class qz_typestyle : Component
{
    public string originalText = "";
    public float startdelay = 0.5f;
    public float deltacharacter = 0.05f;
    public Sound? typeChar;
    public Sound? typeSpace;

    Label label = null!;
    float wait;
    int index;

    protected override void OnStarted()
    {
        label = Object.Require<Label>();
        originalText = label.Text;
        label.Text = "";
        wait = startdelay + deltacharacter;
    }

    protected override void OnFrame()
    {
        wait -= Clock.FrameTime;
        if (wait > 0 || index >= originalText.Length)
            return;
        wait = deltacharacter;
        var letter = originalText[index++];
        label.Text += letter;
        SoundMng.inst.OrNull()?.Effect(letter == ' ' ? typeSpace : typeChar, 0, 100);
    }
}
