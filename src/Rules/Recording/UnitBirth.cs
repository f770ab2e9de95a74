using System.Globalization;

namespace Foothold.Rules;

/// <summary>How a recording describes a new unit, besides its template and place. Old recordings contain less.</summary>
/// <param name="ShotInterval">Seconds between two shots.</param>
/// <param name="Reload">The pause after a salvo, in seconds.</param>
/// <param name="Row">The number of the unit's row; -1 in recordings without it.</param>
/// <param name="Speed">In cells per second; 0 for the row's own speed.</param>
public readonly record struct UnitBirth(float ShotInterval, int Row, int Salvo, float Reload, bool IsGuard, float Speed)
{
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{ShotInterval:G7}|{Row}|{Salvo}|{Reload:G7}|{(IsGuard ? 'B' : 'X')}|{Speed:G7}");

    public static UnitBirth Read(string? text)
    {
        var parts = (text ?? "").Split('|');
        float Number(int at, float absent) => parts.Length > at ? RecordLine.ToFloat(parts[at]) : absent;
        return new(
            Number(0, 0),
            parts.Length > 1 ? RecordLine.ToInt(parts[1]) : -1,
            (int)Number(2, 1),
            Number(3, 1),
            parts.Length > 4 && parts[4] == "B",
            Number(5, 0)
        );
    }
}
