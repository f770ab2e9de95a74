namespace Foothold.Stage;

/// <summary>A random number from a range: <c>Size = (0.5f, 1)</c>, or a constant: <c>Size = 1</c>.</summary>
public readonly record struct RandomRange(float From, float To)
{
    public static implicit operator RandomRange(float always) => new(always, always);

    public static implicit operator RandomRange((float From, float To) ends) => new(ends.From, ends.To);

    public float Draw(Dice dice) => From == To ? From : dice.Between(From, To);
}
