/*
 * Holds fixed tuning numbers for actors, with no state or logic. Types differ on purpose of use:
 * ROLE_RUN_SPEED is an int, so dividing it by an int loses the fraction.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Tuning values that actors share.</summary>
public static class Global
{
    public const float HERO_WEIGHT = 1.0f;
    public const int ROLE_RUN_SPEED = 4;
    public const int ROLE_STIFF_OPP = 6000;
    /// <summary>
    /// Not in step with STIFF_PROTECT_TIME, which is a float of 0.5; check the unit where each is
    /// used before combining them.
    /// </summary>
    public const uint ROLE_STIFF_TIME = 200;
    public const int MAX_STIFF_OPP = 10000;
    public const int ADD_STIFF_OPP = 1000;
    public const float HIT_CLIP_FRAME_TIME = 400.0f;
    public const float STIFF_PROTECT_TIME = 0.5f;
    public const float ROLE_PLAY_SPEED = 1.0f;
    public const float MONSTER_PLAY_SPEED = 1.0f;
    public const float MIN_Y = 0.2f;
    public const float MAX_Y = 2.0f;
    public const int DEFAULT_FONT_SIZE = 25;
}
