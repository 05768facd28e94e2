/*
 * Checks the first window's size: two thirds of a large screen, at most nine tenths of a small
 * one, in 16:9 and rounded down.
 */
using SkilletStorm.Desktop;

namespace SkilletStorm.Tests.Window;

public class WindowSizeTests
{
    [Theory]
    [InlineData(1024, 600, 921, 518)]
    [InlineData(1366, 768, 1228, 691)]
    [InlineData(1920, 1080, 1280, 720)]
    [InlineData(3840, 2160, 2560, 1440)]
    public void The_first_window_lies_within_its_screen(int width, int height, int ownWidth, int ownHeight) =>
        Assert.Equal((ownWidth, ownHeight), GameWindow.SizeOn(width, height));
}
