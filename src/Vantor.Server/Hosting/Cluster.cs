using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Hosting;
using Orleans.Configuration;
using StackExchange.Redis;

namespace Vantor.Server;

/// <summary>Sets up the silo: alone, or among those that it finds in Redis.</summary>
internal static class Cluster
{
    private const string Name = "korvex";

    // No gateway: nothing but silos speaks to a silo.
    private const int NoGateway = 0;

    public static async Task Join(IHostApplicationBuilder builder, ServerOptions options)
    {
        if (options.Redis is null)
        {
            builder.UseOrleans(static silo => silo.UseLocalhostClustering(FreePort(IPAddress.Loopback), NoGateway, serviceId: Name, clusterId: Name));
            return;
        }

        var (redis, ownAddress) = await FindRedis(options.Redis);
        // With its old port, a node that comes back shows at once that its former self is dead.
        var node = options.Node ?? new IPEndPoint(ownAddress, options.Listen.Port == 0 ? FreePort(ownAddress) : options.Listen.Port + 1);
        builder.UseOrleans(silo => silo
            .Configure<ClusterOptions>(static cluster => cluster.ClusterId = cluster.ServiceId = Name)
            .ConfigureEndpoints(node.Address, node.Port, NoGateway)
            .UseRedisClustering(members => members.ConfigurationOptions = redis)
            // The built-in directory loses rooms of healthy nodes when another one dies.
            .UseRedisGrainDirectoryAsDefault(directory => directory.ConfigurationOptions = redis)
            .Configure<ClusterMembershipOptions>(static members =>
            {
                members.ProbeTimeout = TimeSpan.FromSeconds(2);
                // After all nodes have died, the first to start waits for three of these before it does without them.
                members.IAmAliveTablePublishTimeout = TimeSpan.FromSeconds(5);
            }));
    }

    private static async Task<(ConfigurationOptions Redis, IPAddress OwnAddress)> FindRedis(string text)
    {
        try
        {
            var redis = ConfigurationOptions.Parse(text);
            redis.SetDefaultPorts();
            using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
            using var patience = new CancellationTokenSource(redis.ConnectTimeout);
            await socket.ConnectAsync(redis.EndPoints[0], patience.Token);
            await using var trial = await ConnectionMultiplexer.ConnectAsync(redis.Clone());
            var own = (socket.LocalEndPoint as IPEndPoint)?.Address ?? IPAddress.Loopback;
            return (redis, own.IsIPv4MappedToIPv6 ? own.MapToIPv4() : own);
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException or RedisException)
        {
            throw new StartException($"Redis can't be used: {error.Message}");
        }
        catch (ArgumentException)
        {
            throw new StartException("--redis needs a configuration, such as \"redis:6379\".");
        }
    }

    /// <summary>Below the ports of outgoing connections, one of which might take it before the silo does.</summary>
    private static int FreePort(IPAddress address)
    {
        while (true)
        {
            using var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                socket.Bind(new IPEndPoint(address, Random.Shared.Next(20_000, 32_768)));
                return ((IPEndPoint)socket.LocalEndPoint!).Port;
            }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.AddressAlreadyInUse)
            {
                // The next, then.
            }
        }
    }
}
