namespace Foothold.Client;

/// <summary>Types its label's text, letter by letter, as one hears it.</summary>
public sealed class qz_typestyle : Component
{
    public string originalText = "";
    public float timestack;
    public float startdelay = 0.5f;
    public float deltacharacter = 0.05f;
    public bool started;
    public int index;
    public Sound? typeChar;
    public Sound? typeSpace;
    Label label = null!;

    protected override void OnStarted()
    {
        label = Object.Need<Label>();
        originalText = label.Text;
        label.Text = "";
    }

    protected override void OnFrame()
    {
        timestack += Clock.FrameTime;
        if (!started)
        {
            if (timestack > startdelay)
            {
                timestack = 0;
                started = true;
            }
            return;
        }
        if (timestack < deltacharacter)
            return;
        timestack = 0;
        if (index >= originalText.Length)
            return;
        SoundMng.inst.OrNone()?.Effect(originalText[index] == ' ' ? typeSpace : typeChar, 0, 100);
        label.Text = originalText[..++index];
    }
}
