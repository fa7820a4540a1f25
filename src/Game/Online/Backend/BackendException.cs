namespace Vornhollow.Game;

/// <summary>The backend has refused a call or could not be reached.</summary>
public sealed class BackendException(BackendError error, string message) : Exception(message)
{
    public BackendError Error => error;

    /// <summary>With <see cref="BackendError.NeedsNewerVersion"/>: of the game; empty where it is not known.</summary>
    public string NeededVersion { get; init; } = "";
}

/// <summary>The backend's own numbers for what went wrong.</summary>
public enum BackendError
{
    /// <summary>Only the stand-in's: a newer version of the game has changed its file.</summary>
    NeedsNewerVersion = -2,

    /// <summary>Only the stand-in's, whose accounts lie on the player's own disk.</summary>
    DiskFull = -1,
    Success = 0,
    ConnectionError = 2,
    InvalidParams = 1000,
    AccountNotFound = 1001,
    AccountBanned = 1002,
    InvalidEmailAddress = 1005,
    EmailAddressNotAvailable = 1006,
    InvalidPassword = 1008,
    AccountAlreadyLinked = 1011,
    NameNotAvailable = 1058,
    NotAuthenticated = 1074,
    NotAuthorized = 1089,
    ServiceUnavailable = 1123,
    InvalidEmailOrPassword = 1142,
    GroupNameNotAvailable = 1368,
    GroupNotFound = 1371,
}
