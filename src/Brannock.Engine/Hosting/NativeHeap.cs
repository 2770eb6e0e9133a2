using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>The C library's allocator, from which a software driver takes the memory of its textures.</summary>
internal static unsafe class NativeHeap
{
    private const int MapThreshold = -3, LargeBlock = 256 * 1024;

    /// <summary>Makes each freed large block go back to the system. On Linux each thread would keep those that it used.</summary>
    public static void ReturnLargeBlocks()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var set))
            ((delegate* unmanaged<int, int, int>)set)(MapThreshold, LargeBlock);
    }
}
