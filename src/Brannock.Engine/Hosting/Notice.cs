using System.Runtime.InteropServices;

namespace Brannock.Engine;

/// <summary>What the window library tells: its kind, and the fields that some kinds have.</summary>
[StructLayout(LayoutKind.Explicit, Size = 64)]
internal struct Notice
{
    public const uint Quit = 0x100, WindowChange = 0x200, KeyDown = 0x300, MouseDown = 0x401, MouseUp = 0x402;
    public const byte Closed = 14;

    [FieldOffset(0)] public uint Type;
    [FieldOffset(8)] public uint Window;
    [FieldOffset(12)] public byte Change;
    [FieldOffset(12)] public uint Device;
    [FieldOffset(16)] public byte Button;
    [FieldOffset(20)] public int Key;
    [FieldOffset(20)] public int X;
    [FieldOffset(24)] public int Y;
}
