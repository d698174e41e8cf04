/*
 * Creates the command for a SpeechConst number. GetSpeechComand picks one of two switches by
 * range, and each switch returns null for a number it doesn't list. A new object comes back for
 * each listed number on every call, and that object holds the time it last spoke, so SpeechMgr
 * keeps the first one per number in its dictionary; with a fresh one each time the rests would not
 * count.
 */
namespace Realm.Game.Resources;

public static class SpeechFactory
{
    /// <summary>
    /// For example, 12 is below 14 and gives MagicBeautiCryCommand; 20 goes to the other switch and
    /// gives AssassinKnockedDownCommand. 0 and 30 end in null, on which PlaySpeech returns without
    /// storing anything.
    /// </summary>
    public static BaseCommand? GetSpeechComand(int commandType) =>
        commandType < SpeechConst.AssassinEnterCopy ? GetMagicCommand(commandType) : GetAssassinCommand(commandType);

    /// <summary>
    /// A new moment needs its constant, its command and its arm here; without the arm PlaySpeech
    /// stays silent for it.
    /// </summary>
    public static BaseCommand? GetMagicCommand(int commandType) => commandType switch
    {
        SpeechConst.MagicContinueMoveDirection => new MagicContinueMoveDirectionCommand(),
        SpeechConst.MagicUseSkillAndMonsterOver7 => new MagicUseSkillAndMonsterOver7Command(),
        SpeechConst.MagicAttackedAndMonster0to4 => new MagicAttackedAndMonster0to4Command(),
        SpeechConst.MagicAttackedAndMonster4to7 => new MagicAttackedAndMonster4to7Command(),
        SpeechConst.MagicAttackedAndHurtOverPercent10 => new MagicAttackedAndHurtOverPercent10Command(),
        SpeechConst.MagicHPBelowPercent5 => new MagicHPBelowPercent5Command(),
        SpeechConst.MagicKillBoss => new MagicKillBossCommand(),
        SpeechConst.MagicNormalSkillCycle => new MagicNormalSkillCycleCommand(),
        SpeechConst.MagicClearanceFailed => new MagicClearanceFailedCommand(),
        SpeechConst.MagicEnterCopy => new MagicEnterCopyCommand(),
        SpeechConst.MagicGetBigReward => new MagicGetBigRewardCommand(),
        SpeechConst.MagicBeautyCry => new MagicBeautiCryCommand(),
        SpeechConst.MagicWin => new MagicWinCommand(),
        _ => null,
    };

    /// <summary>
    /// Numbers under 14 give null when this is called directly.
    /// </summary>
    public static BaseCommand? GetAssassinCommand(int commandType) => commandType switch
    {
        SpeechConst.AssassinEnterCopy => new AssassinEnterCopyCommand(),
        SpeechConst.AssassinAttackedAndMonster0to4 => new AssassinAttackedAndMonster0to4Command(),
        SpeechConst.AssassinAttackedAndMonster4to7 => new AssassinAttackedAndMonster4to7Command(),
        SpeechConst.AssassinKillBoss => new AssassinKillBossCommand(),
        SpeechConst.AssassinWin => new AssassinWinCommand(),
        SpeechConst.AssassinClearanceFailed => new AssassinClearanceFailedCommand(),
        SpeechConst.AssassinKnockedDown => new AssassinKnockedDownCommand(),
        SpeechConst.AssassinDead => new AssassinDeadCommand(),
        SpeechConst.AssassinNormalAttack1 => new AssassinNormalAttack1Command(),
        SpeechConst.AssassinNormalAttack2 => new AssassinNormalAttack2Command(),
        SpeechConst.AssassinNormalAttack3 => new AssassinNormalAttack3Command(),
        SpeechConst.AssassinNormalAttack4 => new AssassinNormalAttack4Command(),
        SpeechConst.AssassinSkill1 => new AssassinSkill1Command(),
        SpeechConst.AssassinSkill2 => new AssassinSkill2Command(),
        SpeechConst.AssassinSkill3 => new AssassinSkill3Command(),
        SpeechConst.AssassinSkill4 => new AssassinSkill4Command(),
        _ => null,
    };
}
