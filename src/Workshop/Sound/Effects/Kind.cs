namespace Foothold.Workshop.Sound.Effects;

/// <summary>What a sound is for decides how loud it is: the loudness of its loudest moment, of music that of the whole.</summary>
public enum Kind
{
    Background = -34, Loop = -28, Touch = -27, Work = -24, Reward = -21, Shot = -20, Signal = -19, Music = -18, Gun = -15, Jingle = -14, Blast = -12,
}
