namespace Foothold.Workshop.Sound.Music;

/// <summary>The players, with their lowest note, their level and their seat.</summary>
public static class Orchestra
{
    static readonly (double, double)[] violin = [(290, 0.5), (480, 0.6), (1050, 0.4), (2300, 0.25)];
    static readonly (double, double)[] cello = [(125, 0.4), (240, 0.6), (430, 0.6), (950, 0.4)];

    static readonly Dictionary<string, Instrument> instruments = new Instrument[]
    {
        new Section("violins", 55, -1, -0.35)
        {
            Players = 6,
            Fall = (1.7, 1.15),
            Body = violin,
            Top = 4200,
            Attack = 0.1,
            Release = 0.22,
            Vibrato = 12,
        },
        new Section("strings", 53, -12, 0.05)
        {
            Players = 5,
            Voices = 4,
            Fall = (1.9, 1.3),
            Body = violin,
            Top = 3000,
            Attack = 0.16,
            Release = 0.35,
            Vibrato = 9,
        },
        new Section("cellos", 36, -4, 0.35)
        {
            Players = 4,
            Fall = (1.8, 1.15),
            Body = cello,
            Top = 2800,
            Attack = 0.06,
            Release = 0.14,
            Vibrato = 9,
        },
        new Section("basses", 28, -4, 0.45)
        {
            Players = 3,
            Fall = (1.9, 1.3),
            Body = cello,
            Top = 1800,
            Attack = 0.07,
            Release = 0.16,
            Vibrato = 4,
        },
        new Section("horns", 41, -2, -0.25)
        {
            Players = 3,
            Fall = (2.9, 1.5),
            Body = [(380, 1.2), (780, 0.5)],
            Top = 2600,
            Attack = 0.06,
            Vibrato = 3,
            Opening = 0.55,
        },
        new Section("trumpets", 55, -3.5, 0.2)
        {
            Players = 2,
            Fall = (2.2, 0.9),
            Body = [(1150, 1.4), (2100, 0.5)],
            Top = 4600,
            Attack = 0.03,
            Release = 0.1,
            Vibrato = 5,
            Opening = 0.6,
        },
        new Section("trombones", 38, -4, 0.3)
        {
            Players = 3,
            Fall = (2.2, 1),
            Body = [(500, 1.2), (1300, 0.5)],
            Top = 3400,
            Attack = 0.04,
            Release = 0.11,
            Vibrato = 3,
            Opening = 0.6,
        },
        new Section("tuba", 29, -3, 0.2)
        {
            Fall = (2.4, 1.5),
            Body = [(230, 0.9), (420, 0.5)],
            Top = 1700,
            Attack = 0.05,
            Release = 0.1,
            Vibrato = 2,
            Opening = 0.4,
        },
        new Section("flute", 60, -3, -0.15)
        {
            Fall = (2.9, 1.9),
            Top = 5500,
            Attack = 0.05,
            Release = 0.1,
            Vibrato = 12,
            Breath = 0.035,
        },
        new Section("piccolo", 74, -6, -0.1)
        {
            Fall = (3.2, 2.3),
            Top = 7000,
            Attack = 0.03,
            Release = 0.07,
            Vibrato = 8,
            Breath = 0.03,
        },
        new Section("oboe", 58, -3, -0.05)
        {
            Fall = (1.7, 1.1),
            Body = [(1050, 1.8), (2700, 0.5)],
            Top = 4200,
            Attack = 0.04,
            Release = 0.09,
            Vibrato = 9,
        },
        new Section("clarinet", 50, -3, 0.1)
        {
            Fall = (1.9, 1.2),
            EvenTones = 0.12,
            Body = [(1400, 0.5)],
            Top = 3600,
            Attack = 0.045,
            Release = 0.09,
            Vibrato = 2,
            Breath = 0.008,
        },
        new Section("bassoon", 34, -4, 0.15)
        {
            Fall = (1.6, 1.1),
            Body = [(470, 1.8), (1150, 0.6)],
            Top = 2600,
            Attack = 0.04,
            Release = 0.09,
            Vibrato = 5,
        },
        new Plucked("harp", 48, -4, -0.4) { Ring = 2.6, Bright = 0.45 },
        new Plucked("pizzicato", 48, 0, 0.25) { Ring = 0.55, Bright = 0.35 },
        new Plucked("low_pizzicato", 36, -1, 0.3) { Ring = 0.8, Bright = 0.3 },
        new Percussion("marimba", 60, -8, 0.3, strike => strike.Marimba()),
        new Percussion("glockenspiel", 84, -20, -0.3, strike => strike.Glockenspiel()),
        new Percussion("timpani", 38, -12, 0.1, strike => strike.Timpani()),
        new Percussion("snare", 0, -6, -0.1, strike => strike.Snare(), HasPitch: false),
        new Percussion("bass_drum", 0, -6, 0, strike => strike.BassDrum(), HasPitch: false),
        new Percussion("cymbal", 0, -12, 0.25, strike => strike.Cymbal(), HasPitch: false),
        new Percussion("triangle", 0, -20, 0.35, strike => strike.Triangle(), HasPitch: false),
        new Percussion("shaker", 0, -14, 0.3, strike => strike.Shaker(), HasPitch: false),
    }.ToDictionary(instrument => instrument.Name);

    public static Instrument Find(string name) =>
        instruments.TryGetValue(name, out var instrument) ? instrument : throw new FormatException($"there is no instrument \"{name}\"");
}
