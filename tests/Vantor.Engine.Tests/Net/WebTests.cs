/*
 * Tests web requests against three kinds of counterpart: routes answered inside the test run, a
 * real listener on the local machine, and an HttpClient whose handler holds requests back.
 * Requests are sent from the test, and their results and callbacks arrive while frames are run, so
 * the tests step frames until IsDone or a callback shows the end. Routed answers are timed in
 * frames, whereas the real ones also need wall-clock waiting.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Vantor.Engine.Tests;

public sealed class WebTests
{
    private const string Origin = "https://stats.example.org";

    /// <summary>Which frame the request ended in, counted from the one it was sent in.</summary>
    private static int FramesUntilDone(TestRun run, WebRequest request, int most = 10_000)
    {
        // Counting starts at 1, so a request finished by the very next frame gives 1. The -1 after
        // the limit matches no expected count.
        for (var frame = 1; frame <= most; frame++)
        {
            run.Frame();
            if (request.IsDone) return frame;
        }
        return -1;
    }

    /// <summary>
    /// The counts follow from 60 frames a second: a delay of 0.1 s gives 6 frames, and the 2 s
    /// limit gives 120 although the answer would take 5 s. Status 0 stands for a network error.
    /// </summary>
    [Theory]
    [InlineData(200, 0, 1, true, false, false)]
    [InlineData(200, 0.1, 6, true, false, false)]
    [InlineData(404, 0, 1, false, true, false)]
    [InlineData(0, 0, 1, false, false, true)]
    [InlineData(200, 5, 120, false, false, true)]   // past the time limit
    public void A_routed_request_ends_once_after_a_fixed_number_of_frames(
        int status, float afterSeconds, int frames, bool isSuccess, bool hasHttpError, bool hasNetworkError)
    {
        using var run = new TestRun();
        run.Web.Route(Origin, call =>
        {
            // The real delay must not shift the frame in which the answer arrives.
            Thread.Sleep(20);   // slower than the frames
            return new WebResponse(status, $"{call.Method} {call.Path} {call.Fields["a b"]} {call.Fields["c"]}") { AfterSeconds = afterSeconds };
        });
        run.Frame();
        var ends = 0;
        var request = WebRequest.Post(Origin + "/api/?c=%3D", new Dictionary<string, string> { ["a b"] = "+&é" });
        request.Timeout = 2;
        request.Send(_ => ends++);
        // Send itself must not finish the request or call back.
        Assert.Equal((false, 0), (request.IsDone, ends));
        Assert.Equal(frames, FramesUntilDone(run, request));
        // Runs past frame 300, when the 5 s answer would be due, to show that a late answer does
        // not end the request again.
        run.Frames(400);
        Assert.Equal(1, ends);
        Assert.Equal((isSuccess, hasHttpError, hasNetworkError), (request.IsSuccess, request.HasHttpError, request.HasNetworkError));
        // Query and form values share Fields and arrive decoded, %3D as "=", while Path leaves out
        // the query.
        if (isSuccess) Assert.Equal("POST /api/ +&é =", request.Text);
    }

    /// <summary>
    /// Two faults are raised in one frame: the route throws, which becomes status 500, and the
    /// callback throws as well. Neither may keep the second request from being answered in that
    /// same frame.
    /// </summary>
    [Fact]
    public void A_service_that_fails_is_an_http_error_and_the_next_call_works()
    {
        using var run = new TestRun();
        run.Web.Route(Origin, call => call.Path == "/bad" ? throw new InvalidOperationException() : new WebResponse(200, "fine"));
        var bad = WebRequest.Get(Origin + "/bad").Send(_ => throw new InvalidOperationException("a handler's own fault"));
        var good = WebRequest.Get(Origin + "/good").Send();
        run.Frame();
        Assert.Equal((500, "fine"), (bad.Status, good.Text));
        run.ExpectError("own fault");
        run.ExpectError("/bad");
    }

    [Fact]
    public void Real_requests_reach_a_server_and_give_up_on_a_silent_one()
    {
        using var server = new HttpListener();
        // The system picks the port, so the test does not depend on a fixed one being free.
        var origin = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(origin);
        server.Start();
        using var run = new TestRun();
        var post = WebRequest.Post(origin + "echo", [new("Value", "a+b=ü")]);
        post.SetHeader("X-Kind", "test");
        post.Send();
        var silent = WebRequest.Get(origin + "silent");
        silent.Timeout = 0.3f;

        // Blocks until the post arrives, so the post has to be sent before this line.
        var context = server.GetContext();
        var body = new StreamReader(context.Request.InputStream).ReadToEnd();
        context.Response.StatusCode = 403;
        context.Response.OutputStream.Write(Encoding.UTF8.GetBytes($"{context.Request.Headers["X-Kind"]} {body}"));
        context.Response.Close();
        // Sent after the sole GetContext call, so nobody takes this request up and it has to run
        // into its time limit.
        silent.Send();
        for (var i = 0; i < 1000 && !(post.IsDone && silent.IsDone); i++)
        {
            run.Frame();
            // Sleeping lets real time pass for the network; 1000 rounds of 5 ms bound the wait to
            // about five seconds or a little more.
            Thread.Sleep(5);
        }
        // The form encoding turns + into %2B, = into %3D and ü into its two UTF-8 bytes. The body
        // stays readable despite the 403.
        Assert.Equal((403, true, "test Value=a%2Bb%3D%C3%BC"), (post.Status, post.HasHttpError, post.Text));
        Assert.True(silent.HasNetworkError);
    }

    [Fact]
    public void An_origin_that_keeps_order_sends_one_request_after_the_other_and_its_headers_to_nobody_else()
    {
        using var run = new TestRun();
        var held = new HeldRequests();
        using var client = new HttpClient(held);
        var origin = run.Web.Origin(Origin);
        (origin.Client, origin.KeepsOrder, origin.Headers["X-Ticket"]) = (client, true, "secret");
        run.Web.Route("https://other.example.org", call => new WebResponse(200, string.Concat(call.Headers.Values)));
        var answers = new List<string>();
        foreach (var url in (string[])[Origin + "/first", Origin + "/second", "https://other.example.org/"]) WebRequest.Get(url).Send(reply => answers.Add(reply.Text));

        // Waits without running frames, so no answer has been handed over yet.
        Assert.True(SpinWait.SpinUntil(() => held.Count > 0, 10_000));
        run.Frames(3);
        // While the first request is held, the second must not reach the handler. The other origin
        // has answered already, and its empty text shows that it got no headers.
        Assert.Equal((1, ""), (held.Count, Assert.Single(answers)));
        // The task stays completed, so the second request passes through without waiting.
        held.Release.SetResult();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            run.Frame();
            return answers.Count == 3;
        }, 10_000));
        Assert.Equal(["", "/first secret", "/second secret"], answers);
    }

    /// <summary>
    /// Counts what reaches it and answers nothing until Release is completed. The count is read and
    /// raised with atomic operations because sending may happen on another thread than the test's.
    /// </summary>
    private sealed class HeldRequests : HttpMessageHandler
    {
        private int _count;

        public int Count => Volatile.Read(ref _count);
        public TaskCompletionSource Release { get; } = new();

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Interlocked.Increment(ref _count);
            await Release.Task;
            // GetValues throws if the header is missing and Single if it has several values, so a
            // good answer proves it was sent exactly once.
            return new HttpResponseMessage { Content = new StringContent($"{request.RequestUri!.AbsolutePath} {request.Headers.GetValues("X-Ticket").Single()}") };
        }
    }

    /// <summary>
    /// Binding to port 0 lets the system choose a free port, which can be read once the listener
    /// has started. Leaving the method releases it for the caller.
    /// </summary>
    private static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
