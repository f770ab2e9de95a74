namespace Foothold.Client;

/// <summary>On a label, this component uses the template's text as a key, and replaces it with its translation.</summary>
public sealed partial class Lang
{
    public bool autoApplyOnStart = true;
    public string transSrc = "";
    public bool m_autoTranslated;

    protected override void OnCreated()
    {
        if (!autoApplyOnStart)
            return;
        AutoApplyLanguage();
        m_autoTranslated = true;
    }

    public void AutoApplyLanguage()
    {
        if (Get<Label>() is not { } label)
            return;
        var key = label.Text.Trim();
        if (transSrc.Length == 0)
            transSrc = key;
        TFUtil.SetUiText(label, Get(key));
    }
}
