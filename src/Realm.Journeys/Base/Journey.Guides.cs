namespace Realm.Journeys;

// Being shown the tutorial. Heroes see none before the order "guides on", unless the journey plays from the beginning.
public abstract partial class Journey
{
    const double MaskCloses = 0.8;

    /// <summary>What a step of a guide points at, while it waits for the player.</summary>
    protected static UIHand? Guided => GuideView.Instance is { isInited: true } view && view.GetGuideItemTf() is { } item
        && !GuideScriptManager.Instance.BlocksInput ? new(item) : null;

    /// <summary>Waits for the step that says these words, and takes its picture.</summary>
    protected void GuideSays(string words)
    {
        Until(() => GuideView.Instance is { IsOpened: true, gameObject: { } overlay } && new UIHand(overlay)["npcTalk"].Says(words),
            $"a guide says \"{words}\"");
        Wait(MaskCloses);
        Picture(words);
    }

    /// <summary>Does what the step asks for, if one is waiting.</summary>
    protected void ObeyGuide()
    {
        if (Guided is not { } asked)
        {
            Frames(1);
            return;
        }
        if (GuideModel.Instance.TeachesSteering)
        {
            HoldKeys(GuideModel.Instance.CurGuideId == GuideModel.GUIDE_CLIMB ? Key.W : Key.D);
            Frames(Settling);
            HoldKeys();
            return;
        }
        Wait(MaskCloses);
        if (Guided?.Window == asked.Window) asked.Tap();
    }
}
