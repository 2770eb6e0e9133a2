using Autofac;
using Brannock.App;
using Skelmir.SDK.Internal;

namespace Brannock.Content;

/// <summary>The texts. The table that came with the program serves until the host's own is there.</summary>
public sealed class LocalizationInstaller : Module
{
    private const string FILE = "texts/English.json";

    protected override void Load(ContainerBuilder builder)
    {
        // A long file, and the first window waits for it
        var table = Task.Run(static () => SkelmirJson.ReadObject(ContentFiles.ReadText(FILE)));
        builder.Register(c =>
        {
            var texts = new I18NBrannock(c.Resolve<ContentIdentity>());
            texts.Deserialize(null, table.GetAwaiter().GetResult());
            return texts;
        }).AsSelf().As<I18N>().SingleInstance();
    }
}
