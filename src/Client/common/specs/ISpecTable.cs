namespace Foothold.Client;

/// <summary>A table, whatever the type of its rows.</summary>
interface ISpecTable
{
    string Name { get; }

    void ForgetIfChanged();
}
