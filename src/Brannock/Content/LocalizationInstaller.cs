using Autofac;
using Skelmir.SDK.Internal;

namespace Brannock.Content;

/// <summary>The texts. The table that came with the program serves until the host's own is there.</summary>
public sealed class LocalizationInstaller : Module
{
    private const string FILE = "texts/English.json";

    protected override void Load(ContainerBuilder builder)
    {
        // A long file, and the first window waits for it
        var texts = Task.Run(Read);
        builder.Register(_ => texts.GetAwaiter().GetResult()).AsSelf().As<I18N>().SingleInstance();
    }

    private static I18NBrannock Read()
    {
        var texts = new I18NBrannock();
        texts.Deserialize(null, SkelmirJson.ReadObject(File.ReadAllText(ContentFiles.Need(FILE))));
        return texts;
    }
}
