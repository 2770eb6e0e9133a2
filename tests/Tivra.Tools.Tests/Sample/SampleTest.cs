/*
 * Gives the tests of the sample page their shortcuts. Open starts the tool; Resolve, Amount and
 * Give then reach the services of the page in the running scene, so Open has to come first.
 */
namespace Tivra.Tools.Tests;

public abstract class SampleTest : ToolTest
{
    protected const string Body = "GenericDialog//BodyText", Close = "GenericDialog//CloseButton";

    protected void Open(string page, double secondsLater = 0) => Start(SamplePage.Tool, page, secondsLater);

    protected T Resolve<T>() => The<SamplePage>().services.Resolve<T>();
    protected double Amount(string currencyId) => Resolve<ICurrencyManager>().GetCurrencyAmount(currencyId);

    protected void Give(string currencyId, double amount)
    {
        Resolve<ICurrencyManager>().AddCurrencyAmount(currencyId, amount);
        Settle();
    }

    /// <summary>
    /// Looks again after each tap, since closing one dialog can bring up the next.
    /// </summary>
    protected void CloseDialogs()
    {
        while (Shows(Close)) Tap(Close);
    }

    /// <summary>One farm that pays 10 coins a second by itself, and no coins left.</summary>
    protected void AutomateFarm()
    {
        Give("farmer", 1);
        Give("coins", 25);
        Tap("farm//BuyButton", "farm//AutomateButton");
    }
}
