/*
 * Joins the client's parts into a simulated device that tests drive frame by frame. Web requests
 * of both the SDK and the language filter run on one coroutine runner, so Pump moves both on. Ask
 * starts an operation, pumps until a callback has filled an Outcome, and hands that to the test,
 * which then calls Succeeded or Refused to say which ending it expects.
 */
using Microsoft.Extensions.Time.Testing;
using Skelmir.Http;
using Skelmir.SDK;
using Skelmir.SDK.Controllers;
using Skelmir.SDK.Internal;

namespace Skelmir.Tests.Fixtures;

/// <summary>A device with the game's client on it. Requests end when the test pumps frames.</summary>
internal sealed class TestDevice : ISkelmirHost
{
    private readonly WebRequestCoroutineRunner _runner = new();

    public TestDevice(HttpMessageHandler handler, string deviceId = "device-1", FakeTimeProvider? time = null, string address = "http://backend.localhost")
    {
        DeviceId = deviceId;
        // Set before the factories below, which take it. A caller may pass a clock to share it, as
        // TestServer does with its server.
        Clock = time ?? new FakeTimeProvider();
        var settings = new SkelmirSDKSettings { SheetEndPoint = "http://content.localhost", SheetId = "words" };
        var filter = new LanguageFilterController(this, settings, Defaults.CreateAltWebRequestFactory(handler, Clock), _runner);
        Sdk = new SkelmirSDK(new SkelmirHttp(this, Defaults.CreateWebRequestFactory(handler, Clock), _runner), settings, filter);
        Sdk.Http.BaseUrl = address;
    }

    public SkelmirSDK Sdk { get; }
    public FakeTimeProvider Clock { get; }
    public List<string> Errors { get; } = [];
    public Dictionary<string, int> Preferences { get; } = [];
    public string DeviceId { get; }
    public float Time => 12.5f;

    /// <summary>
    /// A preference that isn't set reads as 0.
    /// </summary>
    public int GetPreference(string key) => Preferences.GetValueOrDefault(key);

    public void LogError(string message) => Errors.Add(message);

    public void Pump() => _runner.Pump();

    public void LeaveScene() => _runner.StopAll();

    /// <summary>Runs frames until the one request in flight has called back.</summary>
    public Outcome<T> Ask<T>(Action<Action<T>, Action<SkelmirError>> operation, TimeSpan frame = default) where T : class
    {
        var outcome = new Outcome<T>();
        operation(response => outcome.Response = response, error => outcome.Refusal = error);
        // A callback must wait for a frame, so an answer from within the call itself fails the
        // test.
        Assert.False(outcome.HasEnded, "The answer came within the call.");
        // The network of the listener's tests is real and may take a while
        var ended = SpinWait.SpinUntil(() =>
        {
            // The default frame is zero and leaves the fake clock where it is. The limit of 30
            // seconds below is real time.
            Clock.Advance(frame);
            Pump();
            return outcome.HasEnded;
        }, TimeSpan.FromSeconds(30));
        Assert.True(ended, "No answer.");
        return outcome;
    }
}

internal sealed class Outcome<T> where T : class
{
    public T? Response { get; set; }
    public SkelmirError? Refusal { get; set; }
    /// <summary>
    /// A null passed to either callback doesn't count as an end, so Ask would wait until its limit.
    /// </summary>
    public bool HasEnded => Response != null || Refusal != null;

    public T Succeeded() => Response ?? throw new InvalidOperationException("Refused: " + Refusal?.Message);

    public string? Refused() => Refusal == null ? throw new InvalidOperationException("Not refused.") : Refusal.Message;
}
