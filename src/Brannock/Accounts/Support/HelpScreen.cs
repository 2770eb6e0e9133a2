using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <param name="Fields">What a help desk would get.</param>
public sealed record HelpScreenController(IReadOnlyDictionary<string, string?> Fields) : IScreenController;

/// <summary>Questions and answers, and the ways to a support where the settings name one.</summary>
public sealed class HelpScreen : UIScreen<HelpScreenController>
{
    private TextPage m_page = null!;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private Device m_device = null!;

    protected override void OnBeforeShow()
    {
        var lines = Controller.Fields.Select(field => m_i18N.Get($"screen.help.field.{field.Key.ToSnakeCase()}", field.Value ?? ""));
        m_page.Fill("screen.help", m_device.Folder, string.Join('\n', lines));
    }
}

public sealed class CreditsScreen : UIScreen<IScreenController>
{
    private TextPage m_page = null!;

    protected override void OnBeforeShow() => m_page.Fill("screen.credits");
}
