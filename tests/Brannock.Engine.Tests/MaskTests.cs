/*
 * Checks that masks cut what is drawn under them, and what this costs in draw calls. The first
 * test drives a Painter directly, without textures, and measures the area of the quads that it
 * hands out. The second draws whole frames through a Stage and counts draw calls, first for
 * rectangular masks and then for one shaped by letters.
 */
using System.Numerics;

namespace Brannock.Engine.Tests;

public sealed class MaskTests
{
    /// <summary>A white square of 200 pixels under two masks; what is left of it, in square pixels.</summary>
    [Theory]
    [InlineData(0, 0, 100, 0, 0, 100, 0, 10_000)]
    [InlineData(0, 0, 100, 50, 50, 100, 0, 2_500)]
    [InlineData(0, 0, 100, 0, 0, 100, 45, 8_284)]
    [InlineData(0, 0, 100, 0, 0, 300, 45, 10_000)]
    [InlineData(0, 0, 100, 100, 0, 90, 0, 0)]
    [InlineData(80, 0, 100, 0, 0, 300, 30, 7_000)]
    public void Nested_masks_leave_what_lies_inside_both(float x1, float y1, float side1, float x2, float y2, float side2, float angle2, float expected)
    {
        var painter = new Painter(new NoTextures());
        using var stage = new Stage();
        stage.Host.Resize(new(1080, 1920));
        painter.Clear(new(1080, 1920));
        painter.Use(stage.Host.Cameras.Interface, 1);
        painter.PushMask(Square(side1), Matrix3x2.CreateTranslation(x1, y1));
        painter.PushMask(Square(side2), Matrix3x2.CreateRotation(angle2 * MathF.PI / 180) * Matrix3x2.CreateTranslation(x2, y2));
        painter.Fill(Square(200), Matrix3x2.Identity, Microsoft.Xna.Framework.Color.White);
        // In the third case a square of 100 and the same square turned by 45 degrees share a
        // regular octagon with an inner radius of 50: 8 * 50 * 50 * tan(22.5°) = 8,284. In the
        // last, the first mask spans x from 30 to 130 but the white ends at 100, which leaves 70 *
        // 100.
        Assert.Equal(expected, Area(painter), 1f);

        painter.PopMask();
        painter.PopMask();
        painter.Clear(new(1080, 1920));
        painter.Use(stage.Host.Cameras.Interface, 1);
        painter.Fill(Square(200), Matrix3x2.Identity, Microsoft.Xna.Framework.Color.White);
        Assert.Equal(40_000, Area(painter), 1f);
    }

    [Fact]
    public void Rectangles_cost_no_draw_call_and_shapes_put_the_stencil_back()
    {
        using var stage = new Stage(root =>
        {
            for (var i = 0; i < 20; i++)
            {
                var list = Stage.Box(root, "List", 0, i * 30 - 300, 200, 20);
                list.Add<Mask>();
                // Shifted by 5, a quarter of each row sticks out of its list, so every mask really
                // has something to cut.
                Stage.Box(list, "Row", 0, 5, 200, 20).Add<Picture>();
            }
        });
        stage.Host.Painter.Records = true;
        stage.Host.Frame();
        Assert.Equal((20, 1), (stage.Host.Painter.Count, stage.Host.Painter.DrawCalls));

        var word = Stage.Box(stage.Root, "Word", 0, 0, 400, 100);
        word.Add<Label>().Text = "Rain";
        word.Add<Mask>().Shaped = true;
        Stage.Box(word, "Stripe", 0, 0, 400, 20).Add<Picture>();
        // Stands beside the word and not in it, so it must come out whole after the mask has
        // ended.
        Stage.Box(stage.Root, "Last", 0, 0, 400, 20).Add<Picture>();
        stage.Host.Frame();
        // The rest and the word, cut, stripe, mend, what comes after
        Assert.Equal(5, stage.Host.Painter.DrawCalls);
    }

    private static RectF Square(float side) => new(-side / 2, -side / 2, side, side);

    private static float Area(Painter painter)
    {
        // Shoelace formula over the four edges of each quad. The sign depends on the winding and
        // is dropped only at the end, so the quads must all wind the same way; otherwise they
        // would cancel each other out.
        var area = 0f;
        for (var b = 0; b < painter.Batches.Count; b++)
        {
            var corners = painter.Batches[b].Corners;
            for (var i = 0; i < corners.Length; i += 4)
                for (var k = 0; k < 4; k++)
                {
                    var (from, to) = (corners[i + k].Position, corners[i + (k + 1) % 4].Position);
                    area += (from.X * to.Y - from.Y * to.X) / 2;
                }
        }
        return MathF.Abs(area);
    }
}
