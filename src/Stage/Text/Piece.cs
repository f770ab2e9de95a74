namespace Foothold.Stage;

/// <summary>The part of a run that is on a line, and where on the line it starts.</summary>
readonly record struct Piece(Run Run, int From, int To, byte Level, float X);
