using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// Reads and writes the fields that only the server has; the other classes in this folder name them. Their keys begin with "_", and
/// they never leave the server. Setting one to null removes it.
/// </summary>
static class ServerFields
{
    extension(Json record)
    {
        /// <summary>Returns a number; null if it is missing.</summary>
        public int? IntOrNull(string key) => record.Has(key) ? record[key].Int : null;

        /// <summary>Stores a value; null removes the field.</summary>
        public void SetOrRemove(string key, Json? value)
        {
            if (value is null)
                record.Remove(key);
            else
                record[key] = value;
        }
    }
}
