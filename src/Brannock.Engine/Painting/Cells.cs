/*
 * Turns a box into a mask with one row per vector element and one bit per column, so that overlap
 * tests and unions are single bit operations.
 */
using System.Runtime.Intrinsics;

namespace Brannock.Engine;

/// <summary>Which of 16 x 16 fields of the window something touches: a quick answer to "can these two overlap?".</summary>
public readonly record struct Cells(Vector256<ushort> Rows)
{
    private const int Side = 16;
    private static readonly Vector256<ushort> s_numbers = Vector256.Create((ushort)0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15);

    public static Cells Of(in RectF box, Vector2 screen)
    {
        var (left, right) = (Field(box.X / screen.X), Field(box.Right / screen.X));
        var (low, high) = (Field(box.Y / screen.Y), Field(box.Top / screen.Y));
        // Sets the bits from left to right inclusive: 3 to 5 gives 64 - 8 = 56, bits 3, 4 and 5.
        var columns = (ushort)((2u << right) - (1u << left));
        return new(Vector256.GreaterThanOrEqual(s_numbers, Vector256.Create((ushort)low))
            & Vector256.LessThanOrEqual(s_numbers, Vector256.Create((ushort)high))
            & Vector256.Create(columns));
    }

    public bool Touch(in Cells other) => (Rows & other.Rows) != Vector256<ushort>.Zero;

    public Cells With(in Cells other) => new(Rows | other.Rows);

    /// <summary>
    /// What lies outside counts for the nearest edge field, so an overlap is never missed.
    /// </summary>
    private static int Field(float share) => Math.Clamp((int)(share * Side), 0, Side - 1);
}
