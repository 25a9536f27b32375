/*
 * Covers how a player signs in: the policy that has to be accepted first, repeated attempts, the
 * ways to reach the same account, and where the secret may go. The settings of PlayFabAuthService
 * are static, so a test sets them before it calls Authenticate, and then lets frames pass until
 * the answer is in. The calls recorded by the OnlineRun show what was really sent.
 */
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Services;

namespace Vantor.Content.Tests;

public sealed class LoginTests : IDisposable
{
    private readonly OnlineRun _run = new();

    public void Dispose() => _run.Dispose();

    [Fact]
    public void Only_an_accepted_policy_signs_in_and_only_once()
    {
        // The refusal sends nothing, the first acceptance logs in, and the second leaves the
        // number of logins at one.
        foreach (var isAccepted in (bool[])[false, true, true])
        {
            Bus.Send(EventNames.ON_POLICY_REQUEST, isAccepted);
            _run.Frames(10);
            Assert.Equal((isAccepted, isAccepted ? 1 : 0), (PlayFabAuthService.IsLoggedIn, _run.Calls.Count(call => call.Path == ServicePaths.DeviceLogin)));
        }
    }

    [Fact]
    public void An_answer_without_a_profile_is_tried_three_times_and_blocks_nothing()
    {
        var errors = 0;
        PlayFabAuthService.OnLoginError += _ => errors++;
        // Asks for the currency alone, so the answers are valid but lack the profile that the
        // login needs.
        PlayFabAuthService.InfoRequestParams = PayloadParts.Currency;
        PlayFabAuthService.Authenticate(AuthenticationType.Silent);
        _run.Seconds(10);
        // Three attempts lead to a single error for the listener, not one for each.
        Assert.Equal((3, 1), (_run.Calls.Count, errors));
        _run.ExpectError("no profile");

        // Neither of these may leave the service waiting, or the login after them would not get
        // through.
        PlayFabAuthService.Authenticate(AuthenticationType.None);
        PlayFabAuthService.Authenticate(AuthenticationType.EmailAndPassword);
        _run.SignIn();
    }

    [Fact]
    public void A_registered_address_and_the_remembered_id_lead_to_the_same_account()
    {
        (PlayFabAuthService.Email, PlayFabAuthService.Password, PlayFabAuthService.RememberMe) = ("me@example.org", "correct horse", true);
        var players = new List<string>();
        PlayFabAuthService.OnLoginSuccess += login => players.Add(login.PlayerId);
        PlayFabAuthService.Authenticate(AuthenticationType.RegisterPlayFabAccount);
        _run.Frames(10);
        var id = PlayFabAuthService.RememberMeId;
        Assert.DoesNotContain(id, Preferences.GetText(PlayFabAuthService.PLAYFAB_REMEMBER_ME_ID_KEY), StringComparison.Ordinal);

        foreach (var remembers in (bool[])[true, false])
        {
            PlayFabAuthService.RememberMe = remembers;
            PlayFabAuthService.Authenticate();
            _run.Frames(10);
            // With RememberMe the stored id is enough to log in. Without it the address and
            // password are used.
            Assert.Single(_run.Calls, call => call.Path == (remembers ? ServicePaths.CustomIdLogin : ServicePaths.EmailLogin));
        }
        Assert.Equal([players[0], players[0], players[0]], players);

        // An id stored in the clear is still read correctly, and afterwards the preference no
        // longer holds it as plain text.
        Preferences.SetText(PlayFabAuthService.PLAYFAB_REMEMBER_ME_ID_KEY, id);
        Assert.Equal(id, PlayFabAuthService.RememberMeId);
        Assert.NotEqual(id, Preferences.GetText(PlayFabAuthService.PLAYFAB_REMEMBER_ME_ID_KEY));
    }

    [Fact]
    public void Secrets_go_to_their_own_service_only_and_never_in_the_clear()
    {
        _run.SignIn();
        var elsewhere = new List<WebCall>();
        foreach (var address in (string[])["https://other.example", "http://other.example"])
        {
            _run.Web.Route(address, call =>
            {
                elsewhere.Add(call);
                return WebResponse.Unreachable("Gone");
            });
            DeviceSecret.Realm = Configuration.Current.ServiceAddress = address;
            PlayFabAuthService.Authenticate();
            _run.Frames(3);
        }

        _run.ExpectError("https");
        // Single proves that only the https address was called. The secret sent there differs from
        // the first one because it depends on the realm.
        Assert.NotEqual(_run.Calls[0].Fields["secret"], Assert.Single(elsewhere).Fields["secret"]);
        // The headers are empty, so nothing from the login at the first service is passed on to
        // another address.
        Assert.Empty(elsewhere[0].Headers);
    }
}
