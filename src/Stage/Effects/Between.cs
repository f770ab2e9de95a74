namespace Foothold.Stage;

/// <summary>A number that is drawn anew each time: <c>Size = (0.5f, 1)</c>, or always the same: <c>Size = 1</c>.</summary>
public readonly record struct Between(float From, float To)
{
    public static implicit operator Between(float always) => new(always, always);

    public static implicit operator Between((float From, float To) ends) => new(ends.From, ends.To);

    public float Draw(Dice dice) => From == To ? From : dice.Between(From, To);
}
