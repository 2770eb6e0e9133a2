/*
 * Checks that preferences keep values as text and give them back in their own type, and that a
 * persistable object writes only its marked members. Open puts a PrefsManager on top of a dummy
 * serializer, which the test object holds. The last test uses a real container with the engine and
 * persistence modules instead, because it needs objects that are ready to serialize.
 */
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Newtonsoft.Json;
using Tivra;

namespace Brannock.Tests.App;

public sealed class PreferencesTests
{
    private readonly DummySerializer _saves = new();

    private PrefsManager Open()
    {
        var container = new DependencyContainer();
        container.Bind<ISerializer>(_saves);
        container.Bind<ITimerService>(new TestTimerService());
        return new PrefsManager(_saves, container);
    }

    /// <summary>
    /// 0.1 + 0.2 and 1.10 would lose digits or a trailing zero if the text were rounded or tidied.
    /// </summary>
    public static TheoryData<object, string> Values => new()
    {
        { "text", "text" }, { true, "1" }, { false, "0" }, { 0.1f, "0.1" }, { -7, "-7" }, { 0.1 + 0.2, "0.30000000000000004" },
        { long.MaxValue, "9223372036854775807" }, { 1.10m, "1.10" },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void A_value_is_kept_as_text_and_comes_back(object value, string text)
    {
        var prefs = Open();
        // The values arrive as object, so Check is closed over the runtime type; with object as T,
        // the default would be null and no conversion would be tested.
        typeof(PreferencesTests).GetMethod(nameof(Check), System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Static)!
            .MakeGenericMethod(value.GetType()).Invoke(null, [prefs, value]);
        Assert.Equal(text, prefs.Get("key"));
    }

    private static void Check<T>(PrefsManager prefs, T value)
    {
        Assert.Equal(default, prefs.Get("key", default(T)));
        prefs.Set("key", value);
        Assert.Equal(value, prefs.Get("key", default(T)));
    }

    [Fact]
    public void What_does_not_fit_gives_the_default()
    {
        var prefs = Open();
        prefs.Set("word", "abc");
        prefs.Set("date", DateTime.UnixEpoch);
        // Text that can't be read as a number gives the caller's default, and a type that isn't
        // supported isn't stored at all.
        Assert.Equal(5, prefs.Get("word", 5));
        Assert.False(prefs.Has("date"));
        Assert.True(prefs.Delete("word"));
        Assert.False(prefs.Delete("word"));
    }

    private sealed class Notes : BasePersistable<Notes>
    {
        [JsonProperty] private int m_count;
        public int Unmarked { get; set; } = 9;

        public int Count { get => m_count; set => m_count = value; }
    }

    [Fact]
    public void An_object_is_kept_by_its_marked_members()
    {
        var builder = new ContainerBuilder();
        builder.RegisterModule(new EngineModule());
        builder.RegisterModule<PersistenceModuleInstaller>();
        builder.RegisterType<Notes>();
        using var services = builder.Build();
        // Two separate instances, so the count can get from one to the other only through the
        // JSON.
        var (written, read) = (services.Resolve<Notes>(), services.Resolve<Notes>());
        written.Count = 3;

        Assert.Equal("""{"m_count":3}""", written.AsJson);
        read.Populate(written.AsJson);
        Assert.Equal(3, read.Count);
    }
}
