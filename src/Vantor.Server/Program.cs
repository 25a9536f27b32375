using System.Runtime.InteropServices;
using Vantor.Server;

try
{
    var options = ServerOptions.Parse(args);
    if (options.WantsHelp)
    {
        Console.WriteLine(ServerOptions.Help);
        return 0;
    }

    // The first signal lets the battles end, the second doesn't wait for them.
    var stop = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
    using var hurry = new CancellationTokenSource();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    // After "nohup" the system goes on ignoring it.
    using var hangup = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Stop);

    await using var node = await Node.Start(options);
    Console.WriteLine($"--server {node.Address}");
    if (options.CertificateFile is not null)
    {
        Console.Error.WriteLine("If the players' systems trust the certificate's issuer, hand that line out only up to the #:"
            + " with the fingerprint, a renewed certificate makes everybody a new player.");
    }
    await stop.Task;
    await node.Stop(hurry.Token);
    return 0;

    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        // A terminal that is closed sends SIGHUP twice.
        if (!stop.TrySetResult() && signal.Signal != PosixSignal.SIGHUP) hurry.Cancel();
    }
}
catch (StartException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
