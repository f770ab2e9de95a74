using System.Globalization;

namespace Foothold.Rules;

/// <summary>How a recording describes a new unit, besides its template and place. Old recordings contain less.</summary>
/// <param name="Between">Seconds between two shots.</param>
/// <param name="Reload">The pause after a salvo, in seconds.</param>
/// <param name="Row">-1 in recordings without it.</param>
/// <param name="Speed">In cells per second; 0 for the row's own speed.</param>
public readonly record struct UnitBirth(float Between, int Row, int Salvo, float Reload, bool IsGuard, float Speed)
{
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Between:G7}|{Row}|{Salvo}|{Reload:G7}|{(IsGuard ? 'B' : 'X')}|{Speed:G7}");

    public static UnitBirth Read(string? text)
    {
        var told = (text ?? "").Split('|');
        float Number(int at, float unknown) => told.Length > at ? RecordLine.ToFloat(told[at]) : unknown;
        return new(
            Number(0, 0),
            told.Length > 1 ? RecordLine.ToInt(told[1]) : -1,
            (int)Number(2, 1),
            Number(3, 1),
            told.Length > 4 && told[4] == "B",
            Number(5, 0)
        );
    }
}
