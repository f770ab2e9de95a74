namespace Foothold.Client;

/// <summary>Types out its label's text, letter by letter and audibly.</summary>
public sealed class qz_typestyle : Component
{
    public string originalText = "";
    public float startdelay = 0.5f;
    public float deltacharacter = 0.05f;
    public Sound? typeChar;
    public Sound? typeSpace;

    protected override void OnStarted() => Run(Type(Object.Require<Label>()));

    IEnumerator<Wait> Type(Label label)
    {
        originalText = label.Text;
        label.Text = "";
        yield return Wait.Seconds(startdelay);
        foreach (var letter in originalText)
        {
            yield return Wait.Seconds(deltacharacter);
            label.Text += letter;
            SoundMng.inst.OrNull()?.Effect(letter == ' ' ? typeSpace : typeChar, 0, 100);
        }
    }
}
