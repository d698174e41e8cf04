using Realm.Game.Modules.Arena;

namespace Realm.Journeys.Guides;

/// <summary>Each script of the tutorial finds all that it points at, comes to its end, and leaves the game to the player.</summary>
public sealed class EveryGuide : Journey
{
    const int WithArmour = 1002, WithTonic = 1101, Chase = 1304;
    /// <summary>It needs the end of a dungeon, and is played by <see cref="Dungeons.FreeTraining"/>.</summary>
    const int AfterFreeTraining = 327;
    /// <summary>It needs the fight for a boss, and is played by <see cref="Bosses.DareTheDark"/>.</summary>
    const int AtDarkBoss = 329;
    const uint Armour = 101100102, JobStep = 100000, Tonic = 1101;
    const double LongestGuide = 60;

    protected override void Play()
    {
        Begin(level: 12, map: Maps.Sunmeadow);
        Order("guides on");
        var guides = GuideScriptManager.Instance;
        Require(guides.scriptDict.Count > 0, "no script is loaded");
        foreach (var (id, script) in guides.scriptDict)
        {
            if (id is AfterFreeTraining or AtDarkBoss) continue;
            // A quest that the tracker lists, and that nobody runs after for long.
            Order("quest 100112");
            if (id == WithArmour) Give(Armour + (Me.job - 1u) * JobStep);
            if (id == WithTonic) Give(Tonic);
            GuideScriptManager.StoryTriggerGuide(id);
            Until(() => !guides.IsDue, "what was gained has been told");
            if (id == RoleTitleView.Guide) RoleView.Instance.OpenRoleTitleView();
            if (id == GuideType.GuideSkillOpen4)
            {
                Order("level 37");
                ArenaView.Instance.OpenArenaMainView();
            }
            UIHand.Look(() => GuideScriptManager.IsInGuide ? this : null);
            for (double end = Platform.Clocks.Game + LongestGuide; GuideScriptManager.IsInGuide; ObeyGuide())
                Require(Platform.Clocks.Game < end, $"guide {id} hangs at step {script.index + 1}");
            Require(script.index == script.actions.Count, $"guide {id} gives up at step {script.index + 1}");
            Require(!GuideModel.Instance.IsShowGuide && !GuideMaskView.Instance.IsOpened && !MapMode.DisableInput,
                $"guide {id} still holds the player");
            if (id == Chase) SkipStory("chase");
            SignInAnew();
        }
    }
}
