namespace Foothold.Stage;

/// <summary>What a line has of a run, and where it begins on it.</summary>
readonly record struct Piece(Run Run, int From, int To, byte Level, float X);
