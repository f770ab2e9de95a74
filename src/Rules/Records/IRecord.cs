namespace Foothold.Rules;

/// <summary>Anything with the fields that are named in this folder: a record in the tree, or a request.</summary>
public interface IRecord
{
    /// <summary>The value of a field without a name of its own.</summary>
    Json this[string key] { get; set; }

    /// <summary>Returns a field as a number; 0 if it is missing or isn't a number, unless the type says otherwise.</summary>
    int Int(string key) => this[key].Int;
}
