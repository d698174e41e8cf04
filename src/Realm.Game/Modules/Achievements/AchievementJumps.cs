/*
 * Opens the achievement window for jumps to Function.Achievements.
 */
namespace Realm.Game.Modules.Achievements;

/// <summary>The ways into achievements.</summary>
public sealed class AchievementJumps : Jumps
{
    [Jump(Function.Achievements)]
    void Achievements() => AchievementView.Instance.OpenView();
}
