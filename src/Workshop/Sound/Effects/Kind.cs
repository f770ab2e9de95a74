namespace Foothold.Workshop.Sound.Effects;

/// <summary>
/// The purpose of a sound decides how loud it is. The numbers are decibels: at its loudest moment or, for music, averaged over
/// the whole piece.
/// </summary>
public enum Kind
{
    Loop = -28,
    Touch = -27,
    Background = -26,
    Work = -24,
    Music = -22,
    Reward = -21,
    Shot = -20,
    Signal = -19,
    Jingle = -16,
    Gun = -15,
    Blast = -12,
}
