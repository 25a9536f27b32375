/*
 * Checks what EventRules reports about calls that send or listen to events. Each test compiles
 * small sources through Snippet, runs the analyzer on them and compares ids or the message. KV010
 * stands for a payload type that differs from the event's mark, KV011 for an event name without a
 * mark.
 */
using System.Globalization;

namespace Vantor.Analyzers.Tests;

public class EventRulesTests
{
    /// <summary>
    /// The calls inside Relay fit their marks and report nothing themselves; otherwise their ids
    /// would turn up in each expected text.
    /// </summary>
    private const string Events = """
        public class Hit;
        public class HeadHit : Hit;
        public static class Names
        {
            [Payload<float>] public const string Score = "Score";
            [Payload<Hit>] public const string Hit = "Hit";
            public const string Unmarked = "Unmarked";
        }
        public class Relay
        {
            public void Listen<T>([EventName] string name, Action<T> handler) => Bus.Listen(name, handler);
            public void SendHit([Payload<Hit>] string name) => Bus.Send(name, new Hit());
        }
        """;

    /// <summary>
    /// The type must match exactly: 1 is an int and fails for Score even though it converts to
    /// float, and a HeadHit fails for Hit. Send&lt;float&gt; with 1 passes because the type
    /// argument counts. Each branch of a conditional or switch is judged alone: with 1f, Names.Hit
    /// gives KV010, Names.Score nothing and Names.Unmarked KV011. The plain parameter "authored" is
    /// not reported.
    /// </summary>
    [Theory]
    [InlineData("Bus.Send(Names.Score, 1f)", "")]
    [InlineData("Bus.Send<float>(Names.Score, 1)", "")]
    [InlineData("Bus.Send(Names.Hit, (Hit?)null)", "")]
    [InlineData("Bus.Send(authored, 1)", "")]
    [InlineData("Bus.Send(Names.Score, 1)", "KV010")]
    [InlineData("Bus.Send(payload: 1, name: Names.Score)", "KV010")]
    [InlineData("Bus.Send(Names.Hit, new HeadHit())", "KV010")]
    [InlineData("Bus.Listen<object>(Names.Hit, _ => { })", "KV010")]
    [InlineData("Bus.Listen(Names.Score, owner, (int _) => { })", "KV010")]
    [InlineData("Bus.Unlisten<int>(Names.Score, _ => { })", "KV010")]
    [InlineData("Bus.Send(owner.IsAlive() ? Names.Score : Names.Hit, 1f)", "KV010")]
    [InlineData("Bus.Send(authored.Length switch { 0 => Names.Hit, 1 => Names.Score, _ => Names.Unmarked }, 1f)", "KV010 KV011")]
    [InlineData("new Relay().Listen<Hit>(Names.Hit, _ => { })", "")]
    [InlineData("new Relay().Listen<int>(Names.Hit, _ => { })", "KV010")]
    [InlineData("new Relay().SendHit(Names.Hit)", "")]
    [InlineData("new Relay().SendHit(Names.Score)", "KV010")]
    [InlineData("Bus.Send(marked, 1)", "KV010")]
    [InlineData("Bus.Send(\"Score\", 1f)", "KV011")]
    [InlineData("Bus.Send(Names.Unmarked, 1)", "KV011")]
    public async Task A_call_must_fit_the_payload_of_its_event(string call, string expected)
    {
        var snippet = new Snippet().With(Events).With($$"""
            class User { void Use(Component owner, string authored, [Payload<Hit>] string marked) => {{call}}; }
            """);
        Assert.Equal(expected, await snippet.Ids<EventRules>());
    }

    [Fact]
    public async Task Marks_hold_in_other_assemblies_and_the_message_names_both_types()
    {
        // Referencing compiles the events into an assembly of their own, so the analyzer has to
        // find the marks in metadata instead of source.
        var content = new Snippet("Vantor.Content").Referencing(new Snippet().With(Events))
            .With("class User { void Use() => Bus.Send(Names.Score, 1); }");

        var found = Assert.Single(await content.Check<EventRules>());
        Assert.StartsWith("'Names.Score' carries float, not int", found.GetMessage(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }
}
