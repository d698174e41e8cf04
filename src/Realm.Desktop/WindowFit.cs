using System.Drawing;

namespace Realm.Desktop;

/// <summary>Where a window opens: never larger than its monitor, and with its title bar in reach.</summary>
static class WindowFit
{
    public static readonly (int Width, int Height) Smallest = (640, 360), Reference = (1440, 810);

    /// <summary>The share of a monitor that a first window may take; the rest is for title bar and task bar.</summary>
    const float WidthShare = 0.94f, HeightShare = 0.88f;

    /// <summary>So much of a window's top must show to grasp it.</summary>
    const int GripWidth = 120, GripHeight = 60;

    /// <param name="monitors">The one that a new window belongs on comes first.</param>
    /// <param name="density">Pixels for one unit of the reference size.</param>
    /// <param name="size">What the player asks for; it comes before what is remembered.</param>
    public static WindowPlace Place(Rectangle[] monitors, float density, (int Width, int Height)? size, WindowPlace? remembered)
    {
        monitors = Array.FindAll(monitors, monitor => monitor is { Width: > 0, Height: > 0 });
        var first = monitors is [var one, ..] ? one : new Rectangle(0, 0, Reference.Width, Reference.Height);
        if (size is { } wish) return Centred(default, wish.Width, wish.Height, first);
        if (remembered is not { Width: > 0, Height: > 0 } place)
        {
            float room = Math.Min(first.Width * WidthShare / Reference.Width, first.Height * HeightShare / Reference.Height);
            float scale = Math.Min(density, room);
            return Centred(default, (int)(Reference.Width * scale), (int)(Reference.Height * scale), first);
        }
        place = place with { Width = Math.Max(place.Width, Smallest.Width), Height = Math.Max(place.Height, Smallest.Height) };
        // Its monitor may be gone since, or have become smaller.
        bool stays = Array.Exists(monitors,
            monitor => place.Width <= monitor.Width && place.Height <= monitor.Height && CanBeGrasped(place, monitor));
        return stays ? place : Centred(place, place.Width, place.Height, first);
    }

    static WindowPlace Centred(WindowPlace place, int width, int height, Rectangle monitor)
    {
        (width, height) = (Math.Min(width, monitor.Width), Math.Min(height, monitor.Height));
        var (x, y) = (monitor.X + (monitor.Width - width) / 2, monitor.Y + (monitor.Height - height) / 2);
        return place with { X = x, Y = y, Width = width, Height = height };
    }

    static bool CanBeGrasped(WindowPlace place, Rectangle monitor) =>
        Math.Min((long)place.X + place.Width, monitor.Right) - Math.Max(place.X, monitor.X) >= GripWidth
        && place.Y >= monitor.Y && place.Y < monitor.Bottom - GripHeight;
}
