namespace Foothold.Client;

public static partial class TFUtil
{
    /// <summary>The only way to set a label's text.</summary>
    /// <param name="fixArab">Whether the layout may run from right to left.</param>
    /// <param name="forceArab">Does so in every language.</param>
    public static void SetUiText(Label? text, string msg, bool fixArab = true, bool forceArab = false)
    {
        if (!text.Exists())
            return;
        if (fixArab && (forceArab || Lang.langCode is "fa" or "ar"))
            text.Object.GetOrAdd<ArabicGuiText>().Init(msg);
        else
            text.Text = msg;
    }
}
