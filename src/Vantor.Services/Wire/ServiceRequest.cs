namespace Vantor.Services;

/// <summary>One request, however it has travelled.</summary>
/// <param name="Method">"GET" or "POST".</param>
/// <param name="Path">One of <see cref="ServicePaths"/>.</param>
/// <param name="Fields">Those of the query and of the form.</param>
/// <param name="Ticket">What the header <see cref="TicketHeader"/> holds.</param>
/// <param name="Now">The host's time, UTC.</param>
public sealed record ServiceRequest(string Method, string Path, IReadOnlyDictionary<string, string> Fields, string? Ticket, DateTime Now)
{
    public const string TicketHeader = "X-Session-Ticket";

    /// <summary>The characters of all fields together; a host need not read more.</summary>
    public const int MaxSize = 32 << 10;

    /// <summary>None inside the game, whose services have only one player.</summary>
    public IRequestLimits? Limits { get; init; }

    /// <summary>Leaves out ticket and fields, which hold secrets.</summary>
    public override string ToString() => $"{Method} {Path}";

    internal long CountFor(long account) => Limits?.AdmitsAccount(account) == false ? throw Refusal.TooOften() : account;

    internal string Text(string field) => Fields.GetValueOrDefault(field, "");

    internal int Number(string field, int lowest, int highest) =>
        int.TryParse(Text(field), System.Globalization.CultureInfo.InvariantCulture, out var number) && number >= lowest && number <= highest
            ? number
            : throw Refusal.Malformed($"\"{field}\" must be a number from {lowest} to {highest}");
}

/// <summary>Those limits of a host for which the core must first have found out what a request is. Each call uses up a share.</summary>
public interface IRequestLimits
{
    bool AdmitsAccount(long account);

    bool AdmitsNewAccount();
}

/// <summary>An HTTP status and a JSON text; from 400 on, that of a <see cref="BackendError"/>.</summary>
public sealed record ServiceResponse(int Status, string Text);
