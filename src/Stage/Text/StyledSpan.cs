namespace Foothold.Stage;

/// <summary>A part of a text in one style.</summary>
readonly record struct StyledSpan(int From, TextStyle Style, bool Slanted = false);
