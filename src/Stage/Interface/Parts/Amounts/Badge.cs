namespace Foothold.Stage;

/// <summary>A number or a sign on the corner of something. It is hidden while it has no text.</summary>
public sealed class Badge : Component
{
    Label? words;

    public string Text
    {
        get;
        set
        {
            field = value;
            Object.Active = value.Length > 0;
            words ??= Object.GetInChildren<Label>(alsoInactive: true).First();
            words.Text = value;
        }
    } = "";

    /// <summary>Shows a number, or hides the badge if it is zero.</summary>
    public void Count(int number) => Text = number > 0 ? World.Language.Number(number) : "";
}
