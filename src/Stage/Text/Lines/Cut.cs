namespace Foothold.Stage;

/// <summary>One line of a text: it shows the letters up to End, and To is where the next one begins. Tail is a hyphen or dots.</summary>
readonly record struct Cut(int From, int End, int To, float Width, char Tail = '\0');
