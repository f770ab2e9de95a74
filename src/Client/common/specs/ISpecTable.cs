namespace Foothold.Client;

/// <summary>A table, whatever its rows are.</summary>
interface ISpecTable
{
    void ForgetIfChanged();
}
