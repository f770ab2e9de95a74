namespace Foothold.Client;

public static partial class TFUtil
{
    /// <summary>Sets a label's text, laid out from right to left if the language requires that.</summary>
    /// <param name="fixArab">Whether the layout may run from right to left.</param>
    /// <param name="forceArab">Whether it does so in every language.</param>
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
