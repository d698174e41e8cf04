/*
 * Numbers the speech moments that SpeechMgr uses as dictionary keys and SpeechFactory turns into
 * commands. The values fall into two blocks, 1 to 13 and 14 to 29, and the factory picks its
 * switch by comparing with the start of the second, so the order of the blocks matters.
 */
namespace Realm.Game.Resources;

/// <summary>The moments at which a hero may speak.</summary>
public static class SpeechConst
{
    public const int MagicContinueMoveDirection = 1;
    public const int MagicUseSkillAndMonsterOver7 = 2;
    public const int MagicAttackedAndMonster0to4 = 3;
    public const int MagicAttackedAndMonster4to7 = 4;
    public const int MagicAttackedAndHurtOverPercent10 = 5;
    public const int MagicHPBelowPercent5 = 6;
    public const int MagicKillBoss = 7;
    public const int MagicNormalSkillCycle = 8;
    public const int MagicClearanceFailed = 9;
    public const int MagicEnterCopy = 10;
    public const int MagicGetBigReward = 11;
    public const int MagicBeautyCry = 12;
    public const int MagicWin = 13;

    /// <summary>
    /// The dividing line: a Magic constant above this value would be looked up among the Assassin
    /// ones and give null.
    /// </summary>
    public const int AssassinEnterCopy = 14;
    public const int AssassinAttackedAndMonster0to4 = 15;
    public const int AssassinAttackedAndMonster4to7 = 16;
    public const int AssassinKillBoss = 17;
    public const int AssassinWin = 18;
    public const int AssassinClearanceFailed = 19;
    public const int AssassinKnockedDown = 20;
    public const int AssassinDead = 21;
    public const int AssassinNormalAttack1 = 22;
    public const int AssassinNormalAttack2 = 23;
    public const int AssassinNormalAttack3 = 24;
    public const int AssassinNormalAttack4 = 25;
    public const int AssassinSkill1 = 26;
    public const int AssassinSkill2 = 27;
    public const int AssassinSkill3 = 28;
    public const int AssassinSkill4 = 29;
}
