/*
 * Carries a failed request out of any depth of service code as an exception: the factories pair a
 * status with an error code and a message, and ServiceCore.Handle catches it and answers with
 * ToResponse.
 */
namespace Vantor.Services;

/// <summary>Ends a request with an error for the client, and undoes what its transaction has done.</summary>
internal sealed class Refusal(int status, BackendErrorCode code, string message) : Exception(message)
{
    public static Refusal Malformed(string message) => new(400, BackendErrorCode.Malformed, message);

    public static Refusal NotLoggedIn() => new(401, BackendErrorCode.NotLoggedIn, BackendError.NotLoggedIn.Message);

    public static Refusal WrongCredentials() => new(403, BackendErrorCode.WrongCredentials, "no account has these credentials");

    public static Refusal Taken(string what) => new(409, BackendErrorCode.Taken, $"{what} belongs to another player");

    public static Refusal TooOften() => new(429, BackendErrorCode.TooOften, BackendError.TooOften.Message);

    public static Refusal NotAvailable() => new(404, BackendErrorCode.NotAvailable, "not available");

    /// <summary>
    /// The message reaches the client word for word, so it must suit a player's eyes.
    /// </summary>
    public ServiceResponse ToResponse() => new(status, Wire.Write(new BackendError(code, Message)));
}
