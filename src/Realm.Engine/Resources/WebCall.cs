namespace Realm.Engine.Resources;

/// <summary>A request as it leaves: what <see cref="WebRequest.Stand"/> gets to see.</summary>
public sealed record WebCall(string Method, string Address)
{
    static readonly Dictionary<string, string> none = [];

    /// <summary>The fields of a posted form.</summary>
    public IReadOnlyList<KeyValuePair<string, string>>? Form { get; init; }

    /// <summary>All that is sent, a form included.</summary>
    public byte[] Body { get; init; } = [];

    public IReadOnlyDictionary<string, string> Headers { get; init; } = none;

    internal WebCall With(string header, string value) =>
        this with { Headers = new Dictionary<string, string>(Headers, StringComparer.OrdinalIgnoreCase) { [header] = value } };
}

/// <summary>What comes back from a service that stands in for the network.</summary>
public sealed record WebReply(int Status, byte[] Body)
{
    public IReadOnlyDictionary<string, string>? Headers { get; init; }

    /// <summary>Real time until it has all arrived.</summary>
    public double Seconds { get; init; }

    public static implicit operator WebReply((int Status, byte[] Body) answer) => new(answer.Status, answer.Body);
}
