using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Text.Json;
using Microsoft.Extensions.Configuration;

namespace Vantor.Server;

/// <summary>The files that a server's owner may edit or replace. One that is missing is made, and none is ever written over.</summary>
internal sealed class ServerFolder
{
    private readonly string _path;

    public ServerFolder(string path)
    {
        _path = Path.GetFullPath(path);
        _ = Using(_path, static folder => OperatingSystem.IsWindows()
            ? Directory.CreateDirectory(folder)
            : Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute));
    }

    public string DatabaseFile => Path.Combine(_path, "services.db");

    /// <summary>The game's own settings file, for the pass phrase under which it posts results.</summary>
    public static IConfiguration ReadGameSettings() =>
        Using(Path.Combine(AppContext.BaseDirectory, "korvex.json"), static file => new ConfigurationBuilder().AddJsonFile(file).Build());

    /// <summary>The path of the database. SQLite would make a new one readable for all; its log takes the rights of the file.</summary>
    public string PrepareDatabase() => Using(DatabaseFile, static file =>
    {
        if (!File.Exists(file)) Create(file, "");
        return file;
    });

    public Economy ReadEconomy() => Read("title.json", static () => new Economy().ToJson(), Economy.Parse);

    public Limits ReadLimits() => Read("limits.json", static () => new Limits().ToJson(), Limits.Parse);

    /// <summary>The server's certificate with its key, then its issuers.</summary>
    public X509Certificate2Collection ReadCertificates(string? ownersFile) => ownersFile is null
        ? Read("certificate.pem", MakeCertificate, ParseCertificates)
        : Using(ownersFile, static file => ParseCertificates(File.ReadAllText(file)));

    private static string MakeCertificate()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // It is known by its fingerprint, and so are the players' accounts: it must never run out.
        using var certificate = new CertificateRequest("CN=Korvex server", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(100));
        return $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}";
    }

    private static X509Certificate2Collection ParseCertificates(string text)
    {
        X509Certificate2Collection chain = [];
        chain.ImportFromPem(text);
        var own = X509Certificate2.CreateFromPem(text, text);
        // Windows serves only with a key that has been through its store.
        chain[0] = OperatingSystem.IsWindows() ? X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pkcs12), null) : own;
        return chain;
    }

    private T Read<T>(string name, Func<string> makeText, Func<string, T> parse) => Using(Path.Combine(_path, name), file =>
    {
        if (!File.Exists(file)) Create(file, makeText() + "\n");
        return parse(File.ReadAllText(file));
    });

    /// <summary>Whole or not at all, and for its owner alone.</summary>
    private static void Create(string file, string text)
    {
        var unfinished = $"{file}.{Guid.NewGuid():N}.tmp";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var stream = new FileStream(unfinished, options))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        try
        {
            File.Move(unfinished, file, overwrite: false);
        }
        catch (IOException) when (File.Exists(file))
        {
            // Another node on this folder was quicker.
            File.Delete(unfinished);
        }
    }

    private static T Using<T>(string path, Func<string, T> use)
    {
        try
        {
            return use(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or FormatException or JsonException
            or CryptographicException or ArgumentException)
        {
            throw new StartException($"{path}: {error.Message}");
        }
    }
}
