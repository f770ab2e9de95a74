namespace Foothold.Workshop.Sound.Effects;

/// <summary>
/// What a sound is for decides how loud it is. The numbers are decibels: those of its loudest moment, and of music those of the
/// whole piece.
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
