namespace Foothold.Client;

/// <summary>Keeps the words of a label that runs from right to left.</summary>
public sealed class ArabicGuiText : Component
{
    public string text = "";
    public Label? txt;

    public void Init(string msg)
    {
        text = msg;
        txt ??= Get<Label>();
        FixTextForUI();
    }

    /// <summary>Gives the label its words in reading order. Joining letters and ordering lines is the label's own job.</summary>
    public void FixTextForUI()
    {
        if (txt.Exists())
            txt.Text = text.Replace("\r", "").TrimEnd('\n');
    }
}
