using Autofac;

namespace Brannock.Ui;

/// <summary>Short ways for a page of the gallery to open what it shows.</summary>
public static class GalleryScreens
{
    public static T Screen<T>(this ILifetimeScope services) where T : class, IUIScreen => services.Resolve<ScreenManager>().GetScreen<T>();

    public static void OpenTab(this ILifetimeScope services, MenuButtonTypes tab) =>
        services.Resolve<IHomeMenu>().SetButtonSelected(tab);
}
