using Brannock.App;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Saves;

public sealed class HeldFileTests
{
    /// <summary>As a virus scanner or a backup does. Only Windows refuses to replace the file then.</summary>
    [Fact]
    public void A_record_that_another_program_holds_for_a_moment_is_saved_all_the_same()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.WaitForDisk();
        var (draft, held) = (Path.Combine(house.SaveFolder, "hard_currency.json.new"), house.Hold(TivraExtensions.HARD_CURRENCY_ID));
        bool? isStored = null;
        var holder = new Thread(() =>
        {
            // Not before the game wants to replace it, however slow the machine is
            SpinWait.SpinUntil(() => File.Exists(draft) || isStored is not null, TimeSpan.FromSeconds(10));
            Thread.Sleep(20);
            held.Dispose();
        });
        holder.Start();
        house.Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID, 1);
        house.Get<ISerializer>().Flush(stored => isStored = stored);
        house.RunUntil(() => isStored is not null);
        holder.Join();
        Assert.True(isStored);
    }
}
