/*
 * Completes three chapters through Claim, then uses the skills on buttons 5 and 6 in the field.
 * Afterwards it exchanges them in the settings, and the name on button 5 after a new sign-in shows
 * that the exchange was kept.
 */
namespace Realm.Journeys.Guides;

/// <summary>Two chapters teach a skill. Each comes to a button of its own and works; the skill window exchanges them.</summary>
public sealed class UseChapterSkills : Skills.SkillJourney
{
    const int Targets = 6;
    const string Buttons = "skillbtns/container/jineng/btn_jineng";

    protected override void Play()
    {
        Begin(level: 50, map: Maps.Sunmeadow);
        for (int chapter = 1; chapter <= 3; chapter++) Claim(chapter);
        WalkTo(4.5f, 1);
        Order("hp 100");
        // Life is lowered first so that healing can show. With a full life of 5000, more than 1000
        // must come back within eight seconds.
        ulong hurt = Me.CurHp;
        Screen.Tap(Buttons + 5);
        Until(() => Me.CurHp > hurt + Me.Hp / 5, "the lamplight heals", seconds: 8);
        Screen.Tap(Buttons + 6);
        Until(() => Ready(6) == null, "the stone's fire cools down", seconds: 3);
        Wait(0.5);
        Picture("both skills are used");

        OpenSkills().Tap("menu/tog_skillSetting");
        var slots = Opened<RoleSkillSettingView>();
        See("Chapter skills", slots);
        Picture("they have their own slots");
        slots.Tap("right/joy/skill_5");
        slots.Tap("right/joy/skill_6");
        Close<SkillMainView>();
        SignInAnew();
        Expect(() => Screen.Text(Buttons + "5/icon/name"), "Heartstone");
    }

    /// <summary>
    /// Must be called for the chapters in order from 1, since the VIP level expected at the end
    /// equals the chapter's number.
    /// </summary>
    void Claim(int chapter)
    {
        Order("chapter");
        var window = Open<ChapterView>("btn_vip");
        for (int claimed = 1; claimed <= Targets; claimed++)
        {
            window.Tap("go/task/scrollview/grid/0/btn");
            Expect(() => window.Text("go/slider/value"), $"{claimed}/{Targets}");
        }
        window.Button("Complete the chapter").Tap();
        See($"You are now VIP {chapter}", window);
        Picture($"chapter {chapter} is complete");
        window.Tap("mask");
        // Escape is pressed until no view is left; the pause before each look lets a view that
        // follows another come up first.
        for (Wait(1); ViewManager.Topmost() != null; Wait(1)) Press(Key.Escape);
    }
}
