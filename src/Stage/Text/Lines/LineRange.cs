namespace Foothold.Stage;

/// <summary>
/// One line of a text: it shows the letters up to End, and the next line begins at To. Tail is a hyphen or an ellipsis.
/// </summary>
readonly record struct LineRange(int From, int End, int To, float Width, char Tail = '\0');
