/*
 * Looks up clock_gettime once, when the class initialises, and calls it through a function pointer
 * for each reading; where the lookup or a call fails, Stopwatch answers instead. The two count
 * from different starting points, so only the difference between two readings is useful.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>The processor time of the calling thread, which other programs don't lengthen. Outside Linux, the time that passes.</summary>
public static unsafe class ThreadClock
{
    private const int OwnThread = 3;
    private static readonly delegate* unmanaged<int, nint*, int> s_read = (delegate* unmanaged<int, nint*, int>)Find();

    public static double Milliseconds
    {
        get
        {
            var secondsAndNanoseconds = stackalloc nint[2];
            if (s_read is null || s_read(OwnThread, secondsAndNanoseconds) != 0)
                return Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency;
            // 2 seconds and 500,000,000 nanoseconds give 2000 + 500 = 2500.
            return secondsAndNanoseconds[0] * 1e3 + secondsAndNanoseconds[1] / 1e6;
        }
    }

    private static nint Find() =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "clock_gettime", out var read) ? read : 0;
}
