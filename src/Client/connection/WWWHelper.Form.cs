using System.Text;

namespace Foothold.Client;

public sealed partial class WWWHelper
{
    /// <summary>The fields of a request, in the order in which they are sent.</summary>
    public sealed class Form : OrderedDictionary<string, string?>, IRecord
    {
        const string UploadKey = "__upload_file__";
        const string Boundary = "----foothold-7MA4YWxk";

        /// <summary>Whether the request reports something that can't be reported again later: how a battle ended.</summary>
        public bool MustArrive { get; set; }

        /// <summary>
        /// Whether the game can do without an answer: this is only a progress report, and the final one will repeat it.
        /// </summary>
        public bool MayFail { get; set; }

        /// <summary>
        /// Whether the request only asks for something to show. The button or tab that was pressed for it can be pressed again
        /// before the answer arrives; for an order it can't, or two presses would be two orders.
        /// </summary>
        public bool OnlyAsks { get; set; }

        /// <summary>Takes numbers and parts of answers directly: <c>["page"] = 1</c>.</summary>
        public new Json this[string key]
        {
            get => GetValueOrDefault(key) ?? "";
            set => base[key] = value?.Text;
        }

        /// <summary>Appends these fields to another form's. If both have a field, the value from this form wins.</summary>
        internal Form AppendTo(Form first)
        {
            OrderedDictionary<string, string?> all = first;
            foreach (var (key, value) in this)
                all[key] = value;
            first.MustArrive = MustArrive;
            first.MayFail = MayFail;
            return first;
        }

        /// <summary>
        /// A file sent along with the form. Only recordings are allowed, because the name could come from anywhere.
        /// </summary>
        public string? UploadPath =>
            GetValueOrDefault(UploadKey) is { Length: > 0 } path
            && Path.GetFullPath(path).StartsWith(qz_demomanager.basePlatformPath, StringComparison.Ordinal)
                ? path
                : null;

        string? GetValueOrDefault(string key) => TryGetValue(key, out var value) ? value : null;

        IEnumerable<KeyValuePair<string, string>> NonNull()
        {
            foreach (var (key, value) in this)
                if (value is null)
                    Log.Error("post_arg.Value is null. key: " + key);
                else
                    yield return new(key, value);
        }

        public string Text =>
            string.Join('&', NonNull().Select(said => $"{Uri.EscapeDataString(said.Key)}={Uri.EscapeDataString(said.Value)}"));

        /// <summary>The exact bytes that are sent and signed.</summary>
        public (byte[] Body, string Type) Encode()
        {
            if (UploadPath is not { } path)
                return (Encoding.UTF8.GetBytes(Text), "application/x-www-form-urlencoded");
            using var body = new MemoryStream();
            void Write(string text) => body.Write(Encoding.UTF8.GetBytes(text));
            foreach (var (key, value) in NonNull())
                Write($"--{Boundary}\r\nContent-Disposition: form-data; name=\"{key}\"\r\n\r\n{value}\r\n");
            // A quotation mark would end the name too early
            var name = path.Replace("\"", "%22");
            Write(
                $"--{Boundary}\r\nContent-Disposition: form-data; name=\"{UploadKey}\"; filename=\"{name}\"\r\nContent-Type: application/octet-stream\r\n\r\n"
            );
            var bytes = File.ReadAllBytes(path);
            Log.Debug($"UPLOAD bytes length: {bytes.Length}");
            body.Write(bytes);
            Write($"\r\n--{Boundary}--\r\n");
            return (body.ToArray(), $"multipart/form-data; boundary={Boundary}");
        }
    }
}
