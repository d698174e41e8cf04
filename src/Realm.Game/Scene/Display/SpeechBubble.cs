namespace Realm.Game.Scene.Display;

static class SpeechBubble
{
    const int PadX = 14, PadY = 9, LeastWidth = 56, TipHeight = 12;

    /// <summary>Makes a bubble as large as its words, and lets its tip end at a height.</summary>
    public static void Fit(UILabel? words, UISprite? ground, float bottom)
    {
        if (!words.Alive() || !ground.Alive()) return;
        var size = words.printedSize;
        (ground.width, ground.height) = (Math.Max(LeastWidth, (int)size.X + 2 * PadX), (int)size.Y + 2 * PadY);
        words.Owner.LocalPosition = ground.Owner.LocalPosition = new(0, bottom + TipHeight + ground.height / 2f, 0);
        ground.Owner.Parent?.Find("tip")?.LocalPosition = new(0, bottom + TipHeight - 4, 0);
    }
}
